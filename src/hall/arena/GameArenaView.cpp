/*
 * Builds the screen that both lobbies share and turns the player's taps into callbacks. The
 * constructor adds the common parts and then those of its kind, so members of the other kind stay
 * null. The owner fills `rooms` and calls updateRoomList(), which filters them by mMode and draws
 * a page; taps go back out through onButton, onMode and onRoom. In the guild war, updateRules()
 * stores the mode that updateModeButtons() reads, so it has to run first. updateTipsWith() can
 * enable the room buttons, and a later updateModeButtons() sets them anew.
 */
#include "hall/arena/GameArenaView.h"

#include <algorithm>

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/Times.h"
#include "core/scenes/SceneController.h"
#include "engine/input/Menu.h"
#include "engine/scene/FontLabel.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "guild/war/UnionWarRoom.h"
#include "hall/MenuView.h"
#include "hall/arena/OnlinePlayers.h"
#include "hall/room/GameRoomBettingInput.h"
#include "session/CommonManage.h"
#include "session/guide/GuideManage.h"
#include "social/chat/ChatView.h"
#include "ui/Layout.h"
#include "ui/animation/Actor.h"
#include "ui/buttons/TextRow.h"
#include "ui/text/ScrollTextView.h"

namespace game {

namespace {

const std::vector<std::string> kArenaFolders{"UI/Lobby", "UI/Lobby/room", "UI/Mall", "gfx/Actor"};
// Two columns of four entries; the positions in updateRoomList() rely on this number.
constexpr int kRoomsOfPage = 8;
constexpr const char* kLobbyFont = "ui_bmfont_24_nor.fnt";
constexpr Point kLeftBottom{0, 0};

// The tabs from left to right. showMode() treats a type that isn't listed here as no mode.
constexpr std::pair<RoomType, const char*> kArenaModes[] = {{RoomType::matchedArena, "TXT_MENU_MOSHISUI"},
                                                            {RoomType::freeArena, "TXT_MENU_ZIYOUMO"},
                                                            {RoomType::betting, "TXT_GAMEMODE_SAVOR_DANTIAOMOSHI"}};

// Lets the values of two enums stand in one int column. The lookup takes the first match, so a
// number used by both would show the text of the upper row.
template <class State>
constexpr int codeOf(State state) {
    return static_cast<int>(state);
}

// `hasTime` says that the text has a "/s" to be replaced by a time, `opensRooms` that the room
// buttons become usable in this state.
struct WarTip {
    int code;
    const char* key;
    bool hasTime = true;
    bool opensRooms = false;
};
constexpr WarTip kWarTips[] = {
    {codeOf(WarState::notStarted), "TXT_UNION_GUILD_FIGFT_START"},
    {codeOf(WarState::fighting), "TXT_UNION_GUILD_FIGFTING", true, true},
    {codeOf(WarState::lost), "TXT_UNION_GUILD_FIGFT_FAIL"},
    {codeOf(WarState::won), "TXT_UNION_GUILD_FIGFT_SUCCESS"},
    {codeOf(WarState::draw), "TXT_UNION_GUILD_FIGFT_DRAW"},
    {codeOf(WarState::noFight), "TXT_UNION_GUILD_FIGFT_NOT", false},
    {codeOf(WarState::ready), "TXT_UNION_GUILD_FIGFT_READY", true, true},
    {codeOf(WarState::bye), "TXT_UNION_GUILD_FIGHT_LUNKONG"},
    {codeOf(WarState::notThreeDays), "TXT_UNION_GUILD_NOT_THREE_DAYS", false},
    {codeOf(WarState::noGuild), "TXT_UNION_GUILD_NOT_JOIN_IN", false},
    {codeOf(PersonalWarState::notOpen), "TXT_UNION_PERSONAL_WAR_NOT_OPEN"},
    {codeOf(PersonalWarState::ready), "TXT_UNION_PERSONAL_WAR_READY", false},
    {codeOf(PersonalWarState::fighting), "TXT_UNION_PERSONAL_WAR_FIGHTING", false},
};

// The middle look stays empty, and the last one, for the disabled button, is a dimmed copy of the
// first.
Looks lobbyButtonLooks(const char* key) {
    return {textButton("btn_arena_nor.png", key), {}, dimmedLook(textButton("btn_arena_nor.png", key))};
}

}  // namespace

// The menu is made before everything else because addButton() needs it; its order of 1 keeps the
// buttons above pictures that are added later without an order.
GameArenaView::GameArenaView(LobbyKind kind) : mKind(kind), mMenu(&add(make<Menu>(), {.order = 1})) {
    const ResPath images(kArenaFolders);
    const bool isArena = kind == LobbyKind::arena;
    add(make<Sprite>("grid_bg.png"), {.anchor = kLeftBottom});
    addButton(LobbyButton::back, "ic_back_big_nor.png", {.at = {1276, 716}, .anchor = {1, 1}});
    auto& title = add(make<Sprite>(isArena ? "arena_room_title.png" : "union_war_center_title.png"),
                      {.at = {0, 720}, .anchor = {0, 1}});
    auto& panel = add(make<Sprite>("bg_list.png"), {.at = {5, 103}, .anchor = kLeftBottom});
    addRoomArea();
    // Has to follow addRoomArea(): addArenaParts() ends in showMode(), which uses mQuickJoin, and
    // that is null until then.
    isArena ? addArenaParts(panel) : addGuildWarParts(panel, title);

    auto& fox = add(make<Actor>(loadSheet("gfx/Actor", "huli"), 0, Play::looping), {.at = {1193, 98}, .order = 2});
    fox.schedule<&Actor::updateAnimation>(0.2f);
}

// Buttons made here report to menuCallback(). The mode tabs and the rooms have slots of their own.
MenuItem& GameArenaView::addButton(LobbyButton button, const Looks& looks, const Place& place) {
    return mMenu->addItem(looks, place, slot(this, [this, button] { menuCallback(button); }));
}

// The page buttons belong to mMenu and not to the area's sprite, so the area's corner is added to
// their places: the left one ends at x = 310 + 477 = 787, the right one begins at 803.
void GameArenaView::addRoomArea() {
    using enum LobbyButton;
    constexpr Point kArea{310, 120};
    auto& area = add(make<Sprite>("bg_room_area.png"), {.at = kArea, .anchor = kLeftBottom});
    // A menu of its own, so that updateRoomList() can remove all its children without losing the
    // other buttons.
    mRoomContainer = &area.add(make<Menu>(), {.at = {15, 89}});
    addButton(previousPage, {"mall_btn_left_nor.png", "mall_btn_left_sel.png"},
              {.at = kArea + Point{477, 20}, .anchor = {1, 0}});
    addButton(nextPage, {"mall_btn_right_nor.png", "mall_btn_right_sel.png"},
              {.at = kArea + Point{493, 20}, .anchor = kLeftBottom});
    mQuickJoin = &addButton(quickJoin, lobbyButtonLooks("TXT_MENU_KSUJIA"), {.at = {310, 120}, .anchor = kLeftBottom});
    mSearch = &addButton(search, lobbyButtonLooks("TXT_MENU_SEARCH"), {.at = {482, 120}, .anchor = kLeftBottom});
    mCreate = &addButton(create,
                         {"btn_create_team_nor.png", "btn_create_team_sel.png", dimmedLook("btn_create_team_nor.png")},
                         {.at = {960, 100}, .anchor = kLeftBottom});
}

void GameArenaView::addArenaParts(Node& panel) {
    panel.add(make<Sprite>("ic_skeleton.png"), {.at = {60, 556}, .anchor = {0, 1}});
    panel.add(make<FontLabel>(text("TXT_MENU_CURRENT_PLAYER"), kLobbyFont), {.at = {100, 552}, .anchor = {0, 1}});
    mOnlinePlayers = &panel.add(make<OnlinePlayers>(), {.at = {8, 10}});

    // Each tab begins where the one before it ends, whatever the width of its picture.
    for (float x = 343; const auto& [mode, key] : kArenaModes) {
        auto& tab = mMenu->addItem({textButton("mall_btn_label_nor.png", key, kLobbyFont),
                                    textButton("mall_btn_label_sel.png", key, kLobbyFont)},
                                   {.at = {x, 649}, .anchor = kLeftBottom},
                                   slot(this, [this, mode = mode] { chooseMode(mode); }));
        mModeTabs[mode] = &tab;
        x += tab.size().width;
    }
    // Takes up the mode kept in the shared room record, so the lobby opens on the tab that matches
    // it, if there is one.
    showMode(GameRoom::shared().roomType);
}

// The title and the rules are made empty here; updateRules() at the end fills them, so it must
// come after both.
void GameArenaView::addGuildWarParts(Node& panel, Node& title) {
    mRulesTitle =
        &panel.add(make<Sprite>(), {.at = {panel.size().width / 2, panel.size().height - 3}, .anchor = {0.5f, 1}});
    mRules = &panel.add(make<ScrollTextView>("", Size{282, 510}, TextStyle{.align = Align::left}), {.at = {8, 10}});

    add(make<Sprite>("btn_union_war_item_nor.png"), {.at = {343, 649}, .anchor = kLeftBottom});
    mGuildBattleTab = &addButton(LobbyButton::guildBattle,
                                 {"btn_union_war_guild_battle_nor.png", "btn_union_war_guild_battle_sel.png",
                                  dimmedLook("btn_union_war_guild_battle_nor.png")},
                                 {.at = {470, 688}, .anchor = {0, 0.5f}});
    auto& bar =
        add(make<NineSlice>("bg_union_war_center_tips.png", Size{600, 24}), {.at = {465, 649}, .anchor = kLeftBottom});
    mTips = &bar.add(make<Label>(), {.at = {300, 12}});

    const ResPath images("UI/Lobby/inRoom");
    auto& clock = title.add(make<Sprite>("bg_union_country.png"), {.at = {790, 32}, .anchor = {0, 0.5f}});
    mClock = &clock.add(make<Label>(), {.at = {118, clock.size().height / 2}, .anchor = {0, 0.5f}});
    schedule<&GameArenaView::changeCountryTime>(0.2f);
    updateRules(mLobbyMode);
}

void GameArenaView::onEntered() {
    keepTownMusicPlaying();
    MenuView::shared().showMenuPanel();
    ChatView::shared().displayChatViewPannel();
    initGuide();
}

// ---- rooms

int GameArenaView::updateRoomList(int page) {
    // Filters a copy, so `rooms` stays whole and another tab can be shown from it at once. In the
    // guild war mMode stays none, and no room is dropped.
    std::vector<ListedRoom> shown = rooms;
    std::erase_if(shown, [this](const ListedRoom& room) { return mMode != RoomType::none && room.type != mMode; });
    const int count = static_cast<int>(shown.size());
    // Pages count from 1, and callers must not pass less. With 9 rooms page 2 begins at index 8
    // and is shown, while page 3 would begin at 16 and becomes page 1. An empty list gives page 1
    // too.
    if ((page - 1) * kRoomsOfPage >= count) page = 1;

    mRoomContainer->removeChildren();
    const int first = (page - 1) * kRoomsOfPage;
    for (int place = 0; place < std::min(kRoomsOfPage, count - first); ++place) {
        const ListedRoom& room = shown[static_cast<std::size_t>(first + place)];
        // Fills the rows from the top, left before right: place 0 is at (5, 320), place 1 at (472,
        // 320), place 7 at (472, 11).
        const Point at{place % 2 ? 472.0f : 5.0f, static_cast<float>(103 * (3 - place / 2) + 11)};
        // The slot keeps its own copy of the room, since `shown` is gone when the player taps.
        mRoomContainer->add(make<RoomListItem>(room, mKind), {.at = at, .anchor = kLeftBottom})
            .onTap(slot(this, [this, room] { onRoom(room); }));
    }
    return page;
}

// showMode() comes first because updateRoomList() filters by the mode it sets. The owner hears of
// the change last, when the rooms at hand are already shown.
void GameArenaView::chooseMode(RoomType mode) {
    if (mode == mMode) return;
    showMode(mode);
    updateRoomList(1);
    onMode(mode);
}

// A type without a tab leaves all tabs dark and turns the filter off. Quick join is hidden for
// betting.
void GameArenaView::showMode(RoomType mode) {
    mMode = mModeTabs.contains(mode) ? mode : RoomType::none;
    for (const auto& [tabMode, tab] : mModeTabs) tab->setHighlighted(tabMode == mode);
    mQuickJoin->setVisible(mode != RoomType::betting);
}

// `type` refers to the shared room record, so quick join writes the chosen tab's mode there before
// the owner hears of the tap. Creating a betting room opens the input for the stake instead, and
// onButton isn't called.
void GameArenaView::menuCallback(LobbyButton button) {
    RoomType& type = GameRoom::shared().roomType;
    if (button == LobbyButton::create && type == RoomType::betting && mMode == type)
        return make<GameRoomBettingInput>()->show();
    if (button == LobbyButton::quickJoin && mMode != RoomType::none) type = mMode;
    onButton(button);
}

// ---- the guild war

void GameArenaView::updateTipsWith(int code, std::int64_t time) {
    // A code without a row changes nothing. The buttons are enabled before the text is checked, so
    // an empty text doesn't keep them closed; no code disables them here.
    const auto tip = std::ranges::find(kWarTips, code, &WarTip::code);
    if (tip == std::end(kWarTips)) return;
    if (tip->opensRooms) setArenaBtnEnabled(true);
    const std::string& line = text(tip->key);
    if (line.empty()) return;
    mTips->setText(tip->hasTime ? fill(line, {{"/s", Utils::localTimeWithGMT_DateAndTime(time)}}) : line);
}

void GameArenaView::updateRules(LobbyMode mode) {
    mLobbyMode = mode;
    const bool isPersonal = mode == LobbyMode::personalWar;
    const ResPath images(kArenaFolders);
    mRulesTitle->show(isPersonal ? "txt_personalwar_rule.png" : "txt_unionwar_rule.png");
    const std::string& rules = text(isPersonal ? "TXT_GAMEMODE_PAIWEIZHAN_GUIZE" : "TXT_UNION_GUILD_BATTLE_RULE_TXT");
    // The text spells its line breaks as a backslash and an n, which become real ones here.
    if (!rules.empty()) mRules->setContent(fill(rules, {{"\\n", "\n"}}));
}

// The tab is lit for guildBattle and guildBattleChosen alike, but the room buttons open only after
// the tap that leads to the second.
void GameArenaView::updateModeButtons() {
    const bool isGuildBattle = mLobbyMode != LobbyMode::personalWar;
    setArenaBtnEnabled(mLobbyMode == LobbyMode::guildBattleChosen);
    mGuildBattleTab->setEnabled(isGuildBattle);
    mGuildBattleTab->setHighlighted(isGuildBattle);
}

void GameArenaView::setArenaBtnEnabled(bool enabled) {
    for (MenuItem* button : {mQuickJoin, mSearch, mCreate}) button->setEnabled(enabled);
}

void GameArenaView::changeCountryTime() {
    // Until the server's time is known, the label keeps the text it has.
    if (const auto& time = CommonManage::shared().serverTime)
        mClock->setText(Utils::localTimeWithGMT_Time(time->now()));
}

// ---- the guide

void GameArenaView::initGuide() {
    auto& guide = GuideManage::shared();
    if (!guide.isGUide()) return;
    guide.getNextGuideLayer();
    // mOnlinePlayers is null in the guild war. As the observer is added after this check,
    // onGuideStateUpdate() can use the list without another one.
    if (guide.taskStatus() != GuideManage::kAddFriend || !mOnlinePlayers) return;
    mOnlinePlayers->showGuideRow(true);
    observe<&GameArenaView::onGuideStateUpdate>(GuideManage::kStateUpdated);
}

// Acts on the end of the guide alone, and only if GuideManage agrees that it is over; then the
// made-up player leaves the list and the menus open again.
void GameArenaView::onGuideStateUpdate(Object* state) {
    const auto* name = unbox<std::string>(state);
    if (!name || *name != GuideManage::kGuideEnd || GuideManage::shared().isGUide()) return;
    mOnlinePlayers->showGuideRow(false);
    MenuView::shared().openAllMenus();
}

}  // namespace game
