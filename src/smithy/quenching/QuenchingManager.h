#pragma once

#include <vector>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "items/model/PackageProp.h"

namespace game {

// A stage of quenching, and the item that a piece of equipment becomes there. A larger sid is a later stage.
struct QuenchingConfig {
    int sid = -1, propId = -1;

    // The item's icon; empty when there is no such item.
    std::string getIcon() const;
};

// Some pieces of a stack in the bag. The slot stays as the player saw it, to be compared with the bag before a request.
struct QuenchingCellDataStruct {
    Ref<PackageProp> stack;
    int index = 0;  // its place among all materials
    int count = 0;
};
using QuenchingEntries = std::vector<QuenchingCellDataStruct>;

// Quenching uses up other items to improve a piece of equipment. The server does it; this tells the views the result.
class QuenchingManager : public Keeper<QuenchingManager> {
  public:
    // Posted with the slot of the quenched item.
    static constexpr const char* kQuenched = "quenching_noti_fresh";

    QuenchingManager();

    const std::vector<QuenchingConfig>& stages() const { return mStages; }
    // The items that may be used up: first those of the item pack, then those of the equipment pack.
    static Slots filterQuenchingItems();
    // The price in gold.
    static int costOf(const QuenchingEntries& materials);

    // False, and nothing is sent, while an earlier request is pending.
    bool sendQuench(PackType pack, int position, const QuenchingEntries& materials);
    bool isQuenching() const { return mRequest->isAwaited(); }
    void parseQuenchingResult(PackageUnit& in);

  private:
    void tellViews();

    const Ref<PendingRequest> mRequest = make<PendingRequest>(8561);
    std::vector<QuenchingConfig> mStages;
    PackType mResultPack = PackType::items;
    int mResultPosition = -1;
};

}  // namespace game
