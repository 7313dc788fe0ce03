#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace game {

// A file of the game that the server offers for download.
struct ResourceItem {
    int id = -1;
    std::string name;
    std::string path;  // ends with "/"
    int version = -1, lastModified = -1;
    bool noCache = false;
    int priority = -1;
    int size = 0;  // in bytes

    std::string getUrl() const;

    // ---- the record that is stored of a fetched file; earlier versions of the game have stored it in the same form
    std::string getKey() const;
    std::string getValue() const;
    // Whether this record shows that the file was fetched in this version or a later one.
    bool isCurrent(std::string_view record) const;
};

// Reads the list of files that the server publishes. Files that would lie outside the folder for updates are left out.
std::vector<ResourceItem> parseResourceList(std::string text);

}  // namespace game
