#pragma once

#include <optional>
#include <vector>

#include "bag/cards/CardPopup.h"
#include "core/network/PendingRequest.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Label.h"
#include "items/cards/CardSkill.h"

namespace game {

// Opens card boxes: one when the window is shown, then more on request or until none is left.
// The bag's result, the bag's new list and the cards come in any order. The next box is only opened when cards and list
// are there: the request names a place in the bag, and something else may lie there by then.
class CardSkillOpenBoxView : public CardPopup {
  public:
    explicit CardSkillOpenBoxView(int boxSid);

    void show() override;

  private:
    enum class Phase { idle, asked, playing, pausing };

    void openOrBuy();
    void sendOpen();
    void openResult(Object* cards);
    void onAnimationEnd();
    void continuousOpen();
    void packResponds();
    void onRequestEnded();
    void giveUpOnWhatIsMissing();

    void setContinuous(bool continuous);
    void enter(Phase phase);
    void updateButtons();
    void updateBoxList();
    int boxCount() const;

    int mBoxSid;
    Phase mPhase = Phase::idle;
    // The number of boxes before the latest request. Empty once the bag's list shows that the box is gone.
    std::optional<int> mCountWhenAsked;
    const Ref<PendingRequest> mBagList = make<PendingRequest>();
    std::vector<OpenCardSkillBoxData> mResults;

    Node* mAnimation = nullptr;
    Label* mCount;
    ScrollView* mGrid;
    CCButtonEx *mContinuous, *mOpen, *mStop;
};

}  // namespace game
