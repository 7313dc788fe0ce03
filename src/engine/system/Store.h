#pragma once

#include <memory>
#include <string>
#include <string_view>

struct sqlite3;
struct sqlite3_stmt;

namespace game {

// Texts by key in a file. Several callers may have the same file open; when two write at once, one waits for the other.
class Store {
  public:
    // Makes the file when it is missing, but not its folder. A damaged file is replaced by an empty one. When the file
    // cannot be opened, the store is empty and stores nothing.
    explicit Store(const std::string& path);

    // An empty text for a key that was never set.
    std::string get(std::string_view key) const;
    // False when the text could not be stored.
    bool set(std::string_view key, std::string_view text);

  private:
    struct Close {
        void operator()(sqlite3* database) const;
        void operator()(sqlite3_stmt* statement) const;
    };
    using Statement = std::unique_ptr<sqlite3_stmt, Close>;

    // Returns SQLite's result code.
    int open(const std::string& path);
    Statement prepare(const char* command) const;

    std::unique_ptr<sqlite3, Close> mDatabase;
    Statement mGet, mSet;
};

}  // namespace game
