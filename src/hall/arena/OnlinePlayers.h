#pragma once

#include <optional>
#include <vector>

#include "actors/Hero.h"
#include "core/network/PendingRequest.h"
#include "engine/input/TableView.h"
#include "engine/scene/NineSlice.h"

namespace game {

class PackageUnit;

// The arena's list of who is online, below the own player. It asks for more when it is pulled past its end.
class OnlinePlayers : public TableView {
  public:
    static constexpr int kPlayerList = 105;

    OnlinePlayers();

    // The answer kPlayerList, which goes to readPage(), begins the list anew when it starts at 0.
    static void requestPlayerList(int first = 0);
    void readPage(PackageUnit& in);

    // The guide's friend stands in the second row while the guide teaches how to add one.
    void showGuideRow(bool shown);

  private:
    void showPlayers();
    int firstListedRow() const { return mHasGuideRow ? 2 : 1; }
    std::optional<Hero> playerInRow(int row) const;
    void fill(TableCell& cell) override;
    void chooseRow(TableCell& cell);
    void askForMoreWhenPulled();
    void onPageEnded(Object* request);
    void allowMore();

    std::optional<std::vector<Hero>> mPlayers;  // none before the first page
    bool mIsComplete = false, mMayAskForMore = false, mHasGuideRow = false;
    Ref<NineSlice> mHighlight;
    Ref<PendingRequest> mPage;  // a new one for each
};

}  // namespace game
