#pragma once

#include <functional>

#include "smithy/skills/SkillRefiningManager.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class Grid;
class Label;
class RefiningDetails;
class RefiningGradeBar;
class ScrollView;
class SkillGrid;
class WeaponGrid;

// The window that refines the two skills of a weapon. The player picks a weapon and one of its slots, and pays for
// candidates. Then he takes one of them, or lets the slot swallow them.
class SkillRefiningView : public FramedPopup {
  public:
    // Opens the window with the weapons that the player holds now.
    static Ref<SkillRefiningView> open();

    SkillRefiningView();

    void dismiss() override;

  private:
    // Sends a request about the slot; false when it could not be sent.
    using Request = std::function<bool(RefiningProp&, const SkillRefiningData&)>;

    void addWeaponList();
    void addButtons();
    void addCost(int operation, float x);
    void addCountBox(const RefiningOperateConfig& operation);
    void updateCounts();
    void updateRemainTimes();

    void disableInteraction();
    void enableInteraction();
    void endWaiting();

    // ---- the weapon
    void showWeapon(Grid& grid);
    void toggleWeapon(Grid& grid);
    void carryWeapon(Grid& grid, const Touch& touch);
    void dropWeapon(Grid& grid);
    // Null puts the selected one back.
    void selectEquip(WeaponGrid* grid);

    // ---- the weapon's slots
    void updateCurSkills();
    void addSlotGrid(RefiningSkillType type);
    void selectSlot(std::optional<RefiningSkillType> type);
    void updateAllSkills();
    // The data of the selected slot, and its skill; null when no slot is selected.
    const SkillRefiningData* slotData() const;
    const EquipSkill* slotSkill() const;

    // ---- what the player does with the selected slot
    void replaceBy(SkillGrid& candidate);
    void allSwallow();
    void specialSwallow();
    bool isWorthAsking(const SkillGrid& candidate) const;
    void refine();
    void refineBatch();
    bool checkRefiningConditions() const;
    void sendRefining(RefiningKind kind);
    void askThenSend(const std::string& question, Request request);
    // Whether the request was sent. The window closes when the weapon isn't in its place any more.
    bool send(const Request& request);

    WeaponGrid* mWeapon = nullptr;  // the selected one; null without
    std::optional<RefiningSkillType> mSlotType;
    std::vector<SkillGrid*> mCandidates;
    Weak<PopViewBase> mBlocker;
    Weak<Node> mListMark;
    Node* mSlots;  // parent of the slots' grids, which are tagged by their types
    ScrollView *mWeaponList, *mCandidateList;
    RefiningDetails* mDetails;
    RefiningGradeBar* mGradeBar;
    Label *mExperience, *mRefineNote, *mBatchNote, *mRemainTimes;
    Label *mItemCount = nullptr, *mDiamondCount = nullptr;
};

}  // namespace game
