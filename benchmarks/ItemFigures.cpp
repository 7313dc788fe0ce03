/*
 * Measures what item templates cost, on tables of 20,000 rows that are generated into a temporary
 * folder. One figure compares the loading through PropManage with merely decoding and splitting
 * the same tables, which makes the result a ratio that depends little on the machine. The other
 * counts the allocations of copying one item. Both need a ManyItems alive, since it holds the
 * engine and the folder from which the tables are read.
 */
#include <fmt/format.h>

#include <filesystem>

#include "benchmarks/Figure.h"
#include "core/Folders.h"
#include "core/TableText.h"
#include "core/Texts.h"
#include "engine/Engine.h"
#include "engine/system/Base64.h"
#include "engine/system/Files.h"
#include "items/model/PropManage.h"
#include "sandbox/SamplePackage.h"

namespace game {
namespace {

constexpr const char* kItemFiles[] = {"Prop.bin", "Equipment.bin", "SoulStone.bin", "Weapon.bin"};
constexpr int kItemsInAFile = 5000;

// The sample configuration with 20,000 items. Its folder is removed together with this object.
class ManyItems {
  public:
    ManyItems() : mEngine({.display = Display::surface, .packageFolder = mFolder, .writableFolder = mFolder}) {
        const std::string config = mFolder + std::string(kResourceTree) + "Config/";
        Files::makeFolders(config);
        // The sample tables come first, so that the generated ones written below take the place of
        // their namesakes while the rest stay as they are.
        std::filesystem::copy(samplePackage() + "/" + std::string(kResourceTree) + "Config", config);
        Utils::initTextResource();
        // The numbers run on through the files: 1 to 5000 are in the first, 5001 to 10000 in the
        // second.
        int sid = 0;
        for (const char* name : kItemFiles) {
            std::string text =
                "comment\nsid\tname\ttypeName\tdescription\ticon\tpropType\tlevel\tcolor\toptType\tsalePrice\t"
                "pointPrice\tpointPrice\twearType\tlife\tdamage\tphyAttack\tmagicAttack\tluck\tShapeSID";
            for (int row = 0; row < kItemsInAFile; ++row) {
                text += fmt::format(
                    "\r\n{0}\tTXT_PACKAGE_NAME_{0}\tTXT_MALL_HAT\tTXT_PACKAGE_ABOUT_{0}\tic_{0}.png\tWEAR\t"
                    "12\t4\t2090\t{1}\t{1};7\t{0};-1\tHAT\t{1}\t0\t25\t25\t0\t3",
                    ++sid, row);
                Utils::addResourceText(fmt::format("TXT_PACKAGE_NAME_{}", sid), "Hat");
                Utils::addResourceText(fmt::format("TXT_PACKAGE_ABOUT_{}", sid), "It keeps off the rain.");
            }
            Files::write(config + name, encodeBase64(text));
        }
    }
    ~ManyItems() {
        // The keepers go while the engine still lives, as members are destroyed after this body.
        releaseAllKeepers();
        std::filesystem::remove_all(mFolder);
    }

  private:
    static std::string newFolder() {
        std::string pattern = (std::filesystem::temp_directory_path() / "items-XXXXXX").string();
        // mkdtemp creates the folder and writes its final name over the six X in place, so it
        // needs a buffer that can be changed.
        return std::string(mkdtemp(pattern.data())) + "/";
    }

    // Must stay above mEngine: members are initialised in the order of their declaration, and the
    // engine is given this path twice.
    std::string mFolder = newFolder();
    Engine mEngine;
};

// The yardstick for loading: it reads the four tables and cuts each row at its tabs, but keeps
// nothing. DoNotOptimize stops the compiler from dropping the unused pieces.
void splitItemFiles() {
    for (const char* name : kItemFiles) {
        const TableText table(name);
        for (std::string_view line : table.rows()) {
            while (!line.empty()) benchmark::DoNotOptimize(takePiece(line, '\t'));
        }
    }
}

// An item's template is made when it is first asked for, so loading includes the templates of a full bag.
const Figure itemTemplates("loading 20,000 items, against decoding and splitting them", Goal{2, "times"},
                           [](benchmark::State& state) {
                               // 500 items at a distance of 40 reach from number 40 to 20,000, so
                               // each of the four files gives 125 of them.
                               constexpr int kHeld = 500, kStep = 40;
                               const ManyItems items;
                               double splitting = 0, loading = 0;
                               for (auto _ : state) {
                                   const double start = workedSeconds();
                                   splitItemFiles();
                                   const double middle = workedSeconds();
                                   for (int i = 1; i <= kHeld; ++i) {
                                       if (!PropManage::shared().find(i * kStep)) state.SkipWithError("no item");
                                   }
                                   loading += workedSeconds() - middle;
                                   splitting += middle - start;
                                   // Without this the next iteration would find the items already
                                   // loaded.
                                   PropManage::release();
                               }
                               // Both sums cover all iterations: 30 ms of loading against 20 ms of
                               // splitting gives 1.5.
                               state.counters["times"] = loading / splitting;
                           });

const Figure heldItemMemory("memory taken for a copy of an item", Goal{1, "allocations"}, [](benchmark::State& state) {
    const ManyItems items;
    const Prop& equipment = *PropManage::shared().find(kItemsInAFile + 1);
    // Counted from here, after the lookup, so that making the template is left out.
    const long before = allocations();
    for (auto _ : state) benchmark::DoNotOptimize(equipment.copy());
    state.counters["allocations"] =
        static_cast<double>(allocations() - before) / static_cast<double>(state.iterations());
});

}  // namespace
}  // namespace game
