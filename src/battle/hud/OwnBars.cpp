/*
 * Shows health and energy as two bars of the same make, each with a caption, a background, a
 * filling and a text. A bar is made by its load call; values that come earlier are dropped, and
 * the next one after loading fills it in.
 */
#include "battle/hud/OwnBars.h"

#include <fmt/core.h>

#include "battle/hud/FightPictures.h"
#include "ui/text/CCLabelShadowEx.h"

namespace game {

class OwnBars::Bar : public Node {
  public:
    Bar(std::string_view filling, std::string_view caption) {
        setTintsChildren(true);
        add(fightSprite(caption), {.at = {-83, 0}});
        add(fightSprite("ic_bg_sp.png"));
        mFilling = &add(make<ProgressBar>(fightPicture(filling)));
        mLabel = &add(make<CCLabelShadowEx>("0/0", TextStyle{.size = 16}));
        mLabel->setShadowColor(Color{40, 20, 20}, TextShadow::outline);
    }

    void show(int value, int maximum) {
        // FightHud::update() calls this at each tick, so unchanged values return before the text
        // is formatted again. The fields start at 0, which matches the first text "0/0".
        if (value == mValue && maximum == mMaximum) return;
        mValue = value;
        mMaximum = maximum;
        // The full filling is 138 points wide, so 50 of 200 shows 34.5 of them.
        cutBar(*mFilling, value, maximum, 138);
        mLabel->setText(fmt::format("{}/{}", value, maximum));
    }

  private:
    ProgressBar* mFilling;
    CCLabelShadowEx* mLabel;
    int mValue = 0, mMaximum = 0;
};

void OwnBars::loadHpUI() {
    if (!mHp) mHp = &add(make<Bar>("ic_item_hp.png", "txt_hp.png"), {.at = {1047, 60}});
}

void OwnBars::loadSpUI() {
    if (!mSp) mSp = &add(make<Bar>("ic_item_sp.png", "txt_sp.png"), {.at = {1047, 28}});
}

void OwnBars::showHp(int hp, int maximum) {
    if (mHp) mHp->show(hp, maximum);
}

void OwnBars::showSp(int sp, int maximum) {
    if (mSp) mSp->show(sp, maximum);
}

}  // namespace game
