/*
 * Builds the window for a room's settings in one of two forms and turns the input into one
 * RoomSettings. The room's type decides on the frame and on whether maps can be chosen; both forms
 * share addControls, which fills the boxes and the toggle from the room's record. With maps,
 * mMapId links the parts: it starts as the room's map, addMapList marks its row, chooseMap
 * replaces it and confirm packs it. Nothing is written back to the record.
 */
#include "hall/room/GameRoomSettingView.h"

#include "actors/tables/PVPConfigManage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/base/Notifications.h"
#include "engine/input/EditBox.h"
#include "engine/scene/Sprite.h"
#include "session/GameRoom.h"
#include "ui/buttons/TextRow.h"
#include "ui/lists/ListView.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/ScrollTextView.h"
#include "ui/text/TextRules.h"

namespace game {

namespace {

constexpr const char* kSettingPictures = "UI/Lobby/roomSetting";

// Asked once for the frame and once for the form, so both answers must come from the same room
// type, or the controls would be placed for the wrong picture.
bool choosesMap() {
    return GameRoom::shared().roomType == RoomType::freeArena;
}

PopupFrame settingsFrame() {
    if (choosesMap()) return {.picture = "alarmview_bg_pk.png", .folders = {kSettingPictures}};
    return {.size = {520, 330},
            .title = "room_setting.png",
            .picture = "alarmview_bg_2.png",
            .folders = {kSettingPictures}};
}

// Map 0 stands for any map. Its picture lies in the room's folder, not in that of the maps.
Ref<Sprite> pictureOfMap(const PVPConfig& map) {
    return makeFrom<Sprite>(map.sId == 0 ? "UI/Lobby/inRoom" : "map/fightMap/PVP_MapIcons", map.pvpMapName);
}

}  // namespace

GameRoomSettingView::GameRoomSettingView() : FramedPopup(settingsFrame()) {
    // Needs a name: an unnamed object would be destroyed at once, before the forms below look for
    // their pictures.
    const ResPath pictures = images();
    choosesMap() ? addFormWithMaps() : addPlainForm();
}

void GameRoomSettingView::addPlainForm() {
    for (const auto& [caption, y] : {std::pair{"txt_room_name.png", 170.f}, {"ic_password.png", 80.f}}) {
        auto& row =
            content().add(make<NineSlice>("bg_ellipse_6.png", Size{475, 80}), {.at = {260, y}, .anchor = {0.5f, 0}});
        row.add(make<Sprite>(caption), {.at = {70, 40}});
    }
    // Each box must stay level with its row. The name's row stands at 170 with its caption 40
    // higher, at 210, and the box has its centre at 177 + 66 / 2 = 210 too.
    addControls({.name = {{160, 177}, {325, 66}},
                 .password = {{160, 87}, {248, 66}},
                 .toggle = {453, 118},
                 .confirm = {260, 10}});
}

void GameRoomSettingView::addFormWithMaps() {
    closeButton()->setPosition({807, 576});
    addControls({.name = {{135, 441}, {325, 66}},
                 .password = {{135, 362}, {250, 66}},
                 .toggle = {428, 395},
                 .confirm = {235, 10}});
    mName->setRule(capitalAtWordStarts);

    mMapPicture = &content().add(make<Node>(), {.at = {235, 290}});
    mMapPicture->setScale(0.8f, 1);
    mDescription = &content().add(make<ScrollTextView>("", Size{445, 96}, TextStyle{.size = 16, .align = Align::left}),
                                  {.at = {35, 100}});
    // Must be set before addMapList, which compares each map with it. If the tables lack this map,
    // picture and description stay blank, but confirm still passes its number on.
    mMapId = GameRoom::shared().mapId;
    if (const PVPConfig* map = PVPConfigManage::shared().maps.find(*mMapId)) showMap(*map);
    addMapList();
}

void GameRoomSettingView::addControls(const Places& places) {
    const auto addBox = [this](const Rect& place, int letters, std::string_view text) {
        auto& box = content().add(make<EditBox>("com_editbox_bg.png", place.size()),
                                  {.at = place.centre(), .anchor = {0.5f, 0.5f}});
        box.setMaxLength(letters);
        box.setText(text);
        return &box;
    };
    const GameRoom& room = GameRoom::shared();
    mName = addBox(places.name, 10, room.roomName);
    mPassword = addBox(places.password, 9, room.roomPassword);
    mHasPassword = &menu().addToggle({Looks("checkbox_uncheck.png", {}, "checkbox_disable.png"),
                                      Looks("checkbox_check.png", {}, "checkbox_disable.png")},
                                     {.at = places.toggle});
    mHasPassword->setIndex(room.roomPassword.empty() ? 0 : 1);
    addButton(textButton("com_btn_normal_nor.png", "TXT_LOGIN_UPDATE_CONFIRM", "ui_bmfont_36_nor.fnt"),
              {.at = places.confirm, .anchor = {0.5f, 0}}, slot<&GameRoomSettingView::confirm>(this));
}

void GameRoomSettingView::addMapList() {
    auto& list = content().add(make<ListView>(Size{260, 492}, 128, slot<&GameRoomSettingView::fillMapRow>(this)),
                               {.at = {527, 16}});
    list.setMark("btn_map_sel.png", {0, 5});
    list.onChoose(slot<&GameRoomSettingView::chooseMap>(this));
    for (const PVPConfig& map : PVPConfigManage::shared().maps) {
        if (!map.canSelect) continue;
        // The size before the push is the row that this map is about to get. With maps 0, 5 and 7,
        // of which 5 can't be selected and 7 is the room's, mMaps holds one entry here, so row 1
        // is chosen.
        if (map.sId == mMapId) list.choose(static_cast<int>(mMaps.size()));
        mMaps.push_back(map.sId);
    }
    list.reload(mMaps.size());
}

void GameRoomSettingView::fillMapRow(TableCell& cell) {
    constexpr int kBelowTheMark = -2;
    // The tag is the map's number, not the row, so chooseMap can use it directly.
    cell.setTag(mMaps[static_cast<std::size_t>(cell.row())]);
    cell.add(pictureOfMap(PVPConfigManage::shared().maps[cell.tag()]), {.at = {130, 64}, .order = kBelowTheMark});
}

void GameRoomSettingView::chooseMap(TableCell& cell) {
    mMapId = cell.tag();
    showMap(PVPConfigManage::shared().maps[cell.tag()]);
}

void GameRoomSettingView::showMap(const PVPConfig& map) {
    // The sprite is replaced but its parent stays, which keeps the place and the scale set in
    // addFormWithMaps.
    mMapPicture->removeChildren();
    mMapPicture->add(pictureOfMap(map));
    mDescription->setContent(map.description);
}

void GameRoomSettingView::confirm() {
    // Without a map list mMapId is still empty here. A failed check returns before the post, so
    // the window stays open with the input.
    const RoomSettings settings{mName->text(), mHasPassword->index() == 1, mPassword->text(), mMapId};
    if (settings.name.empty()) return PopHintBaseView::showMessage(text("TXT_CHAT_WARN_INPUT_ROOMNAME"));
    if (settings.hasPassword && settings.password.empty()) {
        return PopHintBaseView::showMessage(text("TXT_MENU_ROOMPWD_INPUTTIP"));
    }
    post(kConfirmed, box(settings));
    dismiss();
}

}  // namespace game
