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

// Refines the two skills of a weapon: the player picks a weapon and one of its slots, buys candidates, and takes one of
// them or lets the slot swallow them.
class SkillRefiningView : public FramedPopup {
  public:
    // With the weapons that the player holds now.
    static Ref<SkillRefiningView> open();

    SkillRefiningView();

    void dismiss() override;

  private:
    // Whether it has left.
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

    // ---- its slots
    void updateCurSkills();
    void addSlotGrid(RefiningSkillType type);
    void selectSlot(std::optional<RefiningSkillType> type);
    void updateAllSkills();
    // Of the selected slot; null without one.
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
    // Whether it has left. When the weapon isn't in its place any more the window closes.
    bool send(const Request& request);

    WeaponGrid* mWeapon = nullptr;  // on the selection place
    std::optional<RefiningSkillType> mSlotType;
    std::vector<SkillGrid*> mCandidates;
    Weak<PopViewBase> mBlocker;
    Weak<Node> mListMark;
    Node* mSlots;  // their grids, tagged by their types
    ScrollView *mWeaponList, *mCandidateList;
    RefiningDetails* mDetails;
    RefiningGradeBar* mGradeBar;
    Label *mExperience, *mRefineNote, *mBatchNote, *mRemainTimes;
    Label *mItemCount = nullptr, *mDiamondCount = nullptr;
};

}  // namespace game
