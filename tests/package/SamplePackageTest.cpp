#include <regex>
#include <set>

#include "core/SearchPaths.h"
#include "core/Table.h"
#include "core/Texts.h"
#include "engine/system/Files.h"
#include "tests/support/PackageTest.h"
#include "ui/animation/AnimationSheet.h"

namespace game {
namespace {

namespace fs = std::filesystem;

using SamplePackageTest = PackageTest;

// What is missing gets a line in a list of sandbox/package; its README says how.
TEST_F(SamplePackageTest, HoldsThePicturesSoundsAndTextsThatTheCodeNames) {
    std::set<std::string> files;
    for (const auto& entry : fs::recursive_directory_iterator(samplePackage())) {
        files.insert(entry.path().filename().string());
    }
    const std::regex resource(R"re("(?:[\w/]*/)?([\w-]+\.(?:png|jpg|ogg|mp3|fnt|plist|bsprite))")re");
    const std::regex key(R"re("(TXT_\w+)")re");
    const auto each = [](const std::string& code, const std::regex& pattern, auto use) {
        for (std::sregex_iterator at(code.begin(), code.end(), pattern), end; at != end; ++at) use((*at)[1].str());
    };
    for (const auto& entry : fs::recursive_directory_iterator(samplePackage() + "/../../../src")) {
        if (entry.path().extension() != ".cpp") continue;
        SCOPED_TRACE(entry.path().filename());
        const std::string code = Files::readPath(entry.path()).value_or("");
        each(code, resource, [&](const std::string& name) { EXPECT_TRUE(files.contains(name)) << name; });
        each(code, key, [&](const std::string& name) {
            const bool isGroup = files.contains(name + ".VN");
            EXPECT_TRUE(isGroup || !text(name).empty()) << name;
        });
    }
}

TEST_F(SamplePackageTest, IsWrittenAsTheGameReadsIt) {
    EXPECT_EQ(text("TXT_LOGIN_PROMPT"), "Notice");

    struct Level {
        int sid = 0, life = 0;
    };
    const Column<Level> columns[] = {{"sid", &Level::sid}, {"life", &Level::life}};
    EXPECT_GT(loadTable("Hero.bin", columns)[2].life, 0);

    // A fighter has seven animations, and a part of each picture to spare, which the fight leaves out.
    const ResPath images("Player/Move_UI/Cloth");
    const auto cloth = AnimationSheet::load("clothF_1");
    std::vector<PlacedPiece> pieces;
    cloth->composeStep(6, 0, {.assembly = Assembly::bodyPart}, pieces);
    EXPECT_EQ(pieces.size(), 1u);
    EXPECT_EQ(cloth->stepCount(7), 0);
}

}  // namespace
}  // namespace game
