/*
 * Damages good files and feeds them to the code that reads them, either written to where the game
 * looks for them or as bytes in memory. The examples come from the sample package or are built in
 * the test. The results are then used as the game would use them, since a bad value may do harm
 * only after the reading. Where a test compares values, it takes them from good data before the
 * damage and checks them again during the rounds or after the last one.
 */
#include <map>

#include "app/SessionLists.h"
#include "battle/field/SceneLoader.h"
#include "core/Folders.h"
#include "core/ServerSwitches.h"
#include "core/Table.h"
#include "core/Texts.h"
#include "core/downloads/DownloadHandler.h"
#include "core/downloads/UpdateConfig.h"
#include "engine/draw/FrameCache.h"
#include "engine/draw/PictureFont.h"
#include "engine/system/Base64.h"
#include "engine/system/Protection.h"
#include "engine/system/Store.h"
#include "engine/system/UserDefaults.h"
#include "session/updates/ResourceItem.h"
#include "session/updates/ResourceUpdateInfo.h"
#include "tests/fuzz/Fuzz.h"
#include "tests/support/FrameSheet.h"
#include "tests/support/PackageTest.h"
#include "tests/support/Zip.h"
#include "ui/animation/Asprite.h"

namespace game {
namespace {

namespace fs = std::filesystem;

// No damaged file may end the program, hang it or reach out of its folder; and what follows it is read as ever.
class FilesFuzz : public Fuzzing<PackageTest> {
  protected:
    using Examples = std::map<std::string, std::string>;

    // The small files of the package with this ending, by their paths below the given folder.
    static Examples packaged(const fs::path& ending, const fs::path& below = {}) {
        constexpr std::uintmax_t kMostBytes = 30'000;
        Examples examples;
        const fs::path folder = samplePackage() / below;
        for (const auto& entry : fs::recursive_directory_iterator(folder)) {
            if (!entry.is_regular_file() || entry.file_size() > kMostBytes) continue;
            // An empty ending takes the files of all kinds.
            if (!ending.empty() && entry.path().extension() != ending) continue;
            // The keys are relative to the folder, so that a test can write a damaged copy under
            // the same name below another root. A file that cannot be read counts as an empty one.
            examples[entry.path().lexically_relative(folder)] = Files::readPath(entry.path()).value_or("");
        }
        // Without examples a test would pass and prove nothing. The failure noted here also makes
        // goesOn() false from the start, so inTurn() does not divide by the size of an empty map.
        EXPECT_FALSE(examples.empty()) << folder;
        return examples;
    }

