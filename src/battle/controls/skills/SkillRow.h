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

// The slots that the own turn offers, of skills or of cards. A tap only asks; the server's word marks a slot used.
// What is told of the other kind of slots changes nothing.
class SkillRow : public Node {
  public:
    static constexpr int kRageSkill = 14;

    // As far as these states of the own player let him use them. The row takes the place of the chat.
    void setSkillBtnUsable(const RoleStates& states);
    void setSkillBtnUnUsable();
    // Counted from 0; a slot that the row doesn't have is passed over.
    void setSlotEnabled(int index, bool enabled);
    void setSkillBtnDisEnable();
    // Those that wait for the server's word take taps again.
    virtual void unlockUnanswered();

    // Disables what he cannot pay for or has used up; it never enables.
    virtual void updateSkillButton() = 0;
    virtual void sendRage() = 0;
    virtual void handleSkillUsedButton(int slotCode, int skill) = 0;

    // ---- of skills

    virtual void initSkillButton() {}
    // The three that he carries.
    virtual void initFightSkillBtn() {}
    // They have cooled down.
    virtual void setSysFlyUsable() {}
    virtual void setAssitantUsable() {}

    // ---- of cards

    virtual void updateCardSkill(std::span<const DealtCard> /*cards*/) {}
    virtual void handleCardSkillUseButton(int /*sid*/) {}

  protected:
    // A disabled item looks so; a disabled menu only keeps taps from it.
    struct Slot {
        Menu* menu;
        MenuItem* item;
        int sid = 0;
        bool isUnanswered = false;

        void setEnabled(bool enabled);
        // Until the next turn, unless the server refuses.
        void lock();
        void showIcons(std::string_view normal, std::string_view disabled) const;
        // 0 empties it.
        void showSkill(int skill);
    };

    static constexpr int kPetKind = 11;  // of a request

    SkillRow(FightControls& controls, int count, Point first);

    static void sendSkillUse(int sid, int kind, int slotCode);
    Slot& at(int index) { return mSlots[static_cast<std::size_t>(index)]; }
    int count() const { return static_cast<int>(mSlots.size()); }
    int ownSp() const;
    void markAnswered(int sid);

    // At the start of a turn, before his states have their say.
    virtual void enableForTurn(const RoleStates& states) = 0;
    // Only in the own turn, and for a slot that holds something.
    virtual void buttonCallback(int index) = 0;

    FightControls& mControls;

  private:
    void tap(int index);

    std::vector<Slot> mSlots;
};

}  // namespace game
