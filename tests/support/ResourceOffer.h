#pragma once

#include <fmt/core.h>

#include <algorithm>
#include <string>
#include <vector>

#include "core/Folders.h"
#include "core/ServerSwitches.h"
#include "engine/system/Base64.h"
#include "sandbox/server/WebServer.h"
#include "session/updates/ResourceUpdateInfo.h"
#include "tests/support/Zip.h"

namespace game {

struct OfferedFile {
    int priority;
    std::string path, name, body;
    int version = 1;
};

// A web server with resources that are newer than the package's.
class ResourceOffer {
  public:
    // Sets the server switches that make the game download resources from here.
    void switchOn() {
        const std::string config = getResourcesPath() + std::string(kResourceTree) + "Config/";
        Files::makeFolders(config);
        Files::write(config + "GameConfig.bin",
                     encodeBase64(fmt::format("switches\nkey\tvalue\nneedDownloadResoure\t1\n"
                                              "RES_ITEM_URL_HEAD\t{}",
                                              web.url("/"))));
        ServerSwitches::load();
    }

    // Each offer is newer than the one before.
    void offer(const std::vector<OfferedFile>& files) {
        ++mVersion;
        std::string list = "resources\nid\tname\tpath\tversion\tlastModified\tnoCache\tpriority\tsize";
        for (const auto& file : files) {
            list += fmt::format("\n7\t{}\t{}\t{}\t0\t0\t{}\t{}", file.name, file.path, file.version, file.priority,
                                file.body.size());
            web.serve(address(file), {file.body});
        }
        web.serve("/resource_list.zip", {zipOf({{"resource_list.txt", list}})});
        web.serve("/resource_list_version.dat", {ResourceUpdateInfo{mVersion, 0, {mVersion, mVersion}}.toFile()});
    }
    void withdraw(const OfferedFile& file) { web.serve(address(file), {"", 404}); }

    // The names of the resources that the game has asked for since the last call, in their order.
    std::vector<std::string> takeAsked() {
        std::vector<std::string> names;
        const auto requests = web.received();
        for (; mSeen < requests.size(); ++mSeen) {
            const std::string address = requests[mSeen].head.substr(0, requests[mSeen].head.find(" HTTP"));
            if (address.starts_with("GET /resource/")) names.push_back(address.substr(address.rfind('/') + 1));
        }
        return names;
    }

    WebServer web;

  private:
    static std::string address(const OfferedFile& file) {
        const bool isWhole = file.path.ends_with('/');
        return fmt::format("/resource/{}/{}{}{}", file.priority, file.path, isWhole ? "" : "/", file.name);
    }

    int mVersion = 0;
    std::size_t mSeen = 0;
};

}  // namespace game
