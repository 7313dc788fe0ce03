/*
 * Decides by version whether the downloaded configuration or the packaged one is in use, and reads
 * files from that one. updateConfigPath() makes the choice and keeps it in mDownloaded, which
 * read() follows until the next call.
 */
#include "core/downloads/UpdateConfig.h"

#include "core/Folders.h"
#include "core/Log.h"
#include "core/Table.h"
#include "engine/base/Missing.h"

namespace game {

namespace {

constexpr const char* kVersionTable = "Version.txt";

// What a resource update brought comes first.
std::vector<std::string> packagedFolders() {
    const std::string below = std::string(kResourceTree) + "Config/";
    return {getResourcesPath() + below, Files::shared().packageRoot() + below};
}

// The order of the folders is their rank: the first one that has the file wins.
std::optional<std::string> readFirst(const std::vector<std::string>& folders, std::string_view name) {
    for (const auto& folder : folders) {
        if (auto file = Files::readPath(std::string(folder) += name)) return file;
    }
    return std::nullopt;
}

const Column<VersionConfig> kVersionColumns[] = {{"main", &VersionConfig::main}, {"sub", &VersionConfig::sub}};

VersionConfig versionIn(std::optional<std::string> file) {
    // Without a file or a row the version is 0.0.
    if (!file) return {};
    const auto rows = loadRows(TableText::parse(std::move(*file), kVersionTable), kVersionColumns);
    return rows.empty() ? VersionConfig() : rows.front();
}

}  // namespace

void UpdateConfig::updateConfigPath() {
    const auto downloaded = Files::readPath(getConfigPathRom() + kVersionTable);
    const VersionConfig packaged = versionIn(readFirst(packagedFolders(), kVersionTable));
    mVersion = versionIn(downloaded);
    // `main` counts before `sub`, so 2.0 beats 1.9, and a tie goes to the download. The file
    // itself has to exist, or 0.0 against 0.0 would count as downloaded.
    mDownloaded = downloaded && mVersion >= packaged;
    if (!mDownloaded) mVersion = packaged;
}

std::optional<std::string> UpdateConfig::read(std::string_view kind, std::string_view name) const {
    // The two are not mixed: a file that the download lacks is not looked for in the package.
    const auto folders = mDownloaded ? std::vector{getConfigPathRom()} : packagedFolders();
    auto file = readFirst(folders, name);
    if (file) {
        gameLog.debug("Read config({}) : {}", mDownloaded ? "rom" : "apk", name);
    } else {
        reportMissing(kind, name, folders);
    }
    return file;
}

}  // namespace game
