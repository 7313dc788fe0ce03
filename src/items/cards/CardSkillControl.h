#pragma once

#include <span>
#include <string>
#include <vector>

#include "core/Keeper.h"
#include "core/Table.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"
#include "items/cards/CardSkill.h"

namespace game {

// The card tables, the own player's cards and all requests about them.
class CardSkillControl : public Keeper<CardSkillControl, QueueKeeper<>> {
  public:
    // Posted after each reply except that of an opened box; lastCommand() tells which reply it was.
    static constexpr const char* kReceived = "NOTI_CARD_SKILL_BOX_RECEIVE";
    // Posted when a box has been opened; carries a boxed std::vector<OpenCardSkillBoxData>.
    static constexpr const char* kBoxOpened = "NOTI_OPEN_CARD_SKILL_BOX_RESULT";
    // Replies.
    static constexpr int kEverything = 13401, kGroups = 13403, kCards = 13405, kGroupChosen = 13407;
    static constexpr int kLevelledUp = 13409, kBoxCards = 13412, kBoxes = 13413;

    CardSkillControl();

    // ---- the tables: a pointer to a row is valid until the logout, and null when there is no such row

    const CardSkill* getCardSkillBySid(int sid) const { return mCards.find(sid); }
    // In the order in which they are shown.
    const std::vector<CardSkillType>& types() const { return mTypes; }
    const CardSkillGroup* getCardSkillGroupByIdx(int index) const;
    int getReferSkillCardGroupCount() const { return static_cast<int>(mTemplates.size()); }
    static std::string getCardSkillQuaTxt(int rarity);

    // ---- what the replies said

    // In the order of the server's reply.
    const std::vector<CardSkillData>& ownedCards() const { return mOwned; }
    // Null when the player has no such card.
    const CardSkillData* findOwned(int sid) const;
    const CardSkillData* findOwnedOfSkillType(int skillType) const;

    // The number of the current group, as the server has sent it: the player may have no such group. -1 until it is
    // known.
    int currentGroup = -1;
    bool hasGroup(int index) const { return index >= 0 && index < static_cast<int>(mGroups.size()); }
    // The card sids of the current group, 0 or less for an empty slot. Empty when the player has no such group.
    std::span<const int> currentSlots() const;

    const std::vector<CardSkillBoxData>& boxes() const { return mBoxes; }
    const CardBoxProgress& boxProgress() const { return mBoxProgress; }

    // ---- requests

    const Ref<PendingRequest> loading = make<PendingRequest>(kEverything);
    // The bag sends the request that opens a box. Whoever asks the bag to do so calls begin() here first.
    const Ref<PendingRequest> openingBox = make<PendingRequest>(kBoxCards);
    // The list of cards alone (kCards) ends the wait, too: the server may refuse by sending the cards as they are.
    const Ref<PendingRequest> levellingUp = make<PendingRequest>(kLevelledUp, kCards);

    void requestCardSkillInfo();
    // These two send nothing for a group that the player doesn't have.
    void requestAddCardSkill(int group, int sid);
    void requestRemoveCardSkill(int group, int sid);
    void requestChangeBattleCardSkillGroupTab(int group);
    void requestLvUpCardSkill(int sid);
    // Asks only for the groups.
    void requestbattleCardSkill();
    // The hall reads the answer.
    void createBattleRoom();

  private:
    // Reads the parts of a reply one after the other, then tells the views.
    template <auto... Parts>
    void readAndTell(PackageUnit& in);

    void readCardSkill(PackageUnit& in);
    void readBallteCardSkillInfo(PackageUnit& in);
    void readGroupChoice(PackageUnit& in);
    void readBoxes(PackageUnit& in);
    void readBoxProgress(PackageUnit& in);
    void readOpenedBox(PackageUnit& in);

    Table<CardSkill> mCards;
    std::vector<CardSkillGroup> mTemplates;
    std::vector<CardSkillType> mTypes;

    const Ref<PendingRequest> mCreatingRoom = make<PendingRequest>(33);
    std::vector<CardSkillData> mOwned;
    std::vector<std::vector<int>> mGroups;
    std::vector<CardSkillBoxData> mBoxes;
    CardBoxProgress mBoxProgress;
};

}  // namespace game
