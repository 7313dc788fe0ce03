/*
 * Finds out which files are newer on the server, and fetches those of one priority.
 * checkUpdateInfo() compares the server's versions with the local ones and loads the list, from
 * the folder if it is still current. updateResources() then queues the files without a current
 * record and takes them one at a time. mRun numbers the runs, so a callback can tell whether its
 * run is still the present one. Without a successful check first, the list and the server's
 * versions may be empty or old.
 */
#include "session/updates/ResourceUpdateManager.h"

#include <algorithm>
#include <utility>

#include "core/Folders.h"
#include "core/Log.h"
#include "core/ServerSwitches.h"
#include "core/downloads/DownloadHandler.h"
#include "engine/system/FoundFiles.h"
#include "engine/system/Http.h"
#include "engine/system/Store.h"

namespace game {

namespace {

// The server's versions, fetched anew by each check. The file below holds the versions that this
// device has reached.
constexpr const char* kVersionFile = "resource_list_version.dat";
constexpr const char* kLocalVersionFile = "resource_list_version_bk.dat";
constexpr const char* kListZip = "resource_list.zip";
constexpr const char* kListFile = "resource_list.txt";
constexpr int kMostRetries = 10, kReadTimeout = 120;

std::optional<std::string> readResource(const char* name) {
    return Files::readPath(getResourcesPath() + name);
}

Store openRecords() {
    Files::makeFolders(getDataBasePath());
    return Store(getDataBasePath() + "ResourceUpdate.db");
}

}  // namespace

ResourceUpdateManager::ResourceUpdateManager() : mRecords(openRecords()) {
    Http::shared().setTimeoutForRead(kReadTimeout);
}

// Local versions that cannot be read count as 0, so whatever the server numbers above 0 is newer.
// A second call replaces the callback of the first.
void ResourceUpdateManager::checkUpdateInfo(Callback<bool> finished) {
    mInfoFinished = std::move(finished);
    mLocal = ResourceUpdateInfo::parse(readResource(kLocalVersionFile).value_or("")).value_or(ResourceUpdateInfo());
    downloadInfo<&ResourceUpdateManager::onVersionDownloaded>(kVersionFile);
}

template <auto Function>
void ResourceUpdateManager::downloadInfo(const char* name) {
    DownloadHandler::downloadFromHttp(ServerSwitches::getValueByKey("RES_ITEM_URL_HEAD") + name, getResourcesPath(),
                                      name, slot<Function>(this));
}

void ResourceUpdateManager::onVersionDownloaded(bool success) {
    const auto remote = success ? ResourceUpdateInfo::parse(readResource(kVersionFile).value_or("")) : std::nullopt;
    if (!remote) return mInfoFinished(false);
    mRemote = *remote;
    // Priorities that are new on the server start at 0 here and so count as old.
    mLocal.priorities.resize(mRemote.priorities.size());
    // readList() also fills mItems. If the list is current but its file cannot be read, it is
    // downloaded again.
    if (!mRemote.isNeedUpdateVersion(mLocal) && readList()) return mInfoFinished(true);
    downloadInfo<&ResourceUpdateManager::onListDownloaded>(kListZip);
}

void ResourceUpdateManager::onListDownloaded(bool success) {
    if (!success || !readList()) return mInfoFinished(false);
    // Only the versions of the list move on. Those of the priorities wait until their files have
    // been fetched.
    mLocal.versionA = mRemote.versionA;
    mLocal.versionB = mRemote.versionB;
    saveLocalInfo();
    mInfoFinished(true);
}

// Without the file, mItems keeps what it had.
bool ResourceUpdateManager::readList() {
    auto list = readResource(kListFile);
    if (list) mItems = parseResourceList(std::move(*list));
    return list.has_value();
}

void ResourceUpdateManager::saveLocalInfo() const {
    const std::string path = getResourcesPath() + kLocalVersionFile;
    // A failed write is only logged. The next launch then sees the old versions and compares
    // again, while the records still spare the files that are there.
    if (!Files::write(path, mLocal.toFile())) gameLog.error("Can't open file: {}", path);
}

// Both must hold: the server's version of the priority is higher, and a file of it lacks a current
// record. With versions 5 and 4 but all files recorded, nothing is due. New items in the list do
// not count until the version of their priority rises.
bool ResourceUpdateManager::checkUpdatePriority(int priority) const {
    if (mRemote.versionOf(priority) <= mLocal.versionOf(priority)) return false;
    return std::ranges::any_of(mItems,
                               [&](const ResourceItem& item) { return item.priority == priority && !isPresent(item); });
}

bool ResourceUpdateManager::isPresent(const ResourceItem& item) const {
    return item.isCurrent(mRecords.get(item.getKey()));
}

void ResourceUpdateManager::updateResources(int priority, Callback<Event> report) {
    ++mRun;
    mPriority = priority;
    mReport = std::move(report);
    mQueue.clear();
    mFailures = 0;
    mProgress = {};
    // Of three files of 100 bytes with one recorded, present starts at 100 of 300 and two are
    // queued.
    for (const auto& item : mItems) {
        if (item.priority != priority) continue;
        mProgress.total += item.size;
        if (isPresent(item)) {
            mProgress.present += item.size;
        } else {
            mQueue.push_back(item);
        }
    }
    downloadNextItem();
}

void ResourceUpdateManager::downloadNextItem() {
    if (mQueue.empty()) {
        // Raised only when the queue is empty. After an interrupted run the priority thus still
        // counts as old, and the next run takes up the rest.
        mLocal.setVersionOf(mPriority, mRemote.versionOf(mPriority));
        saveLocalInfo();
        return mReport(Event::priorityCompleted);
    }
    const ResourceItem& item = mQueue.back();
    DownloadHandler::downloadFromHttp(
        item.getUrl(), getResourcesPath() + item.path, item.name, slot(this, [this, run = mRun](bool success) {
            // Done for an old run too, since its file may have reached the folder all the same.
            forgetFoundFiles();
            // An old run must not touch the queue, which may by now belong to a new one. Its file
            // stays unrecorded and is fetched again.
            if (run == mRun) return onItemDownloaded(success);
            gameLog.debug("Download {} when the state is not in updating.", success ? "finished" : "failed");
        }));
}

void ResourceUpdateManager::onItemDownloaded(bool success) {
    const ResourceItem& item = mQueue.back();
    if (!success) {
        // The item stays last in the queue and is tried again: ten retries after the first
        // attempt, so the eleventh failure in a row ends the run.
        if (++mFailures <= kMostRetries) return downloadNextItem();
        gameLog.error("Download {} failed.", item.name);
        return mReport(Event::priorityFailed);
    }
    if (!mRecords.set(item.getKey(), item.getValue())) gameLog.error("{} could not be recorded", item.name);
    mFailures = 0;
    mProgress.present += item.size;
    // `item` refers into the queue and must not be used after this.
    mQueue.pop_back();
    // The report may stop this run or start another, and mRun then differs. Going on regardless
    // would fetch for a run that has ended.
    const int run = mRun;
    mReport(Event::itemCompleted);
    if (run == mRun) downloadNextItem();
}

}  // namespace game
