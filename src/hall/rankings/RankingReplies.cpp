/*
 * Turns each reply about a ranking into a RankingReply, guided by one table instead of a reader
 * for each command. readRankingReply finds the layout by the command, reads the head that it
 * names, and then lets readRankingField consume one field per letter for each row. The two lists
 * of commands come from the same table, so a command added there is also listed and read.
 */
#include "hall/rankings/RankingReplies.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "core/network/PackageUnit.h"

namespace game {
namespace {

// The fields that stand before the rows.
enum class RankingHead {
    page,      // result, time, count in a byte, total
    longPage,  // result, time, total, count
    result,
    nothing
};

// The letters stand in the order in which the fields arrive. A missing or swapped letter shifts
// all reads after it, since strings, ints and bytes take up different lengths.
struct RankingLayout {
    int command;
    RankingKind kind;
    RankingHead head;
    std::string_view fields;  // one letter per field of a row, see readRankingField

    constexpr bool isPage() const { return head == RankingHead::page || head == RankingHead::longPage; }
};

// Each command stands here once, but a kind has several lines: a page and the own standing, and
// soloCup has two of each. Its own standings differ in order: 11018 brings place and score ("ps"),
// 213 score and place ("sp").
constexpr RankingLayout kRankingLayouts[] = {
    {9002, RankingKind::might, RankingHead::page, "punmlvf-"},
    {9004, RankingKind::level, RankingHead::page, "punmlvf-"},
    {9031, RankingKind::guild, RankingHead::page, "punmlvf-g"},
    {9910, RankingKind::worldBoss, RankingHead::page, "punmlvF-s"},
    {2003, RankingKind::solo, RankingHead::page, "punmlvF-s"},
    {2007, RankingKind::master, RankingHead::page, "punmlvF-s"},
    {11016, RankingKind::soloCup, RankingHead::longPage, "punsh"},
    {211, RankingKind::soloCup, RankingHead::page, "punlvf-s"},
    {9006, RankingKind::might, RankingHead::result, "-punmlvf-"},
    {9008, RankingKind::level, RankingHead::result, "-punmlvf-"},
    {9033, RankingKind::guild, RankingHead::result, "-punmlvf-g"},
    {9912, RankingKind::worldBoss, RankingHead::result, "ps"},
    {2004, RankingKind::solo, RankingHead::result, "ps"},
    {2008, RankingKind::master, RankingHead::result, "-ps"},
    {11018, RankingKind::soloCup, RankingHead::nothing, "ps"},
    {213, RankingKind::soloCup, RankingHead::nothing, "sp"},
};

void readRankingField(char field, HeroRank2& row, PackageUnit& in) {
    // clang-format off
    switch (field) {
        case 'p': row.place = in.readInt(); break;
        case 'u': row.playerId = in.readInt(); break;
        case 'n': row.name = in.readString(); break;
        case 'm': row.might = in.readInt(); break;
        case 'l': row.level = in.readByte(); break;
        case 'v': row.vipLevel = in.readByte(); break;
        case 'f': row.vipFlag = in.readByte() != 0; break;
        // Unlike 'f', where any byte but 0 sets the flag, only the success code sets it here.
        case 'F': row.vipFlag = in.readByte() == kSuccess; break;
        case 's': row.score = in.readInt(); break;
        case 'h': row.hidesName = in.readInt() != 0; break;
        case 'g': row.guildName = in.readString(); break;
        // The '-' of the layouts ends up here. The int must still be read, or the next field would
        // start in the wrong place.
        default: in.readInt();  // a number that is never shown
    }
    // clang-format on
}

}  // namespace

bool HeroRank2::isMasked() const {
    return hidesName && playerId != ownPlayer().uid;
}

std::vector<int> rankingCommands() {
    std::vector<int> commands;
    for (const RankingLayout& layout : kRankingLayouts) commands.push_back(layout.command);
    return commands;
}

std::vector<int> rankingPageCommands() {
    std::vector<int> commands;
    for (const RankingLayout& layout : kRankingLayouts) {
        if (layout.isPage()) commands.push_back(layout.command);
    }
    return commands;
}

// The command must be one of rankingCommands(), because the line found in the table is used
// without a check for a miss.
RankingReply readRankingReply(PackageUnit& in) {
    const RankingLayout& layout = *std::ranges::find(kRankingLayouts, in.command, &RankingLayout::command);
    RankingReply reply;
    reply.kind = layout.kind;
    reply.isPage = layout.isPage();
    // A layout without a head has no result byte, so none may be read for it. A refused reply
    // still tells its kind and whether it was a page; only isGranted stays false.
    if (layout.head != RankingHead::nothing && in.readByte() != kSuccess) return reply;

    // An own standing carries no count: it is one row.
    int count = 1;
    if (reply.isPage) {
        // The time is held back until the head has proved whole. A head that is cut leaves
        // updateTime at 0 and isGranted false.
        const int time = in.readInt();
        // The count is a byte before the total or an int after it, so these three reads must keep
        // their order.
        if (layout.head == RankingHead::page) count = in.readByte();
        reply.total = in.readInt();
        if (layout.head == RankingHead::longPage) count = in.readInt();
        if (in.isCut()) return reply;
        reply.updateTime = time;
    }
    reply.isGranted = true;
    reply.rows = readList(in, count, [&layout](PackageUnit& entry) {
        HeroRank2 row;
        for (const char field : layout.fields) readRankingField(field, row, entry);
        return row;
    });
    return reply;
}

}  // namespace game
