/*
 * Loads the levels of the stages, finds those that can be offered to a player, and sends the
 * requests about limited attempts. The difficulty columns gather as bits in one number, from which
 * PVEConfig::difficulty picks the one that counts. The searches build on each other: all levels of
 * a stage, then its first levels that the player may see, then the one with the wanted difficulty.
 * The two requests are tied together by mPurchase, since no check is sent while a purchase awaits
 * its answer.
 */
#include "actors/tables/PVEConfigManage.h"

#include <algorithm>
#include <map>
#include <utility>

#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/base/Lookup.h"

namespace game {

namespace {

// The value serves as a bit in PVEConfig::difficulties, and text is the key of a text and not the
// text itself.
struct StageDifficulty {
    int value;
    const char *icon, *text;
};

// When a level has several of these difficulties, the first one counts.
constexpr StageDifficulty kStageDifficulties[] = {
    {kSimpleStage, "txt_simple.png", "TXT_MENU_INSTANCE_EASY"},
    {kNormalStage, "txt_normal.png", "TXT_MENU_INSTANCE_NORMAL"},
    {kHardStage, "txt_hard.png", "TXT_MENU_INSTANCE_HARD"},
    {kHeroStage, "txt_hero.png", "TXT_MENU_INSTANCE_HERO"},
    {kUnionStage, "txt_union.png", "TXT_MENU_INSTANCE_UNION"},
    {kCoupleStage, "txt_couple.png", "TXT_MENU_INSTANCE_COUPLE"},
    {kSingleStage1, "txt_single1.png", "TXT_MENU_INSTANCE_SINGLE1"},
    {kSingleStage2, "txt_single2.png", "TXT_MENU_INSTANCE_SINGLE2"},
    {kSingleStage3, "txt_single3.png", "TXT_MENU_INSTANCE_SINGLE3"},
    {kSingleStage4, "txt_single4.png", "TXT_MENU_INSTANCE_SINGLE4"},
    {kHellStage, "txt_hell.png", "TXT_MENU_INSTANCE_HELL"},
};

// One mask lets checkPveLaveWithPveIndex test for all six difficulties at once.
constexpr int kLimitedDifficulties =
    kSingleStage1 | kSingleStage2 | kSingleStage3 | kSingleStage4 | kUnionStage | kCoupleStage;

// Returns the simplest difficulty when there is none with this value.
const StageDifficulty& difficultyOf(int value) {
    // The value is compared as a whole and not bit by bit, so a level's set of bits must first go
    // through PVEConfig::difficulty.
    const auto* found = std::ranges::find(kStageDifficulties, value, &StageDifficulty::value);
    return found == std::end(kStageDifficulties) ? kStageDifficulties[0] : *found;
}

// The bit is a template argument, so that each column gets a plain function of its own. A cell
// that is false leaves the bits alone, and so the columns add up: true cells for Simple and Hard
// give kSimpleStage | kHardStage.
template <int difficulty>
void addDifficulty(PVEConfig& level, std::string_view cell) {
    if (toBool(cell)) level.difficulties |= difficulty;
}

// A cell with 10|15 is shown as 10-15.
std::string asRange(std::string_view cell) {
    return fill(cell, {{"|", "-"}});
}

// The cell has names in quotes: "m1","m2".
std::vector<std::string> readMonsters(std::string_view cell) {
    // The quotes go first, then every comma separates two names, even one that stood inside
    // quotes.
    return splitString(fill(cell, {{"\"", ""}}), ",");
}

// Turns a cell such as 3;7 into the ids 3 and 7, in the order of the cell.
std::vector<int> readRewards(std::string_view cell) {
    std::vector<int> ids;
    for (const auto& id : splitString(cell, ";")) ids.push_back(toInt(id));
    return ids;
}

// The eleven difficulty columns name a function instead of a field, because they all write into
// the same field, difficulties.
const Column<PVEConfig> kStageColumns[] = {{"sId", &PVEConfig::sId},
                                           {"pveIndex", &PVEConfig::pveIndex},
                                           {"level", &PVEConfig::level},
                                           {"levelIndex", &PVEConfig::levelIndex},
                                           {"pveName", &PVEConfig::name, text},
                                           {"poster", &PVEConfig::poster},
                                           {"Require", &PVEConfig::require},
                                           {"recommend", &PVEConfig::recommend, asRange},
                                           {"Players", &PVEConfig::players},
                                           {"Simple", addDifficulty<kSimpleStage>},
                                           {"Normal", addDifficulty<kNormalStage>},
                                           {"Hard", addDifficulty<kHardStage>},
                                           {"Hero", addDifficulty<kHeroStage>},
                                           {"Hell", addDifficulty<kHellStage>},
                                           {"single1", addDifficulty<kSingleStage1>},
                                           {"single2", addDifficulty<kSingleStage2>},
                                           {"single3", addDifficulty<kSingleStage3>},
                                           {"single4", addDifficulty<kSingleStage4>},
                                           {"union", addDifficulty<kUnionStage>},
                                           {"couple", addDifficulty<kCoupleStage>},
                                           {"Rewards", &PVEConfig::rewards, readRewards},
                                           {"Monster", &PVEConfig::monsters, readMonsters},
                                           {"BossFrame", &PVEConfig::bossFrame},
                                           {"BossScale", &PVEConfig::bossScale},
                                           {"BossFrameX", &PVEConfig::bossFrameX},
                                           {"BossFrameY", &PVEConfig::bossFrameY},
                                           {"Boss", &PVEConfig::boss, isYes},
                                           {"BossPortrait", &PVEConfig::bossPortrait},
                                           {"Brief", &PVEConfig::brief},
                                           {"Intro", &PVEConfig::intro},
                                           {"Detail", &PVEConfig::detail},
                                           {"Win", &PVEConfig::win},
                                           {"Lose", &PVEConfig::lose},
                                           {"Resurrection", &PVEConfig::resurrection, isYes},
                                           {"maxShowLevel", &PVEConfig::maxShowLevel},
                                           {"minShowLevel", &PVEConfig::minShowLevel}};

// The name and the description are taken without the text converter that the pveName column of the
// levels has.
const Column<AiCustomsPass> kPassColumns[] = {
    {"sid", &AiCustomsPass::sid},
    {"number", &AiCustomsPass::number},
    {"canPlayerNum", &AiCustomsPass::canPlayerNum},
    {"freeTimes", &AiCustomsPass::freeTimes},
    {"description", &AiCustomsPass::description},
    {"name", &AiCustomsPass::name},
};

// When two rows have the same stage and sid, the later row replaces the earlier one.
std::vector<PVEConfig> loadStageLevels() {
    std::vector<PVEConfig> levels;
    // Holds each level's index in the vector by stage and sid. An index stays right when the
    // growing vector moves its elements, which a pointer would not.
    std::map<std::pair<int, int>, std::size_t> places;
    for (auto& row : loadRows("PVEMap.bin", kStageColumns)) {
        // The size before appending is the index that a new row will get. For a known key
        // try_emplace keeps the old index: the rows (1,5), (1,6), (1,5) leave two levels, and the
        // third row overwrites index 0.
        const auto [place, isNew] = places.try_emplace({row.pveIndex, row.sId}, levels.size());
        (isNew ? levels.emplace_back() : levels[place->second]) = std::move(row);
    }
    // The levels stand in the order in which their keys first appeared in the file. firstLevel
    // depends on that order.
    return levels;
}

}  // namespace

// The order of kStageDifficulties decides, not the size of the bits: a level with both Normal and
// Hard counts as normal. A level without any known bit counts as simple.
int PVEConfig::difficulty() const {
    const auto* found =
        std::ranges::find_if(kStageDifficulties, [&](const auto& one) { return difficulties & one.value; });
    return found == std::end(kStageDifficulties) ? kSimpleStage : found->value;
}

bool PVEConfig::canShowThisDiffcaultWithLevel(int playerLevel) const {
    // Both limits are exclusive, and a limit of 0 or less does not apply. With a minShowLevel of
    // 10 and a maxShowLevel of 20, players of levels 11 to 19 see the level.
    return (maxShowLevel <= 0 || playerLevel < maxShowLevel) && (minShowLevel <= 0 || playerLevel > minShowLevel);
}

PVEConfigManage::PVEConfigManage() : levels(loadStageLevels()), passes(loadTable("AiCustomsPass.bin", kPassColumns)) {}

const PVEConfig* PVEConfigManage::getPveConfig(int sid) const {
    return findBy(levels, &PVEConfig::sId, sid);
}

// The pointers lead into the member levels, so they need no freeing and stay good only while that
// vector is unchanged.
std::vector<const PVEConfig*> PVEConfigManage::allPVEConfigWithIndex(int stage) const {
    std::vector<const PVEConfig*> found;
    for (const auto& level : levels) {
        if (level.pveIndex == stage) found.push_back(&level);
    }
    // Sorts by the numeric value of the difficulty. Levels of equal difficulty keep their order
    // from the file, so a later search for a difficulty finds the earliest of them.
    std::ranges::stable_sort(found, {}, &PVEConfig::difficulty);
    return found;
}

std::vector<const PVEConfig*> PVEConfigManage::allFirstPVEConfigWithIndex(int stage, int playerLevel) const {
    auto found = allPVEConfigWithIndex(stage);
    std::erase_if(found, [&](const PVEConfig* level) {
        // A playerLevel of 0 or less turns the level limits off, and then every level with
        // levelIndex 1 stays.
        return level->levelIndex != 1 || (playerLevel > 0 && !level->canShowThisDiffcaultWithLevel(playerLevel));
    });
    return found;
}

const PVEConfig* PVEConfigManage::getPveConfigWithPveIndex(int stage, int difficulty, int playerLevel) const {
    // This local list hides the member of the same name. It holds pointers to the member's
    // elements, so the result outlives the list.
    const auto levels = allFirstPVEConfigWithIndex(stage, playerLevel);
    // Only the difficulty that counts is compared: a level with Normal and Hard is found as
    // normal, but not as hard.
    const auto found = std::ranges::find(levels, difficulty, &PVEConfig::difficulty);
    return found == levels.end() ? nullptr : *found;
}

const char* PVEConfigManage::diffcaultIconWithDiff(int difficulty) {
    return difficultyOf(difficulty).icon;
}

const std::string& PVEConfigManage::pveDiffcaultTextWithPveSID(int sid) const {
    const PVEConfig* level = getPveConfig(sid);
    // An unknown sid gets the text of the simplest difficulty.
    return text(difficultyOf(level ? level->difficulty() : kSimpleStage).text);
}

void PVEConfigManage::checkPveLaveWithPveIndex(int stage) const {
    if (mPurchase->isAwaited()) return;  // its answer would be taken for that of the purchase
    // One limited level is enough, because the request names only the stage. A level that has both
    // Simple and union bits counts as simple and does not make the stage limited.
    const bool isLimited = std::ranges::any_of(levels, [&](const PVEConfig& level) {
        return level.pveIndex == stage && (level.difficulty() & kLimitedDifficulties);
    });
    if (isLimited) SendablePack(3004, 13006).writeInt(stage).send();
}

bool PVEConfigManage::consumeTimesWithTimes(int times, int difficulty, int stage) {
    // The server gets 2 for a union stage, 1 for a couple stage and 0 for every other difficulty.
    const int kind = difficulty == kUnionStage ? 2 : difficulty == kCoupleStage ? 1 : 0;
    // This goes through mPurchase, whose isAwaited then holds back checkPveLaveWithPveIndex. The
    // caller gets the result of its send.
    return mPurchase->send(SendablePack(3004, 13008).writeInt(stage).writeByte(kind).writeShort(times));
}

const PVEConfig& PVEConfigManage::firstLevel(int stage) const {
    // An unknown stage yields this level with default values, so callers get a valid reference and
    // never null. It is static to outlive the call.
    static const PVEConfig none;
    // Takes the first level of the stage in the order of the file, whatever its levelIndex or
    // difficulty.
    const auto found = std::ranges::find(levels, stage, &PVEConfig::pveIndex);
    return found == levels.end() ? none : *found;
}

}  // namespace game
