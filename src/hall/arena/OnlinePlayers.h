#pragma once

#include <optional>
#include <vector>

#include "actors/Hero.h"
#include "core/network/PendingRequest.h"
#include "engine/input/TableView.h"
#include "engine/scene/NineSlice.h"

namespace game {

class PackageUnit;

// The arena's list of the players who are online, with the own player in the first row. It asks the server for more
// players when it is pulled past its end.
class OnlinePlayers : public TableView {
  public:
    static constexpr int kPlayerList = 105;  // the reply that brings a page

    OnlinePlayers();

    // Asks for a page that begins at this place of the server's list. The answer goes to readPage(); a page that begins
    // at 0 replaces the whole list.
    static void requestPlayerList(int first = 0);
    void readPage(PackageUnit& in);

    // While the guide teaches how to add a friend, a made-up player stands in the second row for that.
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
    Ref<PendingRequest> mPage;  // a new object for each page
};

}  // namespace game
