#pragma once

#include <vector>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "items/model/PackageProp.h"

namespace game {

// A stage of the chain, and the item that stands for it. A larger sid is a later stage.
struct QuenchingConfig {
    int sid = -1, propId = -1;

    // Empty when there is no such item.
    std::string getIcon() const;
};

// So many pieces of a held stack. The slot stays as the player saw it, to be held against the bag before a request.
struct QuenchingCellDataStruct {
    Ref<PackageProp> stack;
    int index = 0;  // among all materials
    int count = 0;
};
using QuenchingEntries = std::vector<QuenchingCellDataStruct>;

// Quenching feeds a piece of equipment with other items. The server does it; this tells the views of the outcome.
class QuenchingManager : public Keeper<QuenchingManager> {
  public:
    // Carries the slot of the quenched item.
    static constexpr const char* kQuenched = "quenching_noti_fresh";

    QuenchingManager();

    const std::vector<QuenchingConfig>& stages() const { return mStages; }
    // What may be used up: of the item pack, then of the equipment pack.
    static Slots filterQuenchingItems();
    // In gold.
    static int costOf(const QuenchingEntries& materials);

    // False while an earlier one is pending.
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
