/*
 * Feeds whole, cut and damaged input to the readers of the version file, the file list and the
 * records of single files. Bad input must give a shorter or empty result, or a file that does not
 * count as current. A list must also not name a place outside the folder.
 */
#include <gtest/gtest.h>

#include "session/updates/ResourceItem.h"
#include "session/updates/ResourceUpdateInfo.h"

namespace game {
namespace {

TEST(UpdateFilesTest, AVersionFileThatIsCutKeepsWhatItHolds) {
    const std::string whole = ResourceUpdateInfo{.versionA = 1, .versionB = 2, .priorities = {30, 40}}.toFile();
    // The file holds four-byte numbers, high byte first: two versions, the count at byte 8 and the
    // priorities, 20 bytes in all here.
    const auto withCount = [&](std::string_view count) { return std::string(whole).replace(8, 4, count); };
    // Cut to 19 bytes, 40 is incomplete and 30 remains; cut to 11, the count itself is broken and
    // nothing can be read. A count beyond the data stops where the data ends, and -1 gives no
    // priorities.
    struct {
        std::string file;
        bool isReadable;
        std::vector<int> priorities;
    } cases[] = {{whole, true, {30, 40}},
                 {whole.substr(0, 19), true, {30}},
                 {whole.substr(0, 11), false, {}},
                 {"", false, {}},
                 {withCount("\x7F\xFF\xFF\xFF"), true, {30, 40}},
                 {withCount("\xFF\xFF\xFF\xFF"), true, {}}};
    for (const auto& row : cases) {
        const auto info = ResourceUpdateInfo::parse(row.file);
        ASSERT_EQ(info.has_value(), row.isReadable) << row.file.size();
        EXPECT_EQ(info.value_or(ResourceUpdateInfo()).priorities, row.priorities) << row.file.size();
    }
}

TEST(UpdateFilesTest, AListNamesOnlyFilesInsideTheFolderForUpdates) {
    struct {
        const char *row, *file;  // null when it is left out
    } cases[] = {{"1\ta.png\tUI/Mail\t2", "UI/Mail/a.png"},
                 {"1\ta.png\tUI/", "UI/a.png"},
                 {"1\t../a.png\tUI", nullptr},
                 {"1\ta.png\t../UI", nullptr},
                 {"1\ta.png\t/etc", nullptr},
                 {"1\ta.png\tC:\\", nullptr},
                 {"nonsense", nullptr}};
    for (const auto& row : cases) {
        // Two heading lines come before the row. The path gets a slash at its end if it has none,
        // and the version may be left out.
        const auto items = parseResourceList(std::string("list\nid\tname\tpath\tversion\n") + row.row);
        ASSERT_EQ(items.size(), row.file ? 1u : 0u) << row.row;
        for (const auto& item : items) EXPECT_EQ(item.path + item.name, row.file);
    }
    EXPECT_TRUE(parseResourceList("").empty());
}

TEST(UpdateFilesTest, ARecordThatIsNoRecordCountsAsNone) {
    const ResourceItem item{.id = 1, .name = "a.png", .path = "UI/", .version = 3};
    EXPECT_TRUE(item.isCurrent(item.getValue()));
    // The item has version 3, while the second record says 2 and the third stops after the
    // version.
    for (const char* record : {"", "1:a.png:UI/:2:0:0:1", "1:a.png:UI/:3", "1:a.png:UI/:9:0:0:1:7", ":::x:::"}) {
        EXPECT_FALSE(item.isCurrent(record)) << record;
    }
}

}  // namespace
}  // namespace game
