/*
 * Checks what downloads leave in the configuration folder. Each test but the last serves its files
 * from a local web server, runs the engine until the handler reports success or failure, and then
 * reads the folder. A configuration is a zip that lies there as _temp.zip, is unpacked over the
 * older tables and then removed; its Version.txt may appear only when the whole archive has proved
 * good. Other files are kept under the name asked for.
 */
#include <optional>

#include "core/Folders.h"
#include "core/downloads/DownloadHandler.h"
#include "core/downloads/UpdateConfig.h"
#include "tests/support/WebTest.h"
#include "tests/support/Zip.h"

namespace game {
namespace {

class DownloadTest : public WebTest {
  protected:
    // Whether the download is reported as a success.
    bool download(const WebReply& reply, const std::string& name) {
        web().serve("/file", reply);
        std::optional<bool> result;
        const auto owner = make<Object>();
        const DownloadHandler::Finished finished = slot(owner.get(), [&](bool success) { result = success; });
        if (name.empty()) {
            DownloadHandler::downloadConfig(web().url("/file"), finished);
        } else {
            DownloadHandler::downloadFromHttp(web().url("/file"), config(""), name, finished);
        }
        EXPECT_TRUE(runUntil([&] { return result.has_value(); }));
        return result.value_or(false);
    }
    bool downloadConfig(const WebReply& reply) { return download(reply, ""); }

    static std::string config(const char* name) { return getConfigPathRom() + name; }
    // A missing file reads as "none", so an empty one, read as "", cannot be mistaken for it.
    static std::string read(const char* name) { return Files::readPath(config(name)).value_or("none"); }
};

TEST_F(DownloadTest, AConfigurationIsUnpackedOverTheOldOneAndStaysInItsFolder) {
    EXPECT_TRUE(downloadConfig({zipOf({{"Hero.bin", "old"}, {"Bomb.bin", "kept"}})}));
    // Three entries try to leave the folder: with a leading "..", by way of maps, and by a full
    // path. They are skipped without failing the download.
    EXPECT_TRUE(downloadConfig({zipOf({{"Version.txt", "2.0"},
                                       {"maps/", ""},
                                       {"maps/1.bin", "map"},
                                       {"far/below/2.bin", "parents are made"},
                                       {"Hero.bin", "new"},
                                       {"../outside.txt", "evil"},
                                       {"maps/../../outside.txt", "evil"},
                                       {folder() + "outside.txt", "evil"},
                                       {"empty.bin", ""}})}));
    EXPECT_EQ(read("Version.txt"), "2.0");
    EXPECT_EQ(read("maps/1.bin"), "map");
    EXPECT_EQ(read("far/below/2.bin"), "parents are made");
    EXPECT_EQ(read("Hero.bin"), "new");
    EXPECT_EQ(read("Bomb.bin"), "kept");
    EXPECT_EQ(read("empty.bin"), "");
    EXPECT_EQ(read("_temp.zip"), "none");
    EXPECT_FALSE(Files::exists(folder() + "outside.txt"));
}

TEST_F(DownloadTest, ABrokenConfigurationFailsAndNeverBringsItsVersion) {
    EXPECT_TRUE(downloadConfig({zipOf({{"Version.txt", "1.0"}, {"Hero.bin", "old"}})}));
    const ZipEntries entries = {{"Version.txt", "2.0"}, {"Hero.bin", "new hero"}, {"Last.bin", "last table"}};
    const std::string whole = zipOf(entries);
    std::string damaged = whole;
    // One flipped bit spoils the text but not the structure, so the checksum has to tell. Last.bin
    // comes after Version.txt, so a version written in passing would show.
    damaged[damaged.find("last table")] ^= 1;
    ZipEntries tooLong = entries, blocked = entries;
    tooLong.push_back({std::string(300, 'a') + "/" + std::string(300, 'b'), ""});
    blocked.push_back({"Hero.bin/below.bin", "needs a folder where a file lies"});
    struct {
        const char* what;
        WebReply reply;
    } cases[] = {{"an empty answer", {""}},
                 {"half a zip", {whole.substr(0, whole.size() / 2)}},
                 {"a broken link", {.body = whole, .cutAfter = whole.size() - 1}},
                 {"an error page", {whole, 500}},
                 {"a damaged entry", {damaged}},
                 {"a name that is too long", {zipOf(tooLong)}},
                 {"a folder that cannot be made", {zipOf(blocked)}}};
    for (const auto& row : cases) {
        SCOPED_TRACE(row.what);
        EXPECT_FALSE(downloadConfig(row.reply));
        // Only the version has to stay old; whether Hero.bin was replaced before the failure is
        // left open.
        EXPECT_EQ(read("Version.txt"), "1.0");
        EXPECT_EQ(read("_temp.zip"), "none");
    }
    EXPECT_TRUE(downloadConfig({whole}));
    EXPECT_EQ(read("Version.txt"), "2.0");
}

TEST_F(DownloadTest, AZipThatDeclaresTooMuchOrTooLittleLeavesNothingBehind) {
    const auto declaring = [](std::string_view size) {
        constexpr std::size_t kSizeInRecord = 24;
        std::string zip = zipOf({{"Hero.bin", std::string(500, 'a')}, {"Bomb.bin", std::string(500, 'b')}});
        // The signature marks the records of the central directory, and with two entries the first
        // and the last are all of them. Four bytes replace four, so no offset in the archive
        // moves.
        for (const auto record : {zip.find("PK\1\2"), zip.rfind("PK\1\2")})
            zip.replace(record + kSizeInRecord, 4, size);
        return zip;
    };
    using namespace std::string_view_literals;
    // The lowest byte comes first: 0x14 in the last place makes 0x14000000, or 20 * 16 MB = 320
    // MB. The sv suffix keeps the zero bytes, at which a plain C string would end.
    for (const auto size : {"\0\0\0\x14"sv, "\1\0\0\0"sv}) {  // each of the two files: 320 MB, then 1 byte
        EXPECT_FALSE(downloadConfig({declaring(size)}));
        EXPECT_TRUE(std::filesystem::is_empty(config("")));
    }
}

TEST_F(DownloadTest, OtherFilesAreKeptAsTheyCame) {
    EXPECT_TRUE(download({"picture"}, "a.png"));
    EXPECT_EQ(read("a.png"), "picture");
    EXPECT_FALSE(download({"nothing", 404}, "a.png"));
    EXPECT_EQ(read("a.png"), "picture");
    // Missing folders are not made here, unlike those in a configuration.
    EXPECT_FALSE(download({"picture"}, "missing/a.png"));
}

TEST_F(DownloadTest, AnInterruptedUnpackingIsTakenUpAtTheNextStart) {
    const std::string table = "comment\nmain\tsub\n";
    EXPECT_TRUE(downloadConfig({zipOf({{"Version.txt", table + "2\t0"}})}));
    UpdateConfig::shared().updateConfigPath();
    // Stands for an archive whose unpacking was cut short; version 2.1 can come from nowhere else.
    Files::write(config("_temp.zip"), zipOf({{"Version.txt", table + "2\t1"}}));
    DownloadHandler::checkUncompressZip();
    EXPECT_EQ(UpdateConfig::shared().version(), (VersionConfig{2, 1}));
    EXPECT_FALSE(Files::exists(config("_temp.zip")));
}

}  // namespace
}  // namespace game
