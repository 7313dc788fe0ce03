#include "sandbox/server/SampleTable.h"

#include <cstdlib>
#include <map>
#include <utility>

#include "core/Folders.h"
#include "core/Strings.h"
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
            const int sid = std::atoi(std::string(row).c_str());
            for (const std::string_view caption : table.captions())
                cells[{sid, std::string(caption)}] = std::atof(std::string(takePiece(row, '\t')).c_str());
        }
    }
    return cells;
}

}  // namespace

TableText sampleTable(const std::string& name) {
    const auto stored = Files::readPath(samplePackage() + "/" + std::string(kResourceTree) + "Config/" + name);
    return TableText::parse(decodeBase64(stored.value_or("")).value_or(""), name);
}

int sampleNumber(const std::string& name, int row, int column) {
    const TableText table = sampleTable(name);
    return toInt(
        splitString(table.rows().at(static_cast<std::size_t>(row)), "\t").at(static_cast<std::size_t>(column)));
}

double smithyCell(int sid, const std::string& caption) {
    static const SmithyCells kCells = readSmithyCells();
    const auto found = kCells.find({sid, caption});
    return found == kCells.end() ? 0 : found->second;
}

int smithyNumber(int sid, const std::string& caption) {
    return static_cast<int>(smithyCell(sid, caption));
}

}  // namespace game
