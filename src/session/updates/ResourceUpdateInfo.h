#pragma once

#include <optional>
#include <string>
#include <vector>

namespace game {

// How new the resources are: their list as a whole, and the files of each priority.
struct ResourceUpdateInfo {
    int versionA = 0, versionB = 0;
    std::vector<int> priorities;  // the version of priority 1 first

    // None for a file that ends too early.
    static std::optional<ResourceUpdateInfo> parse(std::string file);
    std::string toFile() const;

    bool isNeedUpdateVersion(const ResourceUpdateInfo& local) const {
        return local.versionA < versionA || local.versionB < versionB;
    }
    // 0 for a priority that does not exist.
    int versionOf(int priority) const;
    void setVersionOf(int priority, int version);
};

}  // namespace game
