#include "engine/system/Store.h"

#include <sqlite3.h>

#include "engine/base/Log.h"
#include "engine/system/Files.h"

namespace game {

namespace {

// Milliseconds that a caller waits for another one.
constexpr int kLongestWait = 2000, kPause = 5;

// A power cut may lose the last texts, but never damages the file; in return a write does not wait for the disk.
constexpr const char* kSetUp =
    "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;"
    "CREATE TABLE IF NOT EXISTS texts(key TEXT PRIMARY KEY, value TEXT NOT NULL) WITHOUT ROWID";

// The text has to outlive the statement's next run.
void bindText(sqlite3_stmt* statement, int place, std::string_view text) {
    sqlite3_bind_text64(statement, place, text.data() ? text.data() : "", text.size(), SQLITE_STATIC, SQLITE_UTF8);
}

// The first column of the row that the statement stands on.
std::string textOf(sqlite3_stmt* statement) {
    const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, 0));
    return {text ? text : "", static_cast<std::size_t>(sqlite3_column_bytes(statement, 0))};
}

}  // namespace

void Store::Close::operator()(sqlite3* database) const {
    sqlite3_close(database);
}

void Store::Close::operator()(sqlite3_stmt* statement) const {
    sqlite3_finalize(statement);
}

Store::Store(const std::string& path) {
    int result = open(path);
    // SQLITE_ERROR is what a damaged definition of the table gives.
    if (result == SQLITE_CORRUPT || result == SQLITE_NOTADB || result == SQLITE_ERROR) {
        engineLog.error("the store {} is damaged and begins anew", path);
        mGet.reset();
        mSet.reset();
        mDatabase.reset();
        for (const char* part : {"", "-wal", "-shm"}) Files::remove(path + part);
        result = open(path);
    }
    if (result != SQLITE_OK) engineLog.error("cannot open the store {}: {}", path, sqlite3_errstr(result));
}

int Store::open(const std::string& path) {
    sqlite3* database = nullptr;
    int result = sqlite3_open(path.c_str(), &database);
    mDatabase.reset(database);
    if (result != SQLITE_OK) return result;
    sqlite3_busy_timeout(database, kLongestWait);
    // SQLite does not keep to the wait above while another caller sets the file up or closes it.
    for (int waited = 0; waited < kLongestWait; waited += kPause) {
        result = sqlite3_exec(database, kSetUp, nullptr, nullptr, nullptr);
        if (result != SQLITE_BUSY) break;
        sqlite3_sleep(kPause);
    }
    if (result != SQLITE_OK) return result;
    const Statement check = prepare("PRAGMA quick_check(1)");
    if (sqlite3_step(check.get()) != SQLITE_ROW) return sqlite3_errcode(database);
    if (textOf(check.get()) != "ok") return SQLITE_CORRUPT;
    mGet = prepare("SELECT value FROM texts WHERE key = ?");
    mSet = prepare("INSERT INTO texts VALUES(?, ?) ON CONFLICT(key) DO UPDATE SET value = excluded.value");
    return sqlite3_errcode(database);
}

Store::Statement Store::prepare(const char* command) const {
    sqlite3_stmt* statement = nullptr;
    sqlite3_prepare_v2(mDatabase.get(), command, -1, &statement, nullptr);
    return Statement(statement);
}

std::string Store::get(std::string_view key) const {
    if (!mGet) return {};
    bindText(mGet.get(), 1, key);
    std::string text;
    if (sqlite3_step(mGet.get()) == SQLITE_ROW) text = textOf(mGet.get());
    sqlite3_reset(mGet.get());
    return text;
}

bool Store::set(std::string_view key, std::string_view text) {
    if (!mSet) return false;
    bindText(mSet.get(), 1, key);
    bindText(mSet.get(), 2, text);
    sqlite3_step(mSet.get());
    const bool stored = sqlite3_reset(mSet.get()) == SQLITE_OK;
    if (!stored) engineLog.error("cannot store {}: {}", key, sqlite3_errmsg(mDatabase.get()));
    return stored;
}

}  // namespace game
