/*
 * Holds the sample package against the code that uses it. The first test collects the file names
 * in the package, picks the string literals out of the game's .cpp files and checks that each
 * literal that looks like a picture, sound or text key is there. The second loads a text, a table
 * and an animation through the game's own readers.
 */
#include <algorithm>
#include <set>

#include "core/SearchPaths.h"
#include "core/Strings.h"
#include "core/Table.h"
#include "core/Texts.h"
#include "engine/system/Files.h"
#include "tests/support/PackageTest.h"
#include "ui/animation/Asprite.h"

namespace game {
namespace {

namespace fs = std::filesystem;

using SamplePackageTest = PackageTest;

// What is missing gets a line in a list of sandbox/package; its README says how.
TEST_F(SamplePackageTest, HoldsThePicturesSoundsAndTextsThatTheCodeNames) {
    std::set<std::string> files{"screenshot.jpg"};  // the game writes that one
    for (const auto& entry : fs::recursive_directory_iterator(samplePackage())) {
        // Only the bare name is kept, so a file counts as present whatever folder it is in.
        files.insert(entry.path().filename().string());
    }
    const std::set<std::string> kinds{".png", ".jpg", ".ogg", ".mp3", ".fnt", ".plist", ".bsprite"};
    const auto isName = [](const std::string& literal) {
        // Formats with a percent sign, sentences and other literals with characters outside this
        // set are no names and are passed over.
        return std::ranges::all_of(
            literal, [](char c) { return isalnum(c) || std::string_view("_-./").find(c) != std::string_view::npos; });
    };
    for (const auto& entry : fs::recursive_directory_iterator(samplePackage() + "/../../../src")) {
        if (entry.path().extension() != ".cpp") continue;
        SCOPED_TRACE(entry.path().filename());
        const std::string code = Files::readPath(entry.path()).value_or("");
        // Between quotes, every second piece is inside a literal: f("a", "") splits into f( then
        // a, then the comma, then an empty piece, then the bracket. Dropping empty pieces would
        // shift the count and turn code into literals.
        const auto pieces = splitString(code, "\"", EmptyPieces::keep);
        for (std::size_t i = 1; i < pieces.size(); i += 2) {
            const std::string literal(pieces[i]);
            const fs::path path(literal);
            if (!isName(literal)) continue;
            // A literal that is only an ending, such as ".png", has no extension for
            // std::filesystem and is not looked for.
            if (path.has_stem() && kinds.contains(path.extension())) {
                EXPECT_TRUE(files.contains(path.filename())) << literal;
            } else if (literal.starts_with("TXT_") && literal.size() > 4) {
                // A text may be a file of its own or an entry in the texts; either will do. The
                // test for the length leaves out the bare prefix, from which code builds keys.
                EXPECT_TRUE(files.contains(literal + ".VN") || !text(literal).empty()) << literal;
            }
        }
    }
}

TEST_F(SamplePackageTest, IsWrittenAsTheGameReadsIt) {
    EXPECT_EQ(text("TXT_LOGIN_PROMPT"), "Notice");

    struct Level {
        int sid = 0, life = 0;
    };
    const Column<Level> columns[] = {{"sid", &Level::sid}, {"life", &Level::life}};
    // Level starts with life 0, so a value above it must have come from the table.
    EXPECT_GT(loadTable("Hero.bin", columns)[2].life, 0);

    // A fighter has seven animations, and a part of each picture to spare, which the fight leaves out.
    const ResPath images("Player/Move_UI/Cloth");
    const auto cloth = Asprite::load("clothF_1");
    std::vector<PlacedPiece> pieces;
    // Animations count from 0, so 6 is the seventh and last, and asking for 7 gives no steps.
    cloth->composeStep(6, 0, {.assembly = Assembly::bodyPart}, pieces);
    EXPECT_EQ(pieces.size(), 1u);
    EXPECT_EQ(cloth->stepCount(7), 0);
}

}  // namespace
}  // namespace game
