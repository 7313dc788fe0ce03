/*
 * Remembers the full paths that Files::require has found, in one map of names for each list of
 * search folders, so that going back to an earlier list finds its paths again. Another package
 * root drops them all.
 */
#include "engine/system/FoundFiles.h"

#include <map>
#include <vector>

#include "engine/base/NeverDestroyed.h"
#include "engine/system/Files.h"

namespace game {

namespace {

using PathsByName = std::map<std::string, std::string, std::less<>>;

struct FoundFiles {
    std::string packageRoot;
    std::map<std::vector<std::string>, PathsByName> bySearchFolders;
};

FoundFiles& foundFiles() {
    static NeverDestroyed<FoundFiles> found;
    return *found;
}

}  // namespace

std::string requireRemembered(std::string_view kind, std::string_view name) {
    const Files& files = Files::shared();
    if (foundFiles().packageRoot != files.packageRoot()) foundFiles() = {files.packageRoot()};
    PathsByName& paths = foundFiles().bySearchFolders[files.searchFolders()];
    // A remembered file may have been removed since; then it is searched for anew. A miss is not
    // remembered, so it is reported again at the next request.
    if (const auto known = paths.find(name); known != paths.end() && Files::exists(known->second)) return known->second;
    std::string path = files.require(kind, name);
    if (!path.empty()) paths.insert_or_assign(std::string(name), path);
    return path;
}

void forgetFoundFiles() {
    foundFiles().bySearchFolders.clear();
}

}  // namespace game
