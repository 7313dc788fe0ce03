#pragma once

#include <string>
#include <string_view>

#include "engine/system/Http.h"

namespace game {

// Fetches a file from the web into a writable folder; a zip is unpacked there and deleted. `finished` is told whether
// everything lies in its place. It is never called before the function returns.
class DownloadHandler : public Object {
  public:
    using Finished = Callback<bool>;

    // The game's configuration, see UpdateConfig.
    static void downloadConfig(const std::string& url, Finished finished);
    // The folder ends with "/".
    static void downloadFromHttp(const std::string& url, std::string folder, std::string name, Finished finished);

    // Unpacks a configuration that was fetched before the program ended.
    static void checkUncompressZip();

    DownloadHandler(std::string folder, std::string name, Finished finished);

  private:
    void onHttpRequestCompleted(const HttpAnswer& answer);
    bool store(const HttpAnswer& answer) const;

    std::string mFolder, mName;
    Finished mFinished;
};

}  // namespace game
