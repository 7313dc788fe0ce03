/*
 * Exercises what the engine keeps on disk: the search for files by name, whole-file writing,
 * Base64, the text store, saved numbers and protected texts. The tests work on real files in the
 * test folder, often writing through one object and reading through a new one, so that the result
 * must come from the disk. Missing or damaged data is expected to give an empty text, a default
 * number or a fresh store.
 */
#include <fmt/core.h>

#include <thread>

#include "engine/system/Base64.h"
#include "engine/system/Files.h"
#include "engine/system/Protection.h"
#include "engine/system/Store.h"
#include "engine/system/UserDefaults.h"
#include "tests/support/EngineTest.h"

namespace game {
namespace {

using StorageTest = EngineTest;

TEST_F(StorageTest, TheFirstFolderThatHoldsANameCountsAndThePackageComesLast) {
    auto& files = Files::shared();
    EXPECT_TRUE(Files::makeFolders(folder() + "new/UI/"));
    EXPECT_TRUE(Files::makeFolders(folder() + "UI"));
    for (const char* path : {"new/UI/a.png", "UI/a.png", "UI/b.png", "a.png", "b.png", "c.png"}) {
        // Each file holds its own path, so the text that is read tells which of the files was
        // chosen.
        EXPECT_TRUE(Files::write(folder() + path, path));
    }
    // One folder is given by its full path, one relative to the test folder, and one doesn't
    // exist. The test folder itself isn't listed, yet c.png is found there after the others.
    files.setSearchFolders({folder() + "new/UI", "UI", "missing"});
    EXPECT_EQ(files.read("a.png"), "new/UI/a.png");
    EXPECT_EQ(files.read("b.png"), "UI/b.png");
    EXPECT_EQ(files.read("c.png"), "c.png");
    EXPECT_EQ(files.read("UI/b.png"), "UI/b.png");
    // A missing file, a folder, a step upwards, a full path, backslashes and an empty name all
    // find nothing. Some of them, such as the full path of a.png, lead to a file that exists and
    // are refused all the same.
    for (const std::string& name : {std::string("d.png"), std::string("UI"), std::string("../UI/a.png"),
                                    folder() + "a.png", std::string("UI\\..\\..\\a.png"), std::string()}) {
        EXPECT_EQ(files.find(name), "") << name;
    }
}

TEST_F(StorageTest, AFileIsWrittenWholeOrNotAtAll) {
    const std::string path = folder() + "saved.txt";
    EXPECT_TRUE(Files::write(path, "old"));
    {
        // The writer is destroyed after a part was written and nothing more was called, so the old
        // text must stay in place.
        FileWriter file(path);
        EXPECT_TRUE(file.write("half of the n"));
    }
    EXPECT_EQ(Files::readPath(path), "old");
    EXPECT_FALSE(Files::write(folder() + "missing/saved.txt", "text"));
    // Only saved.txt may be in the folder: neither the abandoned writer nor the failed write
    // leaves a temporary file behind.
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder()), {}), 1);
}

TEST_F(StorageTest, Base64IsReadWithLineEndsAndRefusedWithAnythingElse) {
    // The length is given because the text contains a zero byte. FB F0 20 becomes "+/Ag", and the
    // remaining 00 61 becomes "AGE=".
    const std::string bytes("\xFB\xF0 \0a", 5);
    EXPECT_EQ(encodeBase64(bytes), "+/AgAGE=");
    // Line ends and missing padding are accepted, while a letter after the padding or a foreign
    // character refuses the whole text.
    struct {
        std::string_view text;
        std::optional<std::string> bytes;
    } cases[] = {{"+/AgAGE=", bytes}, {"+/Ag\r\nAGE=\r\n", bytes}, {"+/AgAGE", bytes},    {"", ""},
                 {"YQ==", "a"},       {"YW=I", std::nullopt},      {"YWI*", std::nullopt}};
    for (const auto& row : cases) EXPECT_EQ(decodeBase64(row.text), row.bytes) << row.text;
}

TEST_F(StorageTest, AStoreKeepsAnyTextUnderAnyKey) {
    const std::string path = folder() + "texts.db";
    // The quote and the SQL after it would break a statement put together from text. It serves
    // both as key and as value.
    const std::string odd = "'); DROP TABLE texts; --\n\xF0\x9F\x98\x80";
    {
        Store store(path);
        EXPECT_TRUE(store.set("account", "first"));
        EXPECT_TRUE(store.set("account", "second"));
        EXPECT_TRUE(store.set(odd, odd));
        EXPECT_TRUE(store.set("empty", {}));
    }
    const Store store(path);
    EXPECT_EQ(store.get("account"), "second");
    EXPECT_EQ(store.get(odd), odd);
    EXPECT_EQ(store.get("empty"), "");
    EXPECT_EQ(store.get("missing"), "");

    // The folder doesn't exist, so no file can be made: writing reports failure and reading gives
    // an empty text.
    Store closed(folder() + "missing/texts.db");
    EXPECT_FALSE(closed.set("account", "lost"));
    EXPECT_EQ(closed.get("account"), "");
}