    static void write(const std::string& path, std::string_view bytes) {
        // The path needs a slash: what stands before the last one is made as a folder, so
        // "a/b/c.bin" makes "a/b". Without a slash the whole path would become a folder.
        Files::makeFolders(path.substr(0, path.rfind('/')));
        // ASSERT leaves only this helper and not the test that called it, but the next goesOn()
        // sees the failure and ends the loop.
        ASSERT_TRUE(Files::write(path, bytes)) << path;
    }
};

// Everything that a login loads.
TEST_F(FilesFuzz, TablesAndTexts) {
    // The damaged copies go to the same place below the resources path, where they come before the
    // files of the package. The package itself stays whole, and removing this folder brings its
    // values back.
    const std::string config = std::string(kResourceTree) + "Config/", updated = getResourcesPath() + config;
    const auto files = packaged({}, config);
    const auto load = [] {
        for (const auto step : sessionSteps().load) step();
    };
    load();
    const std::string prompt = text("TXT_LOGIN_PROMPT"), weight = ServerSwitches::getValueByKey("LIFE");
    // If both values were empty, the comparisons at the end would hold even after a load that
    // found nothing.
    EXPECT_NE(prompt + weight, "");
    for (Fuzz fuzz(2); fuzz.goesOn();) {
        for (const auto& [name, bytes] : files) {
            // Half of the tables are damaged as texts, the others as they are stored.
            const bool isTable = name.ends_with(".bin") && fuzz.upTo(1) == 0;
            // The tables are stored as Base64. Damage to that text is often stopped by the
            // decoding, while damage to the decoded bytes, encoded again, gets through to the
            // reader of the table. The packaged tables must decode, as the result is used
            // unchecked.
            write(updated + name, isTable ? encodeBase64(fuzz.damaged(*decodeBase64(bytes))) : fuzz.damaged(bytes));
        }
        load();
        std::filesystem::remove_all(updated);
    }
    // The damaged copies are gone by now, so this load reads the package again. It must replace
    // all that the damaged tables left in memory.
    load();
    EXPECT_EQ(text("TXT_LOGIN_PROMPT"), prompt);
    EXPECT_EQ(ServerSwitches::getValueByKey("LIFE"), weight);
}

TEST_F(FilesFuzz, Versions) {
    const auto& config = UpdateConfig::shared();
    const std::string table = "versions\nmain\tsub\n2\t5\n";
    const std::string resources = ResourceUpdateInfo{.versionA = 1, .versionB = 2, .priorities = {3, 4}}.toFile();
    for (Fuzz fuzz(150); fuzz.goesOn();) {
        write(getConfigPathRom() + "Version.txt", fuzz.damaged(table));
        UpdateConfig::shared().updateConfigPath();
        // A table that is not accepted must leave the version at 1.0 and not at something half
        // read. The undamaged table would give 2.5.
        EXPECT_TRUE(config.isDownloaded() || config.version() == (VersionConfig{1, 0}));
        auto info = ResourceUpdateInfo::parse(fuzz.damaged(resources));
        // The example has the priorities 3 and 4, so -1 and most of the numbers from 0 to 5 are
        // ones it lacks.
        if (info) info->setVersionOf(static_cast<int>(fuzz.upTo(5)), info->versionOf(-1));
    }
}

TEST_F(FilesFuzz, ResourceLists) {
    const std::string list =
        "resources\nid\tname\tpath\tversion\tlastModified\tnoCache\tpriority\tsize\n"
        "1\ta.png\tgenerate_data/1280x720/VN/UI/Mail\t2\t3\t0\t1\t1000\n2\tb.ogg\tmusic/\t1\t1\t1\t2\t99\n";
    for (Fuzz fuzz(100); fuzz.goesOn();) {
        for (const auto& item : parseResourceList(fuzz.damaged(list))) {
            // Path and name both come from the list, and damage may put dots or slashes into them.
            // A path of "/" is left out of the check, since "/" before "a.png" would look like an
            // absolute path.
            EXPECT_TRUE(Files::staysInside(item.path == "/" ? item.name : item.path + item.name))
                << item.path << item.name;
            EXPECT_GE(item.size, 0);
            // The answer does not matter here. A stored value that was damaged on the disk must
            // only be read without harm.
            item.isCurrent(fuzz.damaged(item.getValue()));
        }
    }
}

TEST_F(FilesFuzz, Zips) {
    // The name "in/x/outside.txt" needs just its first two letters turned into dots to lead out of
    // the folder it is unpacked to.
    const std::string zip = zipOf({{"maps/", ""},
                                   {"maps/1.bin", "a map"},
                                   {"in/x/outside.txt", "evil"},
                                   {"Version.txt", "versions\nmain\tsub\n9\t0"},
                                   {"Hero.bin", std::string(5000, 'x')}});
    const auto countOutside = [this] { return std::distance(fs::directory_iterator(folder()), {}); };
    write(getConfigPathRom() + "Version.txt", "versions\nmain\tsub\n9\t0");
    UpdateConfig::shared().updateConfigPath();
    // Counted only after the version file is written and read, so that folders made by these steps
    // are part of the count. Only the entries directly in the folder are counted, and one more of
    // them means that a file was unpacked to the wrong place.
    const auto before = countOutside();
    for (Fuzz fuzz(100); fuzz.goesOn();) {
        write(getConfigPathRom() + "_temp.zip", fuzz.damaged(zip));
        DownloadHandler::checkUncompressZip();
    }
    EXPECT_EQ(countOutside(), before);
}

TEST_F(FilesFuzz, Animations) {
    const auto files = packaged(".bsprite", std::string(kResourceTree) + "gfx/Effect");
    // An empty picture will do, because the steps are only composed into pieces and not drawn.
    const auto texture = make<Texture>(Pixels{});
    std::vector<PlacedPiece> pieces;
    for (Fuzz fuzz(5 * files.size()); fuzz.goesOn();) {
        const auto sheet = make<Asprite>(texture, fuzz.damaged(fuzz.inTurn(files).second));
        // The range begins before the first animation and goes on past those that a sheet is
        // likely to have, so numbers without an animation are asked for as well.
        for (int animation = -1; animation < 20; ++animation) {
            // A damaged sheet may claim a huge number of steps, so at most 10 are tried. A count
            // of zero or less skips the animation.
            for (int step = 0; step < std::min(sheet->stepCount(animation), 10); ++step) {
                sheet->composeStep(animation, step, {.assembly = static_cast<Assembly>(fuzz.upTo(2))}, pieces);
                sheet->duration(animation, step);
                sheet->frameWidth(animation, step);
            }
        }
        // Asks for frames from -1 to 299, whether the sheet has them or not.
        sheet->composeFrame(static_cast<int>(fuzz.upTo(300)) - 1, {}, pieces);
    }
}

TEST_F(FilesFuzz, FontsAndFrames) {
    const std::string font =
        "common lineHeight=9\npage id=0 file=\"plate.png\"\n"
        "char id=65 x=0 y=0 width=5 height=9 xoffset=-1 yoffset=1 xadvance=6 page=0\n"
        "char id=57 x=5 y=0 width=3 height=4 xoffset=0 yoffset=0 xadvance=4 page=0\n"
        "kerning first=65 second=57 amount=-1\n";
    const std::string sheet = frameSheet({{"small", "{{1,2},{4,3}}"},
                                          {"large", "{{0,0},{9,8}}",
                                           "<key>rotated</key><true/><key>offset</key><string>{1,-1.5}</string>"
                                           "<key>sourceSize</key><string>{20,10}</string>"}},
                                         "plate.png");
    Files::shared().setSearchFolders({folder()});
    // The undamaged examples just fit this plate of 8 by 9: the glyphs lie side by side and end at
    // column 5 + 3 = 8, and the large frame of 9 by 8 is stored rotated, so it takes 8 by 9.
    savePng({8, 9, std::vector<std::uint8_t>(4 * 8 * 9, 255)}, folder() + "plate.png");
    for (Fuzz fuzz(60); fuzz.goesOn();) {
        write(folder() + "damaged.fnt", fuzz.damaged(font));
        write(folder() + "damaged.plist", fuzz.damaged(sheet));
        FrameCache::shared().load("damaged.plist");
        scene().add(make<FontLabel>("A9", "damaged.fnt"));
        for (const char* name : {"small", "large"}) scene().add(make<Sprite>(FrameCache::shared().get(name)));
        // Only a frame makes the label and the sprites draw with what was loaded.
        run(Engine::kFrame);
        // The nodes go first and then the fonts and frames they use. The file names are the same
        // in each round, so a font or sheet that stayed loaded would hide the next damaged one.
        scene().removeChildren();
        PictureFont::dropAll();
        FrameCache::shared().clear();
    }
}

TEST_F(FilesFuzz, Pictures) {
    // Some of these have no transparency.
    auto files = packaged(".png", std::string(kResourceTree) + "UI/Marriage");
    // merge() leaves out keys that are already there, but names with different endings cannot
    // clash.
    files.merge(packaged(".bmp"));
    for (Fuzz fuzz(5 * files.size()); fuzz.goesOn();) {
        const Pixels pixels = decodePicture(fuzz.damaged(fuzz.inTurn(files).second));
        // This must hold for a picture that cannot be decoded, too: a width or height of 0 goes
        // with no bytes. Code that walks over the pixels by width and height would otherwise read
        // past the end.
        EXPECT_EQ(pixels.rgba.size(), 4u * static_cast<std::size_t>(pixels.width * pixels.height));
    }
}

TEST_F(FilesFuzz, MapsAndCraters) {
    const std::string maps = std::string(kResourceTree) + "map/fightMap/PVP_Map/", updated = getResourcesPath() + maps;
    const auto files = packaged(".bin", maps);
    const std::string bitmap = packaged(".bmp").begin()->second;
    Files::makeFolders(updated);
    // Just high enough for the table's pieces, and so quickly read.
    savePng({1600, 210, std::vector<std::uint8_t>(4 * 1600 * 210, 255)}, updated + "small.png");
    for (Fuzz fuzz(4); fuzz.goesOn();) {
        // The mask, the crater and the table of pieces are damaged apart from each other, so their
        // sizes need not agree. They are new in each round, and the 20 shots then add up on them.
        TerrainMask mask(fuzz.damaged(files.at("fightMapfront_2.png.phy.bin")));
        const CraterShape crater(fuzz.damaged(bitmap));
        write(updated + "small.bin", fuzz.damaged(files.at("fightMapfront_1.png.bin")));
        const auto ground = SceneLoader::loadForeGround("small.bin", "small.png");
        for (int shot = 0; shot < 20; ++shot) {
            // The centre lies between -100 and 1900 across and between -100 and 1000 the other
            // way, so some craters hang over the edge or miss the ground.
            const Point centre{static_cast<float>(fuzz.upTo(2000)) - 100, static_cast<float>(fuzz.upTo(1100)) - 100};
            for (const auto& piece : ground.pieces) {
                // The pieces are updated while the mask still has the ground of this shot, and the
                // cut comes after all of them.
                piece.updateTextureAndLogicData(mask, crater, mask.placeOf(crater, centre));
            }
            mask.cut(crater, centre);
        }
    }
}

TEST_F(FilesFuzz, StoredTexts) {
    const std::string secret = "Mật khẩu", path = folder() + "texts.db";
    const std::string stored = protect(secret);
    // The Store is a temporary and closed at the end of this statement, before the bytes of its
    // file are read below.
    Store(path).set("account", stored);
    const std::string store = *Files::readPath(path);
    UserDefaults::shared().setInteger("kind", 7);
    UserDefaults::shared().save();
    const std::string defaults = *Files::readPath(folder() + "UserDefaults.json");
    for (Fuzz fuzz(10); fuzz.goesOn();) {
        const std::string read = unprotect(fuzz.damaged(stored));
        // A damaged text must give nothing at all or the very secret, and no other text that could
        // be taken for it.
        EXPECT_TRUE(read.empty() || read == secret) << read;
        write(path, fuzz.damaged(store));
        // Whatever is left of the file, the store must open, and it must take and return a new
        // value.
        Store damaged(path);
        damaged.get("account");
        EXPECT_TRUE(damaged.set("account", "new"));
        EXPECT_EQ(damaged.get("account"), "new");
        write(folder() + "UserDefaults.json", fuzz.damaged(defaults));
        UserDefaults::shared().load();
    }
}

}  // namespace
}  // namespace game
