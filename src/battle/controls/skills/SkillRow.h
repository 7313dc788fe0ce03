#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/scene/Node.h"

namespace game {

class FightControls;
class Menu;
class MenuItem;
class RoleStates;

// What the server deals for a slot of a fight with cards: a card or a pet's skill; 0 for nothing.
struct DealtCard {
    int sid = 0, cost = 0;
};

// The slots that the player has in his turn: SkillSlots or CardSlots. A tap only asks the server, whose answer marks
// the slot as used. Calls that are meant for the other kind of slots do nothing.
class SkillRow : public Node {
  public:
    static constexpr int kRageSkill = 14;

    // Shows the row in place of the chat, and enables the slots that these states of the own player allow.
    void setSkillBtnUsable(const RoleStates& states);
    void setSkillBtnUnUsable();
    // Slots are counted from 0; one that the row doesn't have is passed over.
    void setSlotEnabled(int index, bool enabled);
    void setSkillBtnDisEnable();
    // Slots that wait for the server's answer take taps again.
    virtual void unlockUnanswered();

    // Disables the slots that the own player can't pay for or has used up. It never enables one.
    virtual void updateSkillButton() = 0;
    virtual void sendRage() = 0;
    virtual void handleSkillUsedButton(int slotCode, int skill) = 0;

    // ---- of skills

    virtual void initSkillButton() {}
    // Fills the slots of the three skills that the own player carries.
    virtual void initFightSkillBtn() {}
    // The flight, or the deputy weapon, has cooled down.
    virtual void setSysFlyUsable() {}
    virtual void setAssitantUsable() {}

    // ---- of cards

    virtual void updateCardSkill(std::span<const DealtCard> /*cards*/) {}
    virtual void handleCardSkillUseButton(int /*sid*/) {}

  protected:
    // A disabled item also looks disabled; a disabled menu only keeps taps from its item.
    struct Slot {
        Menu* menu;
        MenuItem* item;
        int sid = 0;
        bool isUnanswered = false;

        void setEnabled(bool enabled);
        // The slot takes no taps until the next turn, unless the server refuses the use.
        void lock();
        void showIcons(std::string_view normal, std::string_view disabled) const;
        // 0 empties the slot.
        void showSkill(int skill);
    };

    static constexpr int kPetKind = 11;  // how requests name a pet's skill

    SkillRow(FightControls& controls, int count, Point first);

    static void sendSkillUse(int sid, int kind, int slotCode);
    Slot& at(int index) { return mSlots[static_cast<std::size_t>(index)]; }
    int count() const { return static_cast<int>(mSlots.size()); }
    int ownSp() const;
    void markAnswered(int sid);

    // Enables the slots at the start of a turn. After this the own player's states disable some.
    virtual void enableForTurn(const RoleStates& states) = 0;
    // A slot was tapped. Called only in the own turn, and for a slot that holds something.
    virtual void buttonCallback(int index) = 0;

    FightControls& mControls;

  private:
    void tap(int index);

    std::vector<Slot> mSlots;
};

}  // namespace game