TEST_F(StorageTest, ADamagedStoreBeginsAnew) {
    const std::string path = folder() + "texts.db";
    EXPECT_TRUE(Store(path).set("account", "first"));
    const std::string whole = *Files::readPath(path);
    std::string otherTable = whole, noPage = whole;
    // The new column name is as long as the old one, so nothing else in the file moves and only
    // the table's description is wrong.
    otherTable.replace(whole.find("value TEXT"), 5, "other");
    std::fill(noPage.begin() + noPage.size() / 2, noPage.end(), '\xFF');
    for (const std::string& bytes : {std::string("no store"), whole.substr(0, whole.size() / 2), otherTable, noPage}) {
        Files::write(path, bytes);
        // Each temporary store is gone at the end of its statement, so the following read opens
        // the repaired file anew.
        EXPECT_TRUE(Store(path).set("account", "second"));
        EXPECT_EQ(Store(path).get("account"), "second");
    }
}

TEST_F(StorageTest, NothingIsLostWhenSeveralOpenAndWriteAStoreAtOnce) {
    const std::string path = folder() + "texts.db";
    std::atomic<int> failures = 0;
    std::vector<std::thread> writers;
    for (int writer = 0; writer < 4; ++writer) {
        // The number is captured by value because the loop goes on changing it. The rest is
        // captured by reference and outlives the threads, which are joined below.
        writers.emplace_back([&, writer] {
            for (int i = 0; i < 25; ++i) {
                // A new store is opened for each write, so four threads compete in opening as well
                // as in writing, 100 times in all.
                if (!Store(path).set(fmt::format("{} {}", writer, i), "text")) ++failures;
            }
        });
    }
    for (auto& writer : writers) writer.join();
    EXPECT_EQ(failures, 0);
    const Store store(path);
    // Rebuilds the writers' keys from one count: 37 gives "1 12", the thirteenth text of the
    // second writer.
    for (int i = 0; i < 100; ++i) EXPECT_EQ(store.get(fmt::format("{} {}", i / 25, i % 25)), "text") << i;
}

TEST_F(StorageTest, NumbersAreKeptFromTheLastSave) {
    auto& defaults = UserDefaults::shared();
    defaults.setInteger("kind", -1);
    EXPECT_TRUE(defaults.save());
    defaults.setInteger("kind", 10);
    EXPECT_EQ(defaults.getInteger("kind"), 10);
    // The 10 was never saved, so loading drops it and brings back -1.
    defaults.load();
    EXPECT_EQ(defaults.getInteger("kind", 7), -1);
    EXPECT_EQ(defaults.getInteger("other", 7), 7);

    // A text in place of a number, a number beyond 32 bits, a cut object, a bare number and
    // brackets nested deep enough to exhaust a recursive reader's stack: the default must come
    // back each time.
    for (const std::string& text : {std::string(R"({"kind": "text", "other": 3000000000})"),
                                    std::string(R"({"kind": 5)"), std::string("7"), std::string(100'000, '[')}) {
        Files::write(folder() + "UserDefaults.json", text);
        defaults.load();
        EXPECT_EQ(defaults.getInteger("kind", 7), 7) << text.substr(0, 30);
    }
}

TEST_F(StorageTest, AProtectedTextIsReadableWithTheOwnersKeyOnly) {
    const std::string secret = "M\u1EADt kh\u1EA9u";
    std::string stored = protect(secret);
    // Protecting the same text twice gives different results, so equal secrets can't be recognised
    // by comparing them.
    EXPECT_NE(stored, protect(secret));
    EXPECT_EQ(decodeBase64(stored)->find(secret), std::string::npos);
    EXPECT_EQ(unprotect(stored), secret);
    EXPECT_EQ(unprotect(protect("")), "");

    const std::string key = folder() + "protection.key";
    EXPECT_EQ(std::filesystem::status(key).permissions(),
              std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
    // Picks a letter that surely differs from the present one. A single changed character has to
    // make the whole text unreadable.
    stored[20] = stored[20] == 'A' ? 'B' : 'A';
    EXPECT_EQ(unprotect(stored), "");
    EXPECT_EQ(unprotect(secret), "");
    stored = protect(secret);
    // Once the key file is gone, even a text protected a moment ago can't be read, so no
    // remembered key may stand in for it.
    Files::remove(key);
    EXPECT_EQ(unprotect(stored), "");
}

}  // namespace
}  // namespace game
