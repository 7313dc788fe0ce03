// The part of GameRoomView that builds the screen: what stands in a room, and where.

#include <fmt/core.h>

#include "actors/players/PlayerManage.h"
#include "core/SearchPaths.h"
#include "engine/base/Clock.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "hall/room/GameRoomView.h"
#include "hall/room/RoomKind.h"
#include "hall/room/panels/BattleCardPanel.h"
#include "hall/room/panels/FightSkillPanel.h"
#include "hall/room/panels/RoomFolders.h"
#include "hall/room/panels/UnionWarPanel.h"
#include "ui/Layout.h"
#include "ui/text/ScrollTextView.h"
#include "ui/text/SpriteText.h"

namespace game {

namespace {

// Builds the room's screen once, in the view's constructor, from the shared GameRoom record and
// the traits that roomKind() gives for its type. The order of the steps counts: the team panels
// create the layer in which the poster and the seats stand, and the texts are filled in after the
// nodes that show them exist. Parts that a kind of room lacks are not created at all, so their
// pointers are not set here. Taps on buttons go to menuCallback with the button's name, taps on
// the two arena modes to chooseMode, and taps on seats to menuTeamLayerCallback.
constexpr Size kTeamPanel{455, 550};
constexpr float kRightTeamX = kTeamPanel.width + 10;
constexpr float kSideX = 930, kSideWidth = 345;
// The upper and lower buttons stand 57 apart, and a big one takes the place of both: (86 + 29) / 2
// is about 57.
constexpr Point kUpperSideButton{85, 86}, kLowerSideButton{85, 29}, kBigSideButton{85, 57};

bool isRoomType(RoomType type) {
    return GameRoom::shared().roomType == type;
}

Place byCorner(Point at) {
    return {.at = at, .anchor = {0, 0}};
}

Look bigButtonLook(std::string_view caption) {
    return captioned("btn_bg_big.png", caption);
}

// The middle look stays empty so that the dimmed one keeps the third place, where the match button
// has its btn_match_dis.png as well.
Looks sideButtonLooks(std::string_view ground, std::string_view caption) {
    return {captioned(ground, caption), {}, dimmedLook(captioned(ground, caption))};
}

}  // namespace

GameRoomView::GameRoomView() {
    // Lets the bare image names be found while the constructor runs. setGameStartOrReadyBtn has a
    // path of its own because it is also called later, when another player becomes the owner.
    const ResPath images(kRoomFolders);
    add(make<Sprite>("grid_bg.png"), byCorner({}));
    addTitleBar();
    if (!isRoomType(RoomType::guildWar)) addModePanel();
    addSkillPanel();
    addSettingsPanel();
    addButtonPanel();
    // The teams come after the side panels, since the players' speech bubbles may reach over these.
    addTeamPanels();
    // Needs mTeamLayer, which addTeamPanels has just created.
    initAllPlayer();
    mMatching = &add(make<MatchingPanel>(), byCorner({540, 303}));

    updateCaption();
    updateRoomInfo();
}

void GameRoomView::addTitleBar() {
    const RoomKind& kind = roomKind();
    auto& bar = add(make<Node>(), {.at = {0, 660}});
    bar.add(make<Sprite>(kind.title), byCorner({}));
    bar.add(make<NineSlice>("bg_ellipse_4.png", Size{400, 30}), byCorner({kind.captionX, 10}));
    // The label is put at the middle of the 400 by 30 ellipse whose corner is at (captionX, 10):
    // half the width gives captionX + 200, half the height gives 25. It stays empty until
    // updateCaption.
    mCaption = &bar.add(make<Label>("", TextStyle{.color = {253, 227, 228}}), {.at = {kind.captionX + 200, 25}});
    // The "0" only stands there until refresh first passes the server's time to showClock.
    if (kind.hasClock) {
        bar.add(make<Sprite>("bg_union_country.png"), {.at = {1080, 27}});
        bar.add(mClock, {.at = {1095, 27}}).setText("0");
    }
    mBack =
        addButton(add(make<Menu>()), RoomButton::back, "ic_back_big_nor.png", {.at = {1276, 718}, .anchor = {1, 1}});
}

void GameRoomView::addTeamPanels() {
    const auto half = roomKind().rightHalf;
    mTeamLayer = &add(make<Node>(), {.at = {5, 102}});
    mTeamLayer->add(make<NineSlice>("red_team_bg.png", kTeamPanel), byCorner({}));
    // A guild war has neither poster nor versus sign, so this branch returns before they are made.
    // In return, only this branch creates mWarPanel, which is why the handlers of war messages
    // test warPanel() for null.
    if (half == RoomKind::RightHalf::guildWar) {
        mWarPanel = &mTeamLayer->add(make<UnionWarPanel>(), byCorner({kRightTeamX, 280}));
        return;
    }
    // With rivals, both halves get the same ground.
    const char* ground = half == RoomKind::RightHalf::rivals ? "red_team_bg.png" : "blue_team_bg.png";
    mTeamLayer->add(make<NineSlice>(ground, kTeamPanel), byCorner({kRightTeamX, 0}));
    addPoster();
    // The sign sits in the middle of the gap of 10 between the panels, at 465 - 5 = 460, and at
    // half their height of 550. Order 1 keeps it above the seats, which join this layer later.
    mVersus = &mTeamLayer->add(make<Sprite>("ic_room_vs.png"), {.at = {kRightTeamX - 5, 275}, .order = 1});
}

void GameRoomView::addPoster() {
    const RoomKind& kind = roomKind();
    const std::string usual = fmt::format("bg_room_poster_{}.jpg", randomBetween(1, 2));
    mPoster = &mTeamLayer->add(make<Sprite>(kind.poster.empty() ? usual : kind.poster), byCorner({kRightTeamX, 0}));
    // Only stages go on to get the level and difficulty captions and mStageInfo, the empty node
    // for their values.
    if (!kind.isStage()) return;
    mPoster->add(make<Sprite>("txt_task_level.png"), {.at = {378, 484}, .anchor = {1, 0}});
    mPoster->add(make<Sprite>("txt_task_difficulty.png"), {.at = {248, 24}, .anchor = {1, 0}});
    mStageInfo = &mPoster->add(make<Node>());
}

// A room of the matched arena has the red team's seats, too, since it may become one of the free arena.
void GameRoomView::initAllPlayer() {
    const int count = roomKind().hasModes ? PlayerManage::kSeats : GameRoom::shared().seatCount();
    auto& menu = mTeamLayer->add(make<Menu>());
    for (int number = 0; number < count; ++number) {
        const float left = number < PlayerManage::kFirstRedSeat ? 0 : kRightTeamX;
        // Each half is a grid of two by two. Seats 0 to 3 stand at (12, 279), (230, 279), (12, 13)
        // and (230, 13); from kFirstRedSeat on, 465 is added to the x.
        const Point at{left + (number % 2 == 0 ? 12.0f : 230.0f), number % 4 < 2 ? 279.0f : 13.0f};
        // The items are appended in the order of their numbers, so the position in mSeats equals
        // the seat's number.
        RoomPlayerItem* item = mSeats.emplace_back(&menu.add(make<RoomPlayerItem>(number), byCorner(at)));
        // The pointer is captured by value, because the variable is gone after this round of the
        // loop.
        item->onTap(slot(this, [this, item] { menuTeamLayerCallback(*item); }));
        if (isRoomType(RoomType::personalWar) && number % 4 == 0) item->hideSwitch();
    }
    updateSeats();
}

void GameRoomView::addModePanel() {
    const RoomKind& kind = roomKind();
    // Both sizes end just below the title bar at 660: 350 + 305 = 655 with cards, 507 + 145 = 652
    // without. The taller panel leaves room for the cards that addSkillPanel puts over it.
    const bool hasCards = isRoomType(RoomType::skillCards);
    const Size size{kSideWidth, hasCards ? 305.0f : 145.0f};
    auto& panel = add(make<NineSlice>("bg_strech_trans_1.png", size), byCorner({kSideX, hasCards ? 350.0f : 507.0f}));
    panel.add(make<Sprite>(kind.heading), {.at = {size.width / 2, size.height - 6}, .anchor = {0.5f, 1}});
    if (kind.hasModes) {
        auto& menu = panel.add(make<Menu>());
        // The two buttons are centred as a pair: (90 + 255) / 2 is half the panel's width of 345.
        mMatchedMode = addModeButton(menu, RoomButton::matchedMode, "random", {90, 54});
        mFreeMode = addModeButton(menu, RoomButton::freeMode, "free", {255, 54});
    } else if (kind.isStage() || !kind.description.empty()) {
        // A stage gets the text field even if its kind has no description. The field is created
        // empty here.
        const TextStyle style{.size = 18, .color = ScrollTextView::kTextColor, .align = Align::left};
        mDescription = &panel.add(make<ScrollTextView>("", Size{325, 90}, style), byCorner({10, 10}));
    }
}

Ref<ToggleItem> GameRoomView::addModeButton(Menu& menu, RoomButton button, std::string_view name, Point at) {
    const auto look = [name](std::string_view state) {
        // Both modes share the ground and differ in the caption only: "free" with "sel" gives
        // ic_arena_random_sel.png under txt_free_sel.png.
        return captioned(fmt::format("ic_arena_random_{}.png", state), fmt::format("txt_{}_{}.png", name, state));
    };
    return &menu.addToggle({look("nor"), look("sel")}, {.at = at}, slot(this, [this, button] { chooseMode(button); }));
}

void GameRoomView::addSkillPanel() {
    if (isRoomType(RoomType::skillCards)) {
        add(make<BattleCardPanel>(), {.at = {kSideX, 348}});
    } else if (isRoomType(RoomType::guildWar)) {
        // In a guild war the skills move from the side column to the right half: the panel is as
        // wide as a team's, and its x of 465 equals kRightTeamX.
        auto& panel = add(make<FightSkillPanel>("bg_unionwar_bottom.png", Size{455, 275}), {.at = {465, 104}});
        addButton(panel.add(make<Menu>()), RoomButton::warRules, "union_war_rules.png", {.at = {227, 36}});
    } else {
        add(make<FightSkillPanel>("bg_strech_trans_1.png", Size{kSideWidth, 155}), {.at = {kSideX, 348}});
    }
}

void GameRoomView::addSettingsPanel() {
    const Size size{kSideWidth, 128};
    const Place middle{.at = Rect({}, size).centre()};
    const bool isBetting = isRoomType(RoomType::betting);
    auto& panel = add(make<NineSlice>("bg_setting_box.png", size),
                      byCorner({kSideX, isRoomType(RoomType::guildWar) ? 240.0f : 216.0f}));
    mMinimap = &panel.add(make<Sprite>(isBetting ? "minimap_betting.png" : "minimap_random.jpg"), middle);
    auto& menu = panel.add(make<Menu>());
    // This button has no image and so no size of its own. It takes the minimap's, which makes the
    // whole map the place to tap; the minimap therefore has to be created first.
    if (isRoomType(RoomType::tower)) addButton(menu, RoomButton::towerRules, {}, middle)->setSize(mMinimap->size());
    if (isBetting) {
        const std::string bet = std::to_string(GameRoom::shared().bet);
        panel.add(make<SpriteText>("fontBettingDiamond", bet), {.at = {314, 64}, .anchor = {1, 0}});
        // The bet is drawn once, while the player's own diamonds are kept in mDiamonds, since
        // their number can change while he is in the room.
        const std::string own = std::to_string(ownPlayer().diamonds.amount);
        mDiamonds = &panel.add(make<SpriteText>("fontBettingDiamond", own), {.at = {314, 16}, .anchor = {1, 0}});
    }
    if (roomKind().hasSettings) {
        mSettings = addButton(menu, RoomButton::settings, {"btn_room_setting_nor.png", "btn_room_setting_sel.png"},
                              {.at = {size.width - 12, 12}, .anchor = {1, 0}});
        // Starts hidden; showing it is left to later updates of the view.
        mSettings->setVisible(false);
    }
}

void GameRoomView::addButtonPanel() {
    auto& panel = add(make<Node>(), {.at = {kSideX, isRoomType(RoomType::guildWar) ? 115.0f : 99.0f}});
    // Such a room starts by the clock, so it returns before the menu is made and has no start,
    // invite or match button.
    if (roomKind().buttons == RoomKind::Buttons::countdown) {
        panel.add(make<NineSlice>("bg_strech_trans_1.png", Size{kSideWidth, 111}), byCorner({0, 3}));
        panel.add(make<Sprite>("txt_match_star.png"), {.at = {kSideWidth / 2, 86}});
        const Place middle{.at = {kSideWidth / 2, 38}, .anchor = {0.5f, 0.5f}};
        panel.add(make<NineSlice>("bg_ellipse_5.png", Size{160, 40}), middle);
        panel.add(mCountdown, middle);
        return;
    }
    auto& menu = panel.add(make<Menu>());
    addSideButtons(menu);
    // The item is created without looks. The call below only stores them in mStartLooks and
    // doesn't touch the item.
    mStart = addButton(menu, RoomButton::start, {}, {.at = {260, 57}});
    setGameStartOrReadyBtn();
}

void GameRoomView::addSideButtons(Menu& menu) {
    using enum RoomKind::Buttons;
    const auto addSmall = [&](RoomButton button, std::string_view caption, Point at) {
        return addButton(menu, button, sideButtonLooks("btn_bg_mini_nor.png", caption), {.at = at});
    };
    const auto buttons = roomKind().buttons;
    // Because of the using enum, the bare names arena, stage, invite and tower are values of
    // RoomKind::Buttons here; the buttons themselves are written with RoomButton.
    if (buttons == arena || buttons == stage)
        mInvite = addSmall(RoomButton::invite, "txt_invite_mini.png", kLowerSideButton);
    if (buttons == arena) {
        mChangeTeam = addSmall(RoomButton::changeTeam, "txt_switch_team.png", kUpperSideButton);
        // It shares its place with the bots toggle below, so the two must not be visible together.
        mChangeTeam->setVisible(false);
        mBots = &menu.addToggle({"btn_robot_mode_nor.png", "btn_robot_mode_sel.png"}, {.at = kUpperSideButton},
                                slot(this, [this] { menuCallback(RoomButton::bots); }));
        // switchBotMatch makes the same call after the server's message, so a new toggle starts
        // from the room's record too.
        showBotMatch();
    } else if (buttons == stage) {
        mMatch = addButton(menu, RoomButton::match, {"btn_match_nor.png", "btn_match_cancel.png", "btn_match_dis.png"},
                           {.at = kUpperSideButton});
    } else if (buttons == invite) {
        mInvite = addButton(menu, RoomButton::invite, sideButtonLooks("btn_bg_big.png", "txt_invite_big.png"),
                            {.at = kBigSideButton});
    } else if (buttons == tower) {
        addButton(menu, RoomButton::resetTower, bigButtonLook("txt_reset_progress_inroom.png"), {.at = kBigSideButton});
    }
}

Ref<MenuItem> GameRoomView::addButton(Menu& menu, RoomButton button, const Looks& looks, const Place& place) {
    return &menu.addItem(looks, place, slot(this, [this, button] { menuCallback(button); }));
}

void GameRoomView::setGameStartOrReadyBtn() {
    const ResPath images(kRoomFolders);
    const Look cancel = bigButtonLook("txt_cancel_nor.png");
    if (GameRoom::shared().isOwner) {
        const bool isWar = isRoomType(RoomType::guildWar);
        // A guild war has a separate image for the disabled caption; the other kinds dim the usual
        // one.
        mStartLooks = {bigButtonLook(isWar ? "txt_attack_nor.png" : "txt_start_nor.png"), cancel,
                       dimmedLook(bigButtonLook(isWar ? "txt_attack_dis.png" : "txt_start_nor.png"))};
    } else {
        // For a player who isn't the owner the second look takes his readiness back. In a winner
        // room it is dimmed, and there is no third look.
        mStartLooks = {bigButtonLook("txt_ready_nor.png"), isRoomType(RoomType::winner) ? dimmedLook(cancel) : cancel};
    }
}

}  // namespace game
