#pragma once

#include <optional>
#include <string>
#include <vector>

namespace game {

// The versions of the resources: two numbers for their list, and one for the files of each priority.
struct ResourceUpdateInfo {
    int versionA = 0, versionB = 0;
    std::vector<int> priorities;  // the version of priority 1 first

    // None when the file ends before its list of priorities.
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
