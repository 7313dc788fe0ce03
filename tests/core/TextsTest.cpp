/*
 * Checks where texts, pictures and configuration come from and which source wins. The first tests
 * write binary text files into the package and look keys up after initTextResource(). The others
 * fill the package folder and the folders for downloads with files of the same name and check
 * which one is found. The searched folders are shared state: a ResPath adds to them and takes its
 * own away again when it ends.
 */
#include "core/Texts.h"

#include <cstring>

#include "core/Folders.h"
#include "core/SearchPaths.h"
#include "core/downloads/UpdateConfig.h"
#include "engine/base/Log.h"
#include "tests/support/EngineTest.h"

namespace game {
namespace {

class TextsTest : public EngineTest {
  protected:
    void write(const std::string& name, std::string_view bytes) {
        const std::string path = folder() + name;
        Files::makeFolders(path.substr(0, path.rfind('/')));
        ASSERT_TRUE(Files::write(path, bytes));
    }
    // Writes the number of strings, then where each string ends, then the strings without gaps;
    // keys and texts take turns. For ab and c that is 2, 2, 3 and then abc, with each number as
    // four bytes in the machine's own order.
    static std::string textFile(std::initializer_list<std::string_view> strings) {
        std::string ends, joined;
        const auto append = [&](std::size_t number) {
            const auto bytes = static_cast<std::uint32_t>(number);
            ends.append(reinterpret_cast<const char*>(&bytes), sizeof bytes);
        };
        append(strings.size());
        for (const auto string : strings) append((joined += string).size());
        return ends + joined;
    }
};

const std::string kPackagedConfig = "generate_data/1280x720/VN/Config/";

TEST_F(TextsTest, KeysAreFoundWhateverFileTheyCameFrom) {
    // TXT_LOGIN_TIPS stands in the chat file too, but the value from the login file is kept, and
    // it survives the release of TXT_CHAT. TXT_NOGROUP is found nowhere, although its file is
    // read.
    write(kPackagedConfig + "TXT_CHAT.VN", textFile({"TXT_CHAT_HELLO", "Xin chào", "TXT_LOGIN_TIPS", "old"}));
    write(kPackagedConfig + "TXT_LOGIN.VN", textFile({"TXT_LOGIN_TIPS", "new", "TXT_NOGROUP", "never kept"}));
    write(kPackagedConfig + "TXT_MAIL.VN", textFile({}));
    Utils::initTextResource();
    EXPECT_EQ(text("TXT_CHAT_HELLO"), "Xin chào");
    EXPECT_EQ(text("TXT_LOGIN_TIPS"), "new");
    EXPECT_EQ(text("TXT_NOGROUP"), "");
    EXPECT_EQ(text("TXT_CHAT_UNKNOWN"), "");
    Utils::releaseResourceText("TXT_CHAT");
    EXPECT_EQ(text("TXT_CHAT_HELLO"), "");
    EXPECT_EQ(text("TXT_LOGIN_TIPS"), "new");
    Utils::clearTextResource();
    EXPECT_EQ(text("TXT_LOGIN_TIPS"), "");
}

TEST_F(TextsTest, ADamagedTextFileHasNoTexts) {
    const std::string whole = textFile({"TXT_CHAT_A", "first", "TXT_CHAT_B", "second"});
    const auto with = [&](std::size_t at, std::uint32_t number) {
        std::string bytes = whole;
        std::memcpy(bytes.data() + at, &number, sizeof number);
        return bytes;
    };
    // In turn: less than one number, a missing last letter, a huge count, an odd count that leaves
    // a key without its text, a count whose fourfold is 0 in 32 bits, a second end of 5 before the
    // first at 10, and a first end far behind the text.
    const std::string cases[] = {whole.substr(0, 3),  whole.substr(0, whole.size() - 1),
                                 with(0, 0xFFFFFFFF), with(0, 3),
                                 with(0, 0x40000000), with(8, 5),
                                 with(4, 1000)};
    for (const auto& bytes : cases) {
        write(kPackagedConfig + "TXT_CHAT.VN", bytes);
        Utils::initTextResource();
        EXPECT_EQ(text("TXT_CHAT_A"), "") << &bytes - cases;
    }
}

TEST(FillTest, PlaceholdersAreFilledOnceAndInTheirOrder) {
    // A filled value is not searched again, so the /d inside /s/d stays. Of two entries for %d the
    // first fills one place and the last fills the rest: 3, 10, 10. What no entry names, such as
    // %n, is left alone.
    struct {
        std::string filled, expected;
    } cases[] = {{fill("/s has /d", {{"/s", "Anna"}, {"/d", 5}}), "Anna has 5"},
                 {fill("/s /s", {{"/s", "/s/d"}, {"/d", 5}}), "/s/d /s/d"},
                 {fill("%d of %d, %d", {{"%d", 3}, {"%d", 10}}), "3 of 10, 10"},
                 {fill("%n%s 100%", {{"/s", "x"}}), "%n%s 100%"},
                 {fill("aaa", {{"a", "aa"}}), "aaaaaa"}};
    for (const auto& row : cases) EXPECT_EQ(row.filled, row.expected);
}

TEST_F(TextsTest, ResourcesComeFromTheFirstPushedFolderAndUpdatesWin) {
    const std::string tree(kResourceTree);
    write(tree + "UI/Common/a.png", "");
    write(tree + "UI/Mail/a.png", "");
    write(tree + "UI/Mail/b.png", "");
    write("Resources/" + tree + "UI/Mail/b.png", "");
    const ResPath common("UI/Common");
    // Taken while common is in force, so the comparison below shows that mail removes its own
    // folders and no others.
    const auto before = Files::shared().searchFolders();
    {
        ResPath mail("UI/Mail");
        mail.pushResourcePath("UI/Menu");
        mail.popResourcePath();
        // a.png lies in both folders, and UI/Common was pushed first. b.png lies in UI/Mail twice,
        // and the copy under Resources/ wins over the package.
        EXPECT_TRUE(Files::shared().find("a.png").ends_with(tree + "UI/Common/a.png"));
        EXPECT_TRUE(Files::shared().find("b.png").ends_with("Resources/" + tree + "UI/Mail/b.png"));
    }
    EXPECT_EQ(Files::shared().searchFolders(), before);
    ResPath nothing;
    nothing.popResourcePath();
    EXPECT_EQ(Files::shared().searchFolders(), before);
}

TEST_F(TextsTest, WhatIsMissingIsAnErrorOnceWithThePlacesThatWereSearched) {
    std::string log;
    setLogSink([&log](LogLevel level, std::string_view tag, std::string_view line) {
        log += logEntry(level, tag, line) + "\n";
    });
    const ResPath images("UI/Mail", "UI/Menu");
    // The second round must add nothing to the log.
    for (int time = 0; time < 2; ++time) {
        Files::shared().require("picture", "lost.png");
        UpdateConfig::shared().read("text file", "LOST.VN");
    }
    // The sink writes to log by reference, so it is removed before log goes out of scope.
    setLogSink({});
    const std::string tree(kResourceTree), package = folder();
    EXPECT_EQ(log, "E engine: no picture lost.png in " + tree + "UI/Mail/, " + tree + "UI/Menu/, " + package +
                       "\nE engine: no text file LOST.VN in " + package + "Resources/" + kPackagedConfig + ", " +
                       package + kPackagedConfig + "\n");
}

TEST_F(TextsTest, TheDownloadedConfigurationIsReadUnlessThePackageIsNewer) {
    // The main number counts before the sub number, and both are compared as numbers: 2.10 is
    // newer than 2.9. With equal versions the download is used.
    struct {
        const char *packaged, *downloaded;
        bool isDownloaded;
        VersionConfig version;
    } cases[] = {{"2\t9", "3\t0", true, {3, 0}},
                 {"2\t5", "2\t5", true, {2, 5}},
                 {"2\t5", "2\t4", false, {2, 5}},
                 {"2\t9", "2\t10", true, {2, 10}},
                 {"3\t0", "2\t9", false, {3, 0}},
                 {"2\t5", nullptr, false, {2, 5}},
                 // A downloaded table without a readable version counts as version 0.0.
                 {"2\t5", "", false, {2, 5}},
                 {"2\t5", "x\t9", false, {2, 5}},
                 {"2\t5", "99999999999", false, {2, 5}}};
    for (const auto& row : cases) {
        const std::string head = "versions\r\nmain\tsub\r\n";
        write(kPackagedConfig + "Version.txt", head + row.packaged);
        // The row before may have left its downloaded version behind.
        Files::remove(folder() + "Config/Version.txt");
        if (row.downloaded) write("Config/Version.txt", head + row.downloaded);
        // Both folders have this file in every row, so its content tells which folder was read.
        write(kPackagedConfig + "where.txt", "package");
        write("Config/where.txt", "download");
        // The choice between the two folders is made here, so the version files have to be in
        // place by now.
        UpdateConfig::shared().updateConfigPath();
        EXPECT_EQ(UpdateConfig::shared().version(), row.version) << row.packaged;
        EXPECT_EQ(UpdateConfig::shared().isDownloaded(), row.isDownloaded);
        EXPECT_EQ(UpdateConfig::shared().read("table", "where.txt"), row.isDownloaded ? "download" : "package");
    }
}

}  // namespace
}  // namespace game
