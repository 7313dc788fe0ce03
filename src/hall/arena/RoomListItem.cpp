/*
 * Reads a room from a packet and draws it as an entry of a lobby's list. readListedRoom() takes
 * the number and type and leaves the rest to readState(). ListedRoom also makes the icon, texts
 * and number from its fields, and RoomListItem places them on an item that can be tapped.
 */
#include "hall/arena/RoomListItem.h"

#include <fmt/core.h>

#include "actors/tables/PVPConfigManage.h"
#include "core/SearchPaths.h"
#include "core/network/PackageUnit.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "social/ShownName.h"
#include "ui/Layout.h"
#include "ui/text/SpriteText.h"

namespace game {

namespace {

constexpr Size kRoomEntry{462, 92};
constexpr float kRoomNameWidth = 210;

// The guild war has one label whatever the room's type. In the arena, a type other than freeArena
// and betting gets the arena label.
const char* roomModeLabel(RoomType type, LobbyKind lobby) {
    if (lobby == LobbyKind::guildWar) return "ic_label_guild_war_sel.png";
    if (type == RoomType::freeArena) return "ic_label_pk_sel.png";
    return type == RoomType::betting ? "ic_label_betting_sel.png" : "ic_label_arena_sel.png";
}

}  // namespace

// The order of the reads is that of the packet. Any value but 0 means a password, while only a 1
// means fighting.
void ListedRoom::readState(PackageUnit& in) {
    name = in.readString();
    hasPassword = in.readByte() != 0;
    map = in.readSignedShort();
    isFighting = in.readByte() == 1;
    capacity = in.readSignedByte();
    players = in.readSignedByte();
}

// Fighting goes before the count of players. With a capacity of 4, three players show as waiting
// and four as full.
const char* ListedRoom::stateIcon() const {
    if (isFighting) return "ic_playing.png";
    return players < capacity ? "ic_wait_join.png" : "ic_full_team.png";
}

Ref<Node> ListedRoom::playersText() const {
    return make<SpriteText>("fontRoomPerson", fmt::format("{}/{}", players, capacity));
}

// Pads to three digits: 7 becomes "007", and a longer number stays whole.
Ref<Node> ListedRoom::numberText(std::string_view font) const {
    return make<SpriteText>(font, fmt::format("{:03}", id));
}

Ref<Node> ListedRoom::nameText(Color color, float widest) const {
    const auto label = make<Label>(shownName(name), TextStyle{.color = color});
    shrinkToWidth(*label, widest);
    return label;
}

ListedRoom readListedRoom(PackageUnit& in, LobbyKind lobby) {
    ListedRoom room;
    room.id = in.readSignedShort();
    room.type = static_cast<RoomType>(in.readByte());
    room.readState(in);
    // The int must be read even though it is dropped, or the next room in the packet would begin
    // four bytes too early.
    if (lobby == LobbyKind::arena && room.type == RoomType::betting) in.readInt();  // the bet shows only in the room
    return room;
}

RoomListItem::RoomListItem(const ListedRoom& room, LobbyKind lobby) {
    const ResPath images("UI/Lobby/room");
    // Makes a new background for each of the three looks, all of the entry's size.
    const auto ground = [](const char* file) { return make<NineSlice>(file, kRoomEntry); };
    setLooks({ground("bg_arena_room_item_nor.png"), ground("bg_arena_room_item_sel.png"),
              ground("bg_arena_room_item_dis.png")});
    // A room that is fighting can't be tapped and shows the third look.
    setEnabled(!room.isFighting);

    add(make<Sprite>(room.stateIcon()), {.at = {25, 16}, .anchor = {0, 0}});
    add(make<Sprite>(roomModeLabel(room.type, lobby)), {.at = {10, 45}, .anchor = {0, 0}});
    if (room.hasPassword) add(make<Sprite>("ic_room_lock.png"), {.at = {147, 40}, .anchor = {0, 0}});
    addMapIcon(room.map);
    add(room.playersText(), {.at = {398, 25}, .anchor = {0.5f, 0}});
    add(room.numberText("fontRoomId"), {.at = {184, 46}, .anchor = {0, 0}});
    add(room.nameText({55, 25, 25}, kRoomNameWidth), {.at = {220, 26}});
}

// A map that the table doesn't know leaves the entry without an icon. Map 0 has its picture in
// another folder than the rest, and the picture is scaled differently in width and height to fit
// the entry.
void RoomListItem::addMapIcon(int map) {
    const PVPConfig* row = PVPConfigManage::shared().maps.find(map);
    if (!row) return;
    const ResPath images(map == 0 ? "UI/Lobby/inRoom" : "map/fightMap/PVP_MapIcons");
    add(make<Sprite>(row->pvpMapName), {.at = {kRoomEntry.width - 10, kRoomEntry.height / 2}, .anchor = {1, 0.5f}})
        .setScale(0.35f, 0.63f);
}

}  // namespace game
