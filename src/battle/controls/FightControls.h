#pragma once

#include <span>

#include "battle/controls/Aim.h"
#include "battle/controls/FightButtons.h"
#include "battle/controls/OwnTurn.h"
#include "battle/controls/ReliveOffers.h"
#include "battle/controls/skills/SkillRow.h"
#include "battle/controls/skills/UsedSkills.h"

namespace game {

class FightHud;
class FightState;
class Fighters;

// All that the player touches in a fight, and his own turn. The first fight builds and enables the controls one by one,
// through the parts; what is told to a control that isn't built does nothing.
class FightControls {
  public:
    // The room's type must be known.
    explicit FightControls(FightHud& hud);
    ~FightControls();
    FightControls(const FightControls&) = delete;
    FightControls& operator=(const FightControls&) = delete;

    FightHud& hud() const { return mHud; }
    Fighters& fighters() const;
    FightState& state() const;
    // For the controls that stay when the operator layer is hidden.
    Node& layer() const { return *mLayer; }

    Aim& aim() { return mAim; }
    OwnTurn& turn() const { return *mTurn; }
    FightButtons& buttons() const { return *mButtons; }
    UsedSkills& usedSkills() { return mUsedSkills; }
    SkillRow& slots() const { return *mSlots; }
    ReliveOffers& relive() const { return *mRelive; }

    // ---- building; each after the displays' share of it

    // Loading step 4.
    void loadFightOperatorUI();
    // Once the fighters stand on the map.
    void initButtons();
    // The fight begins. It also brings the chat's button.
    void setFightUIVisible();

    // ---- the own turn

    // The state's phase and turn uid are set before.
    void startAtkRemind();
    // Anew by the own player's states. Does nothing outside his turn.
    void setAllBtnUsable();
    // Nothing more can be sent for this turn; what is held down is let go.
    void setAllBtnUnUsable();
    // The turn ends without a request, by his death or the fight's result. The phase is the caller's to change.
    void breakOffTurn();
    void updateSelfStateForAct() { mButtons->updateSelfStateForAct(); }
    // Also back to the weapon's range, when he has flown.
    void setFlyAngleVisible(bool show, int maximum = 90);

    // ---- the server's word on skills and cards; their costs are taken off before

    // Anybody's. His own use is also marked in the slot that the code names.
    void skillUsed(int uid, int skill, int slotCode);
    // Anybody's, with its icon and effect. The kind is the reply's.
    void cardSkillUsed(int uid, int sid, int kind);
    void cardSkillRefused() { mSlots->unlockUnanswered(); }
    // Four cards, then two skills of the pet.
    void updateCardSkill(std::span<const DealtCard> cards) { mSlots->updateCardSkill(cards); }
    // After a step.
    void updateSkillButton() { mSlots->updateSkillButton(); }
    // A box has changed the skills that he carries.
    void initFightSkillBtn() { mSlots->initFightSkillBtn(); }
    void setUsedSkillDisappear() { mUsedSkills.setUsedSkillDisappear(); }
    // His rage has changed.
    void setSelfPowerUI() { mButtons->setSelfPowerUI(); }

    // ---- the tick, after the displays'

    void update();
    void paint();

    // ---- leaving

    // Asks first, but not a beginner.
    void sendCurrentExitScene();
    // Also ends the controls' sounds.
    void removeUIWidget();

  private:
    FightHud& mHud;
    Ref<Node> mLayer;
    Aim mAim;
    UsedSkills mUsedSkills;
    Ref<OwnTurn> mTurn;
    Ref<FightButtons> mButtons;
    SkillRow* mSlots;
    ReliveOffers* mRelive;
};

}  // namespace game
