/*
 * Loads the titles of six tables into one map and rebuilds a player's title list from packets.
 * Both public readers clear the list, read the worn sid and hand each owned sid to readOwnedTitle,
 * which appends a completed copy of the table's row. The fields must be read in exactly this
 * order, because a title's kind decides whether a text follows its sid.
 */
#include "actors/players/TitleManager.h"

#include <utility>

#include "actors/players/Player.h"
#include "core/ServerSwitches.h"
#include "core/Table.h"
#include "core/Texts.h"

namespace game {

namespace {

// When two tables have a title with the same sid, the later table counts.
constexpr std::pair<const char*, TitleConfig::Kind> kTitleTables[] = {
    {"Title.bin", TitleConfig::Kind::plain},
    {"MarryTitle.bin", TitleConfig::Kind::marriage},
    {"ApprenticeTitle.bin", TitleConfig::Kind::apprentice},
    {"TutorTitle.bin", TitleConfig::Kind::tutor},
    {"EliteTitle.bin", TitleConfig::Kind::elite},
    {"PvPCupTitle.bin", TitleConfig::Kind::cup}};

const Column<TitleConfig> kTitleColumns[] = {{"sid", &TitleConfig::sid},
                                             {"titleName", &TitleConfig::name, text},
                                             {"dec", &TitleConfig::description, text},
                                             {"icon", &TitleConfig::icon},
                                             {"activeIcon", &TitleConfig::activeIcon}};

}  // namespace

TitleManager::TitleManager() {
    for (const auto& [file, kind] : kTitleTables) {
        for (TitleConfig& title : loadRows(file, kTitleColumns)) {
            // The kind comes from the file and not from a column. It must be set before the row is
            // copied into the map.
            title.kind = kind;
            mTitles.insert_or_assign(title.sid, title);
        }
    }
}

const TitleConfig* TitleManager::titleConfigWithSID(int sid) const {
    const auto found = mTitles.find(sid);
    return found == mTitles.end() ? nullptr : &found->second;
}

void TitleManager::readTitleInfoWithPlayer(Player& player, PackageUnit& in) const {
    player.titles.clear();
    player.wornTitle = in.readSignedShort();
    readOwnedTitle(player.wornTitle, player, in);
}

void TitleManager::readAllTitleInfoWithPlayer(Player& player, PackageUnit& in) const {
    player.titles.clear();
    player.wornTitle = in.readSignedShort();
    // The worn title enters the list only if it is also among these sids. The check for a cut
    // packet ends the loop when the count promises more than the packet holds.
    for (int left = in.readSignedShort(); left > 0 && !in.isCut(); --left) {
        readOwnedTitle(in.readSignedShort(), player, in);
    }
}

// In a packet nothing follows the sid of most titles. For an unknown title the best guess is that nothing follows
// either.
void TitleManager::readOwnedTitle(int sid, Player& player, PackageUnit& in) const {
    const TitleConfig* known = titleConfigWithSID(sid);
    if (!known) {
        // Sids of 0 or less and those from 1000 on may well be missing here, so they cause no
        // error in the log.
        if (sid > 0 && sid < TitleConfig::kFirstPracticeSid) gameLog.error("no table has the title {}", sid);
        return;
    }
    // This is a copy because readFromUnit may replace the name with another player's text, which
    // must not get into the shared map.
    TitleConfig title = *known;
    title.readFromUnit(in);
    // The closed state is checked after reading, so the text of a hidden marriage title is still
    // consumed and the next sid is read from the right place.
    const bool isClosed = title.kind == TitleConfig::Kind::marriage && ServerSwitches::openMarryLevel() <= 0;
    if (!isClosed && !in.isCut()) player.titles.push_back(std::move(title));
}

}  // namespace game
