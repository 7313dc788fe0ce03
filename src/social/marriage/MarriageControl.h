#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"

namespace game {

class PopViewBase;

// The kind of a proposal. The number is the row of its item in the table of these items, counted from 1.
enum class ProposeEffectEnum { luxury = 1, classic, art, school, none };

ProposeEffectEnum getEffectTypeByPropId(int row);

// Leads the player from the proposal to the wedding, and keeps the own record up to date. Replies wait in the queue
// while popups are not allowed, or while the heart is shown.
class MarriageControl : public Keeper<MarriageControl, QueueKeeper<>> {
  public:
    // The notifications of the marriage windows.
    static constexpr const char* kCloseWindow = "close_popview_event";
    static constexpr const char* kWriteLetter = "write_propose_letter";  // carries the row of the item
    static constexpr const char* kHeartTapped = "click_heart_beat_view";
    static constexpr const char* kHeartShut = "heart_beat_shut_status";  // carries 1 after a tap on the heart, else 0

    MarriageControl();

    // Opens what belongs to the chapel in the town: the proposal, the choice of a wedding, or the church.
    void entrance();

    // Returns false, and sends nothing, while an earlier letter waits for its answer.
    bool submitProposeLetter(int receiverId, std::string_view letter);
    // Answers the proposal whose letter is open.
    void responsePropose(bool accept);
    // Returns false, and sends nothing, while an earlier order waits for its answer.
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
    Weak<PopViewBase> mWindow;  // the open window, of which there is only one at a time
    bool mIsHeartShown = false;
    ProposeEffectEnum mChosenKind = ProposeEffectEnum::none;
    int mProposerId = 0;
    // What a tap on the heart opens.
    std::optional<Proposal> mProposal;
    std::optional<int> mWeddingId;
};

}  // namespace game
