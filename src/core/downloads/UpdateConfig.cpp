#include "core/downloads/UpdateConfig.h"

#include "core/Folders.h"
#include "core/Log.h"
#include "core/Table.h"

namespace game {

namespace {

constexpr const char* kVersionTable = "Version.txt";

std::optional<std::string> readPackagedConfig(std::string_view name) {
    const std::string below = std::string(kResourceTree) + "Config/" += name;
    if (auto updated = Files::readPath(getResourcesPath() + below)) return updated;
    return Files::readPath(Files::shared().packageRoot() + below);
}

const Column<VersionConfig> kVersionColumns[] = {{"main", &VersionConfig::main}, {"sub", &VersionConfig::sub}};

VersionConfig versionIn(std::optional<std::string> file) {
    if (!file) return {};
    const auto rows = loadRows(TableText::parse(std::move(*file), kVersionTable), kVersionColumns);
    return rows.empty() ? VersionConfig() : rows.front();
}

}  // namespace

void UpdateConfig::updateConfigPath() {
    const auto downloaded = Files::readPath(getConfigPathRom() + kVersionTable);
    const VersionConfig packaged = versionIn(readPackagedConfig(kVersionTable));
    mVersion = versionIn(downloaded);
    mDownloaded = downloaded && mVersion >= packaged;
    if (!mDownloaded) mVersion = packaged;
}

std::optional<std::string> UpdateConfig::read(std::string_view name) const {
    gameLog.debug("Read config({}) : {}", mDownloaded ? "rom" : "apk", name);
    return mDownloaded ? Files::readPath(getConfigPathRom().append(name)) : readPackagedConfig(name);
}

}  // namespace game
