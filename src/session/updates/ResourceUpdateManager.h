#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/Keeper.h"
#include "engine/base/Callback.h"
#include "engine/system/Store.h"
#include "session/updates/ResourceItem.h"
#include "session/updates/ResourceUpdateInfo.h"

namespace game {

// Fetches the game's files that are newer than those of the app's package, one by one. What has been fetched is
// recorded, so that a run goes on where the last one stopped. Files of priority 1 are fetched before the login, those
// of priority 2 when a player first needs them.
class ResourceUpdateManager : public Keeper<ResourceUpdateManager> {
  public:
    static constexpr bool kOutlivesLogin = true;

    static constexpr int kAtStartUp = 1, kOnDemand = 2;

    enum class Event { itemCompleted, priorityCompleted, priorityFailed };
    // In bytes. Files that were there before the run count, too.
    struct Progress {
        std::int64_t present = 0, total = 0;
    };

    ResourceUpdateManager();

    // Asks the server which files there are. `finished` gets whether that is known now.
    void checkUpdateInfo(Callback<bool> finished);
    // Whether files of this priority are missing or old, as far as the last checkUpdateInfo() knows.
    bool checkUpdatePriority(int priority) const;

    // Fetches the files of this priority. A run that is still under way stops without a report.
    void updateResources(int priority, Callback<Event> report);
    void stop() { ++mRun; }
    const Progress& progress() const { return mProgress; }

  private:
    template <auto Function>
    void downloadInfo(const char* name);
    void onVersionDownloaded(bool success);
    void onListDownloaded(bool success);
    bool readList();
    void saveLocalInfo() const;

    bool isPresent(const ResourceItem& item) const;
    void downloadNextItem();
    void onItemDownloaded(bool success);

    ResourceUpdateInfo mLocal, mRemote;
    std::vector<ResourceItem> mItems;
    Store mRecords;  // of the files that have been fetched
    Callback<bool> mInfoFinished;

    int mRun = 0;
    int mPriority = 0;
    std::vector<ResourceItem> mQueue;  // the files that are still to be fetched, the next one last
    int mFailures = 0;                 // of the current item, in a row
    Progress mProgress;
    Callback<Event> mReport;
};

}  // namespace game
