/*
 * Builds and fills the two halves of the reward screen. The constructors place pictures that need
 * no results, and showNumbers() and showPlayers() add the numbers, figure and rows once the
 * results are there. Both find a player's earnings by uid in the same FightResults. The right half
 * takes its places from a fixed table, whereas the left half computes them from the number of
 * players.
 */
#include "battle/reward/ResultPanel.h"

#include <algorithm>

#include "actors/looks/PlayerFigure.h"
#include "actors/looks/Portrait.h"
#include "actors/players/PlayerManage.h"
#include "battle/field/MapView.h"
#include "core/SearchPaths.h"
#include "engine/base/Lookup.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "ui/Layout.h"
#include "ui/animation/ActorNumber.h"

namespace game {

namespace {

struct ShareSlot {
    std::size_t share;
    Point at;
};

// Gives a place in the left column. Both the shift of 10 and the raise are added after the
// conversion, so they count in window units, unlike y.
constexpr Point leftSlot(float y, float raised = 0) {
    const Point at = viewToWindow({660, y});
    return {at.x + 10, at.y + raised};
}

// The slots run down the panel, and the server's order gives way to that: share 6 stands before
// share 5. The slots that also appear without geste have to come first, because showNumbers() then
// stops after six of them. It shows shares 0 to 4 and 6 in that case.
constexpr ShareSlot kShareSlots[] = {{0, leftSlot(600)},
                                     {1, viewToWindow({880, 600})},
                                     {2, leftSlot(553)},
                                     {3, leftSlot(447)},
                                     {4, viewToWindow({900, 447})},
                                     {6, leftSlot(401)},
                                     {5, viewToWindow({900, 401})},
                                     {11, leftSlot(285)},
                                     {7, viewToWindow({880, 285})},
                                     {8, leftSlot(240)},
                                     {9, viewToWindow({900, 240})},
                                     {10, leftSlot(190, 8)}};
constexpr std::size_t kSlotsWithoutGeste = 6;

// What the player has earned; null when the server hasn't named it.
const Earnings* earningsOf(int uid, const FightResults& results) {
    return findBy(results.players, &Earnings::uid, uid);
}

void addPlayerRow(Node& panel, const Player& player, const Earnings* earnings, Point at) {
    // As high as the row, so that the words stand beside the head.
    const TextStyle style{.font = "Helvetica", .size = 20, .color = {255, 245, 245}, .box = {0, 40}};
    const auto write = [&](std::string_view words, float right) -> Label& {
        return panel.add(make<Label>(words, style), {.at = at + Point{right, 10}, .anchor = {0.5f, 0}});
    };
    panel.add(make<Portrait>(player, 0.8f), {.at = at});
    // The name has its place between the head and the experience.
    constexpr float kNameFrom = 62, kNameRoom = 260;
    Label& name = write(player.name, 130);
    shrinkToWidth(name, kNameRoom);
    const float half = std::min(name.size().width, kNameRoom) / 2;
    // The name is centred at 130 unless it would then cover the head. A width of 100 begins at 80
    // and stays. A width of 200 would begin at 30, so its centre moves to 62 + 100 = 162. The
    // widest, 260, ends at 322.
    name.setPosition({std::max(name.position().x, at.x + kNameFrom + half), name.position().y});
    // Someone the server hasn't named keeps his head and name but gets no numbers. The own player
    // gets zeros in that case, in showNumbers().
    if (!earnings) return;
    write(std::to_string(earnings->experience), 370);
    write(std::to_string(earnings->geste), 500);
}

}  // namespace

ResultPanel::ResultPanel(bool hasGeste) : mHasGeste(hasGeste) {
    const ResPath images("UI/FightReward");
    add(make<Sprite>("SelfResult.png"), {.at = {960, 360}});
    add(make<Sprite>("FightRewardExp.jpg"), {.at = {960, 480}});
    if (hasGeste) add(make<Sprite>("FightRewardGeste.jpg"), {.at = {960, 232}});
    add(make<Sprite>(hasGeste ? "FightRewardExpGesteTotal.png" : "FightRewardExpTotal.png"), {.at = {960, 78}});
}

void ResultPanel::showNumbers(const FightResults& results) {
    const auto show = [this](std::string_view sheet, int value, Point at) {
        add(make<ActorNumber>(loadSheet("gfx/FightReward", sheet), value), {.at = at});
    };
    const std::size_t slots = mHasGeste ? std::size(kShareSlots) : kSlotsWithoutGeste;
    for (std::size_t i = 0; i < slots; ++i) show("ScoreNum", results.shares[kShareSlots[i].share], kShareSlots[i].at);
    const Earnings* own = earningsOf(ownPlayer().uid, results);
    show("ExperienceNum", own ? own->experience : 0, viewToWindow({830, 125}));
    if (mHasGeste) show("GesteNum", own ? own->geste : 0, viewToWindow({830, 75}));
}

PlayersPanel::PlayersPanel(bool isWon) {
    const ResPath images("UI/FightReward");
    add(make<Sprite>("FightRewardSelfAppearance.png"), {.at = {320, 450}});
    mRowsGround = &add(make<NineSlice>("FightRewardTeammate.png"), {.at = {8, 8}, .anchor = {0, 0}});
    const auto sheet = loadSheet("gfx/FightReward", isWon ? "fightResultSuccess" : "fightResultFail");
    mBanner = &add(make<Actor>(sheet, 0, Play::looping), {.at = {320, 650}});
    mBanner->schedule<&Actor::updateAnimation>();
    mBanner->setVisible(false);
}

void PlayersPanel::showPlayers(const FightResults& results) {
    mBanner->setVisible(true);
    add(make<PlayerFigure>(ownPlayer(), FigureOptions{.weapon = false, .extras = false, .scale = 1.6f}),
        {.at = viewToWindow({125, 610})});

    // The list is a copy, so adding the opponents leaves the teammates' group as it is.
    auto others = PlayerManage::shared().getPlayers(PlayerType::teammate);
    for (const auto& opponent : PlayerManage::shared().getPlayers(PlayerType::opponent)) others.push_back(opponent);
    // Three rows fit above the window's lower edge. A longer list begins higher up, and at last its rows move together.
    constexpr float kRowHeight = 46, kTallestList = 5 * kRowHeight;
    // At least two gaps are assumed, which also keeps the division below from meeting zero. Up to
    // three players give a height of 92 and no raise. Six give 5 gaps, 230 and a raise of 138.
    // Eight still give 230, with rows about 33 apart. From three players on, the last row thus
    // keeps its place.
    const float gaps = std::max(2.f, static_cast<float>(others.size()) - 1);
    const float height = std::min(gaps * kRowHeight, kTallestList), raised = height - 2 * kRowHeight;
    // The ground grows from its present height, and rows are only ever added, so a panel must be
    // filled just once.
    mRowsGround->setSize({mRowsGround->size().width, mRowsGround->size().height + raised});
    Point at = viewToWindow({35, 126}) + Point{0, raised};
    for (const auto& player : others) {
        addPlayerRow(*this, *player, earningsOf(player->uid, results), at);
        at.y -= height / gaps;
    }
}

}  // namespace game
