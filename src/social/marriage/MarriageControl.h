#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"

namespace game {

class PopViewBase;

// The kind of a proposal: the row of its item, counted from 1.
enum class ProposeEffectEnum { luxury = 1, classic, art, school, none };

ProposeEffectEnum getEffectTypeByPropId(int row);

// Leads from the proposal to the wedding and keeps the player's record up to date. News wait in the queue while popups
// are not allowed or a heart asks for attention.
class MarriageControl : public Keeper<MarriageControl, QueueKeeper<>> {
  public:
    // What the windows post.
    static constexpr const char* kCloseWindow = "close_popview_event";
    static constexpr const char* kWriteLetter = "write_propose_letter";  // with the item's row
    static constexpr const char* kHeartTapped = "click_heart_beat_view";
    static constexpr const char* kHeartShut = "heart_beat_shut_status";  // with 1 when a tap has shut it

    MarriageControl();

    // What the chapel in the town opens.
    void entrance();

    // False while an earlier one is pending.
    bool submitProposeLetter(int receiverId, std::string_view letter);
    // To the proposal that came last.
    void responsePropose(bool accept);
    // False while an earlier one is pending.
    bool submitWeddingRequest(int style);

  private:
    struct Proposal {
        int kind, proposer;
        std::string name, letter;
    };

    bool isReady() const override;
    void readProposal(PackageUnit& in);
    void readWeddingRequest(PackageUnit& in);
    void readAcceptance(PackageUnit& in);
    void readMarriage(PackageUnit& in);
    void endEngagement();
    void endEngagementAndClose();
    void endMarriage();
    void endBoth();

    void showHeartBeatView();
    void setHeartShutStatus(Object* status);
    void bringHeartBack();
    void onHeartBeatClick();
    void onWriteLetterRequest(Object* row);
    void showWindow(const Ref<PopViewBase>& window);
    void onCloseWindow();

    const Ref<PendingRequest> mProposing, mOrdering;
    Weak<PopViewBase> mWindow;  // one at a time
    bool mIsHeartShown = false;
    ProposeEffectEnum mChosenKind = ProposeEffectEnum::none;
    int mProposerId = 0;
    // What waits behind the heart.
    std::optional<Proposal> mProposal;
    std::optional<int> mWeddingId;
};

}  // namespace game
