/*
 * Reads tables of the sample package, decodes their Base64 text and looks up single cells.
 * sampleTable and sampleNumber read the file anew on each call. smithyCell instead gathers the
 * cells of all smithy tables in one map at its first call and keeps it, so later changes to those
 * files don't show.
 */
#include "sandbox/server/SampleTable.h"

#include <cstdlib>
#include <map>
#include <utility>

#include "core/Folders.h"
#include "core/Strings.h"
#include "engine/base/Missing.h"
#include "engine/system/Base64.h"
#include "engine/system/Files.h"
#include "sandbox/SamplePackage.h"

namespace game {

namespace {

using SmithyCells = std::map<std::pair<int, std::string>, double>;

SmithyCells readSmithyCells() {
    SmithyCells cells;
    for (const char* name :
         {"SoulStone", "StrongStone", "GodRune", "LuckyRune", "RefiningStone", "ReforgeSuitStone", "EnergyStone", "Gem",
          "QuenchingProp", "Weapon", "DeputyWeapon", "Equipment", "PetWeapon"}) {
        const TableText table = sampleTable(std::string(name) + ".bin");
        for (std::string_view row : table.rows()) {
            // The sid is the number at the start of the row, so it is read before takePiece cuts
            // cells off the front. If two tables share a sid and a caption, the later table wins.
            const int sid = std::atoi(std::string(row).c_str());
            for (const std::string_view caption : table.captions())
                cells[{sid, std::string(caption)}] = std::atof(std::string(takePiece(row, '\t')).c_str());
        }
    }
    return cells;
}

}  // namespace

TableText sampleTable(const std::string& name) {
    const std::string folder = samplePackage() + "/" + std::string(kResourceTree) + "Config/";
    const auto stored = Files::readPath(folder + name);
    if (!stored) reportMissing("table for the stand-in servers", name, {folder});
    // A file that is missing or can't be decoded is parsed as empty text; the missing one has been
    // reported above.
    return TableText::parse(decodeBase64(stored.value_or("")).value_or(""), name);
}

int sampleNumber(const std::string& name, int row, int column) {
    const TableText table = sampleTable(name);
    // Only the upper ends are tested, here and for the column, so callers pass numbers from 0 up.
    if (row >= static_cast<int>(table.rows().size())) return 0;
    const auto cells = splitString(table.rows()[static_cast<std::size_t>(row)], "\t");
    return column < static_cast<int>(cells.size()) ? toInt(cells[static_cast<std::size_t>(column)]) : 0;
}

double smithyCell(int sid, const std::string& caption) {
    static const SmithyCells kCells = readSmithyCells();
    const auto found = kCells.find({sid, caption});
    return found == kCells.end() ? 0 : found->second;
}

int smithyNumber(int sid, const std::string& caption) {
    // Drops the fraction: 2.9 becomes 2.
    return static_cast<int>(smithyCell(sid, caption));
}

}  // namespace game
