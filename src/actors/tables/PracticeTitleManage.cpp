/*
 * Loads the practice titles and the fight categories into two const tables, one file each, which
 * the lookups by sid then search.
 */
#include "actors/tables/PracticeTitleManage.h"

#include "core/Texts.h"

namespace game {

namespace {

// Splits a cell at the semicolon: "star;3" gives the name "star" and the index 3. The order
// matters, because takePiece also removes the piece from cell and toInt must see only the rest.
void readTitleAnimation(PracticeTitle& title, std::string_view cell) {
    title.animationName = takePiece(cell, ';');
    title.animationIndex = toInt(cell);
}

const Column<PracticeTitle> kPracticeTitleColumns[] = {{"sid", &PracticeTitle::sid},
                                                       {"titleName", &PracticeTitle::titleName},
                                                       {"fightCategory", &PracticeTitle::fightCategory},
                                                       {"animation", readTitleAnimation},
                                                       {"fightUIScale", &PracticeTitle::fightUIScale}};

// Here name passes through text, whereas titleName in the list above is stored without that step.
const Column<FightCategory> kFightCategoryColumns[] = {{"sid", &FightCategory::sid},
                                                       {"name", &FightCategory::name, text},
                                                       {"icon", &FightCategory::icon},
                                                       {"caption", &FightCategory::caption}};

}  // namespace

PracticeTitleManage::PracticeTitleManage()
    : titles(loadTable("PracticeTitle.bin", kPracticeTitleColumns)),
      categories(loadTable("FightCategory.bin", SameKey::earlierWins, kFightCategoryColumns)) {}

}  // namespace game
