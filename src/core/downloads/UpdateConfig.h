#pragma once

#include <compare>
#include <optional>
#include <string>
#include <string_view>

#include "core/Keeper.h"

namespace game {

struct VersionConfig {
    int main = 0, sub = 0;

    auto operator<=>(const VersionConfig&) const = default;
};

// The configuration (data tables and texts) that the game reads: the downloaded one, unless the package has a newer
// one.
class UpdateConfig : public Keeper<UpdateConfig> {
  public:
    static constexpr bool kOutlivesLogin = true;

    UpdateConfig() { updateConfigPath(); }

    // Chooses the newer configuration again and reads its version. To be called after a download.
    void updateConfigPath();
    bool isDownloaded() const { return mDownloaded; }
    const VersionConfig& version() const { return mVersion; }

    // A file of the configuration in use. A missing file is reported, as the kind that is named, such as "table".
    std::optional<std::string> read(std::string_view kind, std::string_view name) const;

  private:
    bool mDownloaded = false;
    VersionConfig mVersion;
};

}  // namespace game
