/*
 * Stores the body of a web answer as a file and, when its name ends with ".zip", unpacks it into
 * the same folder. A handler carries folder, name and callback from the request to the answer,
 * where store() does the work and its result goes to the callback. checkUncompressZip() is a
 * second way into the same unpacking, for a configuration zip that still lies on the disk.
 */
#include "core/downloads/DownloadHandler.h"

#include <utility>

#include "core/Folders.h"
#include "core/Log.h"
#include "core/downloads/UpdateConfig.h"
#include "engine/system/ZipReader.h"

namespace game {

namespace {

constexpr const char* kConfigZip = "_temp.zip";
constexpr std::size_t kLongestName = 512;

bool unpackEntry(ZipReader& zip, const ZipReader::Entry& entry, const std::string& folder) {
    if (!Files::staysInside(entry.name)) {
        gameLog.error("skipped {}: it would leave {}", entry.name, folder);
        // True lets the loop in uncompress() go on; false would end it before the version is
        // unpacked.
        return true;
    }
    if (entry.name.size() > kLongestName) {
        gameLog.error("can not read file info: the name is too long");
        return false;
    }
    const std::string path = folder + entry.name;
    // For the folder "/w/", the entry "a/b.txt" has the parent "/w/a". A folder entry "a/b/" has
    // the parent "/w/a/b", which is the folder itself, so nothing is left to extract for it.
    const std::string parent = path.substr(0, path.rfind('/'));
    if (!Files::makeFolders(parent)) {
        gameLog.error("can not create directory {}", parent);
        return false;
    }
    if (entry.isFolder() || zip.extract(entry, path)) return true;
    gameLog.error("{}", zip.error());
    return false;
}

// Entries that would leave the folder are skipped; any other trouble ends it with false.
bool uncompress(const std::string& path, const std::string& folder) {
    gameLog.debug("uncompress: {}", path);
    ZipReader zip(path);
    if (!zip.error().empty()) {
        gameLog.error("can not open downloaded zip file {}: {}", path, zip.error());
        return false;
    }
    gameLog.debug("start uncompressing...");
    // The version comes last: with it, the other files count as a whole new configuration.
    const ZipReader::Entry* version = nullptr;
    for (const auto& entry : zip.entries()) {
        if (entry.name == "Version.txt") {
            version = &entry;
        } else if (!unpackEntry(zip, entry, folder)) {
            return false;
        }
    }
    // Reached only when no other entry has failed. A zip without a version still counts as
    // unpacked.
    if (version && !unpackEntry(zip, *version, folder)) return false;
    gameLog.debug("end uncompressing");
    return true;
}

// A zip that can not be deleted is only logged; the result of the unpacking stands.
void removeZip(const std::string& path) {
    const bool removed = Files::remove(path);
    gameLog.debug("{}",
                  removed ? "***********remove downloaded zip file" : "*********can not remove downloaded zip file");
}

}  // namespace

DownloadHandler::DownloadHandler(std::string folder, std::string name, Finished finished)
    : mFolder(std::move(folder)), mName(std::move(name)), mFinished(std::move(finished)) {}

void DownloadHandler::downloadConfig(const std::string& url, Finished finished) {
    // The zip gets the name that checkUncompressZip() looks for, in the same folder.
    downloadFromHttp(url, getConfigPathRom(), kConfigZip, std::move(finished));
}

void DownloadHandler::downloadFromHttp(const std::string& url, std::string folder, std::string name,
                                       Finished finished) {
    gameLog.debug("**************downloadFromHttp---url:{}", url);
    const auto handler = make<DownloadHandler>(std::move(folder), std::move(name), std::move(finished));
    Http::shared().get(url, slot<&DownloadHandler::onHttpRequestCompleted>(handler.get()));
}

void DownloadHandler::onHttpRequestCompleted(const HttpAnswer& answer) {
    mFinished(store(answer));
}

bool DownloadHandler::store(const HttpAnswer& answer) const {
    if (!answer.success) {
        gameLog.error("Download request failed.usr:{} Error: {}", answer.url, answer.error);
        return false;
    }
    const std::string path = mFolder + mName;
    // Not an end yet: whether the file can be written decides.
    if (!Files::makeFolders(mFolder)) gameLog.error("Fail to create directory: {}", mFolder);
    if (!Files::write(path, answer.body)) {
        gameLog.error("Error: fail to open file [{}].", path);
        return false;
    }
    gameLog.debug(">>>>>>download {}: {} bytes", path, answer.body.size());
    if (!mName.ends_with(".zip")) return true;
    const bool unpacked = uncompress(path, mFolder);
    // Deleted also after a failed unpacking, whereas checkUncompressZip() keeps such a zip.
    removeZip(path);
    return unpacked;
}

void DownloadHandler::checkUncompressZip() {
    const std::string path = getConfigPathRom() + kConfigZip;
    if (!UpdateConfig::shared().isDownloaded() || !Files::exists(path)) return;
    if (!uncompress(path, getConfigPathRom())) return;
    removeZip(path);
    // Comes after the unpacking, because it reads the Version.txt that has just been written.
    UpdateConfig::shared().updateConfigPath();
}

}  // namespace game
