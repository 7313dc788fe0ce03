#pragma once

#include <array>
#include <string>
#include <vector>

#include "actors/Hero.h"
#include "core/network/PendingRequest.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class CCActivityIndicatorEx;
class ListView;
class PackageUnit;
class TableCell;

// Lists the friends, guild members and players in the hall who can be invited into the room. Whoever opens it calls
// requestPlayerList() and hands it each reply kPlayerList, which comes in the scene's queue.
class InviteListView : public FramedPopup {
  public:
    static constexpr int kPlayerList = 150;

    // With the tabs that fit the type of the room.
    InviteListView();

    void requestPlayerList();
    void readPlayerList(PackageUnit& in);

  protected:
    enum Tab { friends, guild, hall };
    struct TabTitle {
        Tab tab;
        const char* key;
    };

    explicit InviteListView(std::vector<TabTitle> tabs);
    static std::vector<TabTitle> allTabs();  // in the order of Tab

    // Invites the player. Returns whether his button is disabled from now on.
    virtual bool invite(int playerId);

  private:
    struct Candidate : Hero {
        int combat = 0;
        bool isInvited = false;
    };

    static std::vector<TabTitle> tabsOfRoom();
    static Candidate readCandidate(PackageUnit& in);

    void showTab(int index);
    void senderRequestMore();
    void request(const SendablePack& list);
    void onListEnded(Object* request);
    void fillRow(TableCell& cell);
    void inviteRow(MenuItem& button);

    std::vector<TabTitle> mTabs;
    Tab mShown;
    std::array<std::vector<Candidate>, 3> mCandidates;
    ListView* mList;
    Node* mNobody;
    CCActivityIndicatorEx* mWaiting;
    Ref<PendingRequest> mRequest;  // a new object for each list and page
};

}  // namespace game
