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
// through the parts. A call for a control that isn't built does nothing.
class FightControls {
  public:
    // The room's type must be known: it decides between slots for skills and for cards.
    explicit FightControls(FightHud& hud);
    ~FightControls();
    FightControls(const FightControls&) = delete;
    FightControls& operator=(const FightControls&) = delete;

    FightHud& hud() const { return mHud; }
    Fighters& fighters() const;
    FightState& state() const;
    // The layer of the controls that stay when the operator layer is hidden.
    Node& layer() const { return *mLayer; }

    Aim& aim() { return mAim; }
    OwnTurn& turn() const { return *mTurn; }
    FightButtons& buttons() const { return *mButtons; }
    UsedSkills& usedSkills() { return mUsedSkills; }
    SkillRow& slots() const { return *mSlots; }
    ReliveOffers& relive() const { return *mRelive; }

    // ---- building: the displays come first in each step

    // Loading step 4: the buttons that need no fighter yet.
    void loadFightOperatorUI();
    // Builds the rest: the buttons for walking and the skill slots. To be called once the fighters stand on the map.
    void initButtons();
    // The fight begins: the fire button takes touches, and the help and chat buttons come.
    void setFightUIVisible();

    // ---- the own turn

    // The own turn begins. The caller has set the state's phase and turn uid before.
    void startAtkRemind();
    // Enables all controls that the own player's present states allow. Does nothing outside his turn.
    void setAllBtnUsable();
    // Nothing more can be sent for this turn; buttons that are held down are let go.
    void setAllBtnUnUsable();
    // The own turn ends without a shot, for instance by the player's death or the fight's result. The caller changes
    // the phase.
    void breakOffTurn();
    void updateSelfStateForAct() { mButtons->updateSelfStateForAct(); }
    // Lets the own player aim a flight, or with false his weapon again.
    void setFlyAngleVisible(bool show, int maximum = 90);

    // ---- what the server says about skills and cards; the caller has taken off their costs before

    // A player has used a skill. The own player's use is also marked in the slot that the code names.
    void skillUsed(int uid, int skill, int slotCode);
    // A player has used a card: shows its icon and effect. The kind is the type that the server has named.
    void cardSkillUsed(int uid, int sid, int kind);
    void cardSkillRefused() { mSlots->unlockUnanswered(); }
    // Deals four cards, then two skills of the pet.
    void updateCardSkill(std::span<const DealtCard> cards) { mSlots->updateCardSkill(cards); }
    // To be called after each step, since it costs SP.
    void updateSkillButton() { mSlots->updateSkillButton(); }
    // A box has changed the skills that the own player carries.
    void initFightSkillBtn() { mSlots->initFightSkillBtn(); }
    void setUsedSkillDisappear() { mUsedSkills.setUsedSkillDisappear(); }
    // The own player's rage has changed.
    void setSelfPowerUI() { mButtons->setSelfPowerUI(); }

    // ---- the tick, after that of the displays

    void update();
    void paint();

    // ---- leaving

    // Asks the server to let the player leave. A beginner goes at once, all others are asked whether they mean it.
    void sendCurrentExitScene();
    // Ends the own turn and the controls' sounds.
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
