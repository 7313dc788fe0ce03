/*
 * Shows the members of the own guild in six columns and opens the context menu for a tapped one.
 * update() copies the members and reloads the list with their number. fillRow and openMenu both
 * look up the cell's row in that copy, so the copy and the reload must stay together, or a row
 * could point to the wrong member or past the end.
 */
#include "guild/screens/UnionMemberList.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "core/Colors.h"
#include "core/Texts.h"
#include "guild/UnionList.h"
#include "guild/UnionLook.h"
#include "guild/UnionManage.h"
#include "guild/screens/UnionContextMenu.h"
#include "ui/text/SpriteText.h"

namespace game {

// Negative seconds mean online. Otherwise the largest fitting unit is rounded down, but to no less
// than 1: 30 seconds give 1 minute, 7200 give 2 hours. From 30 days on the text no longer depends
// on the time.
std::string textFromOnline(int offlineSeconds) {
    constexpr int kMinute = 60, kHour = 60 * kMinute, kDay = 24 * kHour, kMonth = 30 * kDay;
    const auto since = [](const char* key, int count) { return fill(text(key), {{"/s", std::max(1, count)}}); };
    if (offlineSeconds < 0) return text("TXT_UNION_ONLINE");
    if (offlineSeconds < kHour) return since("TXT_CHAT_TIPS_OFF_LINE_MINUTE", offlineSeconds / kMinute);
    if (offlineSeconds < kDay) return since("TXT_CHAT_TIPS_OFF_LINE_HOUR", offlineSeconds / kHour);
    if (offlineSeconds < kMonth) return since("TXT_CHAT_TIPS_OFF_LINE_DAY", offlineSeconds / kDay);
    return since("TXT_CHAT_TIPS_OFF_LINE_MAX", 1);
}

UnionMemberList::UnionMemberList() {
    // The order fixes the column numbers that fillRow uses, and the widths add up to the list's
    // width, 950.
    constexpr UnionColumn kColumns[] = {{"TXT_UNION_PLAYERNAME", 255},         {"TXT_UNION_PLAYERPOSITION", 160},
                                        {"TXT_MENU_INVITE_PLAYER_LEVEL", 90},  {"TXT_UNION_PLAYERCONTRIBUTION", 165},
                                        {"TXT_MENU_INVITE_PLAYER_MIGHT", 120}, {"TXT_UNION_PLAYERCONNECTION", 160}};
    mList = &add(make<UnionList>(kColumns, 426, slot<&UnionMemberList::fillRow>(this)));
    mList->markChosenRow();
    mList->onRow(slot<&UnionMemberList::openMenu>(this));
    add(mList->captions(), {.at = {0, 426}});
}

void UnionMemberList::update() {
    mMembers = UnionMembers::shared().unionHeros;
    mList->reload(mMembers.size());
}

void UnionMemberList::fillRow(TableCell& cell) {
    constexpr Color kAway{182, 182, 182};
    const UnionHero& member = mMembers[static_cast<std::size_t>(cell.row())];
    // Absence goes before rank: a VIP who is offline is grey too.
    const Color color = !member.isOnline() ? kAway : member.isVip() ? kUnionVipColor : kPopupTextColor;
    const TextStyle style{.size = 22, .color = member.isOnline() ? kWhite : kAway};
    mList->addSeparators(cell);
    mList->writeHero(cell, member, color, !member.isOnline());
    mList->write(cell, 1, UnionManage::shared().postName(member.position), style);
    cell.add(levelText(member.level), {.at = mList->middleOf(2), .anchor = {0.5f, 0.5f}});
    mList->write(cell, 3, std::to_string(member.contribution), style);
    mList->write(cell, 4, std::to_string(member.combat), style);
    mList->write(cell, 5, textFromOnline(member.offlineSeconds), style);
}

void UnionMemberList::openMenu(TableCell& cell) {
    constexpr float kLowest = 96;
    const UnionHero& member = mMembers[static_cast<std::size_t>(cell.row())];
    if (member.playerId == ownPlayer().uid) return;
    const auto menu = make<UnionContextMenu>(member);
    const Point corner = cell.toWindow({260, cell.size().height / 2});
    // The menu hangs down from the middle of the row, but its lower edge stays at 96 or above. For
    // a row at 300 and a menu 248 high, 52 is raised to 96.
    const Point at{corner.x, std::max(kLowest, corner.y - menu->size().height)};
    // The menu lies above the guild's whole scene, but below its popups.
    parent()->add(menu, {.at = parent()->fromWindow(at), .anchor = {0, 0}, .order = 2});
}

}  // namespace game
