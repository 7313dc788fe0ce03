#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace game {

// A file of the game that the server offers.
struct ResourceItem {
    int id = -1;
    std::string name;
    std::string path;  // ends with "/"
    int version = -1, lastModified = -1;
    bool noCache = false;
    int priority = -1;
    int size = 0;  // in bytes

    std::string getUrl() const;

    // ---- the record of a file that has been fetched, in the form that earlier versions of the game have stored
    std::string getKey() const;
    std::string getValue() const;
    // Whether the record is of this file's version or a later one.
    bool isCurrent(std::string_view record) const;
};

// The list that the server publishes. Files that would lie outside the folder for updates are left out.
std::vector<ResourceItem> parseResourceList(std::string text);

}  // namespace game
