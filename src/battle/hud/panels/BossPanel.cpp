/*
 * Builds a hidden panel with portrait, name and health bar, which showBoss fills and reveals.
 * showHealth may be called at any time, as it changes only the bar and the percentage.
 */
#include "battle/hud/panels/BossPanel.h"

#include <fmt/core.h>

#include <algorithm>

#include "battle/hud/FightPictures.h"
#include "engine/scene/Label.h"

namespace game {

namespace {

// A boss who is alive never shows 0 per cent.
int bossPercent(int hp, int maxHp) {
    if (hp <= 0 || maxHp <= 0) return 0;
    // The product is formed in 64 bits, since hp * 100 leaves the range of int from about 21.5
    // million on. With 3 of 1000 left the division gives 0, which the clamp lifts to 1.
    return static_cast<int>(std::clamp<std::int64_t>(std::int64_t{hp} * 100 / maxHp, 1, 100));
}

}  // namespace

BossPanel::BossPanel() {
    add(fightSprite("bg_boss_portrait.png"), {.at = {700, 632}, .anchor = {0, 0}});
    mPortrait = &add(make<Sprite>(), {.at = {746, 676}});
    add(fightSprite("bg_boss_blood.png"), {.at = {864, 660}});
    mBar = &add(make<ProgressBar>(fightPicture("item_boss_blood.png")), {.at = {864, 660}});
    mBar->setPercent(100);
    const TextStyle style{.font = "Helvetica", .size = 16, .box = {106, 20}};
    mName = &add(make<Label>("", style), {.at = {864, 690}});
    mPercentLabel = &add(make<Label>("100%", style), {.at = {864, 660}});
    setVisible(false);
}

void BossPanel::showBoss(std::string_view name, std::string_view picture) {
    if (!picture.empty()) mPortrait->show(fightPicture(std::string(picture) + ".png"));
    mName->setText(name);
    setVisible(true);
}

void BossPanel::showHealth(int hp, int maxHp) {
    cutBar(*mBar, hp, maxHp, 120, 2);
    const int percent = bossPercent(hp, maxHp);
    // mPercent starts at 100 like the label, so the text is formatted anew only when the whole
    // percentage changes.
    if (std::exchange(mPercent, percent) != percent) mPercentLabel->setText(fmt::format("{}%", percent));
}

}  // namespace game
