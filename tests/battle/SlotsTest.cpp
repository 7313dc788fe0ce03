/*
 * Checks the skill and card slots of the fight controls by tapping them and reading what is sent:
 * request 69 for skills and the pet, 106 for cards. A tap merely asks; the tests play the server's
 * part and confirm or refuse through the controls. Changes of energy, states or room type are
 * mostly followed by a refresh, a new deal or beginTurn before the next tap, since the slots are
 * judged anew there.
 */
#include "actors/players/SkillManage.h"
#include "items/cards/CardSkillControl.h"
#include "items/pets/Pet.h"
#include "tests/battle/ControlsTest.h"

namespace game {
namespace {

class SlotsTest : public ControlsTest {
  protected:
    using Uses = std::vector<std::array<int, 3>>;  // kind, slot code, skill
    // Two skills of the pet. Both attack: three of a type may be used in a turn, two of each in a fight.
    static constexpr int kPetBite = 201, kPetBolt = 203;

    // What taps on these slots ask for.
    Uses tapSlots(std::initializer_list<int> slots, Point first = {333, 118}) {
        // received() hands out the requests from before as well, so their number is noted here and
        // they are cut off again below.
        const int before = count(69);
        for (const int slot : slots) tap(first + Point{75 * static_cast<float>(slot), 0});
        Uses uses;
        for (Request& use : received(69)) {
            // The braces guarantee that the three reads happen in this order. The slot code is
            // signed: -4 travels as the byte 252, and the cast brings it back.
            uses.push_back({use.readByte(), static_cast<std::int8_t>(use.readByte()), use.readInt()});
        }
        uses.erase(uses.begin(), uses.begin() + before);
        return uses;
    }
    bool takesTap(int slot) { return !tapSlots({slot}).empty(); }
    void confirm(int skill, int slotCode) { controls->skillUsed(self().uid(), skill, slotCode); }
    static PetSkillInitiative& petSkill(int sid) {
        return changed(*PetTables::shared().findPetInitiativeSkillWithSkillSid(sid));
    }
};

class SkillSlotsTest : public SlotsTest {
  protected:
    // Skills are carried in places 0 and 2, so place 1 between them stays empty.
    SkillSlotsTest() {
        SkillManage::shared().addFightSkillByID(5, 0);
        SkillManage::shared().addFightSkillByID(9, 2);
        changed(*ownPlayer().getEquipment<Pet>(WearType::pet)).activeSkills = {petSkill(kPetBite), petSkill(kPetBolt)};
        beginTurn();
    }
};

TEST_F(SkillSlotsTest, EachSlotAsksForItsSkillAndSomeOnlyOnce) {
    // The code is the slot less 4. Slot 5, with code 1, is empty, so ten taps bring nine requests.
    EXPECT_EQ(tapSlots({0, 1, 2, 3, 4, 5, 6, 7, 8, 9}), (Uses{{1, -4, 1},
                                                              {1, -3, 2},
                                                              {1, -2, 3},
                                                              {1, -1, 4},
                                                              {3, 0, 5},
                                                              {3, 2, 9},
                                                              {1, 3, 13},
                                                              {11, 4, kPetBite},
                                                              {11, 5, kPetBolt}}));
    // Nothing has been confirmed in between, yet of these slots just the first may be asked for
    // again.
    EXPECT_EQ(tapSlots({0, 1, 3, 7, 8, 9}), (Uses{{1, -4, 1}}));
}

TEST_F(SkillSlotsTest, WhatHeCannotPayForOrMayNotUseIsDisabled) {
    self().updateRoleSp(85);
    controls->updateSkillButton();
    EXPECT_EQ(tapSlots({0, 2, 3}), (Uses{{1, -2, 3}}));
    EXPECT_TRUE(find("SkillIconUnUse_1.png"));

    self().addFightRoleEftState(kGrounded);
    beginTurn();
    EXPECT_FALSE(takesTap(3));
    // Replacing what the state forbids opens slot 3 again and closes the carried skills in slots 4
    // and 6.
    changed(StateEffectConfig::shared().states[kGrounded]).actInvalid = StateEffect::kUseCarrySkill;
    beginTurn();
    EXPECT_EQ(tapSlots({3, 4, 6}), (Uses{{1, -1, 4}}));
    changed(StateEffectConfig::shared().states[kGrounded]).actInvalid = StateEffect::kUseAllSkills;
    beginTurn();
    EXPECT_EQ(tapSlots({0, 3, 4, 8}), Uses{});
}

TEST_F(SkillSlotsTest, UsedSkillsStayAwayUntilTheyCoolDownOrAreWonAgain) {
    confirm(4, -1);
    confirm(13, 3);
    confirm(5, 0);
    // A foe's use of skill 9 must not touch the own one, which slot 6 still offers in the next
    // turn.
    controls->skillUsed(kFoe, 9, 2);
    EXPECT_EQ(SkillManage::shared().getSkillFromBtn(1), SkillManage::kNone);
    EXPECT_EQ(find("SkillIcon_5.png")->position(), (Point{318 + 2 * 75, 180}));
    tap(kPass);
    EXPECT_FALSE(find("SkillIcon_5.png"));
    beginTurn();
    EXPECT_EQ(tapSlots({3, 4, 6, 7}), (Uses{{3, 2, 9}}));

    // A new turn alone has not brought these slots back. The two calls reopen slots 3 and 7, and
    // the newly won skill 12 takes the place of skill 5 in slot 4.
    controls->slots().setSysFlyUsable();
    controls->slots().setAssitantUsable();
    SkillManage::shared().addFightSkillByID(12, 0);
    controls->initFightSkillBtn();
    beginTurn();
    EXPECT_EQ(tapSlots({3, 4, 7}), (Uses{{1, -1, 4}, {3, 0, 12}, {1, 3, 13}}));
}

TEST_F(SkillSlotsTest, APetsSkillsAreLimitedByTypeInATurnAndEachInTheFight) {
    // One skill of this type a turn, two bolts a fight. The confirmed bite counts for the type and
    // shuts the bolt until the next turn; after its second use the bite itself is spent for the
    // fight.
    petSkill(kPetBolt).skillLimitCounts = {1, 2};
    confirm(kPetBite, 4);
    EXPECT_FALSE(takesTap(9));
    beginTurn();
    EXPECT_TRUE(takesTap(8));
    confirm(kPetBite, 4);
    beginTurn();
    EXPECT_EQ(tapSlots({8, 9}), (Uses{{11, 5, kPetBolt}}));

    GameRoom::shared().roomType = RoomType::corpsCup;  // whose switch is off
    beginTurn();
    EXPECT_FALSE(takesTap(9));
}

TEST_F(SkillSlotsTest, RageNeedsAFullGaugeAndHisTurn) {
    const auto rageAt = [this](int power) {
        self().setPowerValue(power);
        controls->setSelfPowerUI();
        return tapSlots({0}, kRage);
    };
    EXPECT_EQ(rageAt(99), Uses{});
    EXPECT_EQ(rageAt(100), (Uses{{1, 96, 14}}));
    confirm(14, 96);
    EXPECT_EQ(tapSlots({0}, kRage), Uses{});
    // Rage also closes the ordinary skill in slot 1, which has not been used yet.
    EXPECT_FALSE(takesTap(1));
    tap(kPass);
    EXPECT_EQ(rageAt(100), Uses{});
    EXPECT_TRUE(hints("TXT_PVE_CANNOT_ATTACK"));
}

// Deals cards in place of the skills and reads them from request 106. kRockets and kPetBite share
// the number 201 without a clash, as one names a card and the other a skill of the pet.
class CardSlotsTest : public SlotsTest {
  protected:
    // The rockets block the shell's type and another. The wall shows on its player.
    static constexpr int kShell = 101, kRockets = 201, kWall = 701, kUnknown = 9999;
    static constexpr Point kFirstCard{353, 113};
    using Cards = std::vector<int>;

    CardSlotsTest() {
        GameRoom::shared().roomType = RoomType::skillCards;
        beginTurn(100);
        deal();
    }
    // Each pair is a card and its cost, from slot 0 on. The fifth entry is the pet's skill, which
    // is asked for with request 69 and not 106.
    void deal() { controls->updateCardSkill({{{kShell, 40}, {kRockets, 70}, {kWall, 99}, {kUnknown, 1}, {kPetBolt}}}); }
    Cards tapCards(std::initializer_list<int> slots) {
        const int before = count(106);
        tapSlots(slots, kFirstCard);
        Cards cards;
        for (Request& use : received(106)) cards.push_back(use.readInt());
        cards.erase(cards.begin(), cards.begin() + before);
        return cards;
    }
    static CardSkill& card(int sid) { return changed(*CardSkillControl::shared().getCardSkillBySid(sid)); }
};

TEST_F(CardSlotsTest, ATappedCardWaitsForTheServerAndComesBackWhenItIsRefused) {
    EXPECT_TRUE(find("sp:70"));
    // The second tap on slot 2 finds the wall still waiting for its answer, and the unknown card
    // in slot 3 sends nothing.
    EXPECT_EQ(tapCards({2, 2, 3}), Cards{kWall});
    EXPECT_EQ(tapSlots({4, 4, 5}, kFirstCard), (Uses{{11, 4, kPetBolt}}));
    controls->cardSkillUsed(self().uid(), kPetBolt, -1);
    // The refusal gives back the waiting wall, but not the bolt, whose use has been confirmed.
    controls->cardSkillRefused();
    EXPECT_EQ(tapSlots({4}, kFirstCard), Uses{});
    EXPECT_EQ(tapCards({2}), Cards{kWall});
}

TEST_F(CardSlotsTest, AUsedCardBlocksItselfAndItsRivalsUntilTheNextDeal) {
    controls->cardSkillUsed(self().uid(), kRockets, 1);
    EXPECT_EQ(tapCards({0, 1, 2}), Cards{kWall});
    beginTurn(100);
    deal();
    EXPECT_EQ(tapCards({0, 1, 2}), (Cards{kShell, kRockets, kWall}));
}

TEST_F(CardSlotsTest, CostsAreHeldAgainstHisEnergy) {
    self().updateRoleSp(40);
    state.skillCostReduction = 30;
    controls->updateSkillButton();
    // The reduction is subtracted: 40 - 30 = 10 and 70 - 30 = 40 fit into 40 energy, 99 - 30 = 69
    // does not.
    EXPECT_EQ(tapCards({0, 1, 2}), (Cards{kShell, kRockets}));
    self().updateRoleSp(70);
    deal();
    EXPECT_EQ(tapCards({0, 1, 2}), Cards{kShell});
}

TEST_F(CardSlotsTest, SomeCardsWantTheirMoment) {
    card(kShell).skillType = 23;
    card(kRockets).skillType = 29;
    press(kFire, 1);
    EXPECT_EQ(tapCards({1}), Cards{});
    EXPECT_TRUE(hints("TXT_SKILL_SKILLCARD_BATTLE_TIP_1"));
    tick();
    EXPECT_EQ(tapCards({0}), Cards{});
    EXPECT_TRUE(hints("TXT_SKILL_SKILLCARD_TIP_14"));

    self().setIsCorbet(true);
    // The shell ends the turn, so the tap on the wall comes too late.
    EXPECT_EQ(tapCards({0, 2}), Cards{kShell});
    // The fire button has been held since press() above. Letting go after the turn has ended must
    // not send a shot, request 54.
    lift(kFire, 1);
    EXPECT_EQ(state.phase, FightPhase::othersAct);
    EXPECT_EQ(count(54), 0);
}

TEST_F(CardSlotsTest, ARefusedAmbushGivesTheTurnBackUnlessTheFightHasGoneOn) {
    // The case that keeps the turn stands first, as it counts request 71 from zero.
    const std::pair<std::function<void()>, FightPhase> cases[] = {
        {[] {}, FightPhase::ownTurn},
        {[this] { state.turnUid = kFoe; }, FightPhase::othersAct},
        {[this] { self().setFightPlayerDead(true); }, FightPhase::othersAct},
        {[this] { field.camera().setCameraMoveMode(CameraMode::fightOver, true); }, FightPhase::othersAct}};
    card(kShell).skillType = 23;
    self().setIsCorbet(true);
    for (const auto& [meanwhile, phase] : cases) {
        SCOPED_TRACE(&meanwhile - &cases[0].first);
        beginTurn(100);
        tick(10 * 25);
        EXPECT_EQ(tapCards({0}), Cards{kShell});
        meanwhile();
        controls->cardSkillRefused();
        EXPECT_EQ(state.phase, phase);
        if (phase != FightPhase::ownTurn) continue;

        EXPECT_EQ(tapCards({0}), Cards{kShell});
        controls->cardSkillRefused();
        // Refusals do not restart the clock of the turn: nothing has been sent after 10 + 10
        // seconds, and the pass is out after 22.
        tick(10 * 25);
        EXPECT_EQ(count(71), 0);
        tick(2 * 25);
        EXPECT_EQ(count(71), 1);
    }
}

TEST_F(CardSlotsTest, AnAmbushEndsTheTurnThatTheRefusalOfAnotherCardHasOpened) {
    card(kShell).skillType = 23;
    self().setIsCorbet(true);
    EXPECT_EQ(tapCards({2, 0}), (Cards{kWall, kShell}));
    // The refusal names no card. It reopens the turn while the shell is still unanswered, so the
    // confirmation has to close it again, without a pass.
    controls->cardSkillRefused();
    EXPECT_EQ(state.phase, FightPhase::ownTurn);
    controls->cardSkillUsed(self().uid(), kShell, 1);
    EXPECT_EQ(state.phase, FightPhase::othersAct);
    EXPECT_EQ(count(71), 0);
}

TEST_F(CardSlotsTest, AnotherPlayersPetDoesNotUseUpTheOwn) {
    // Three uses would break the limit of two in a fight if a foe's were counted.
    for (int i = 0; i < 3; ++i) controls->cardSkillUsed(kFoe, kPetBolt, -1);
    beginTurn();
    EXPECT_EQ(tapSlots({4}, kFirstCard).size(), 1u);
}

TEST_F(CardSlotsTest, ACardsEffectPlaysOnceAndNeverGivesAHiddenPlayerAway) {
    PlayerFighter& foe = addPlayer(kFoe, PlayerType::opponent, 900);
    // Counted after the foe has joined, so that the one child more is the effect.
    const std::size_t before = scene().children().size();
    controls->cardSkillUsed(kFoe, kWall, 1);
    EXPECT_EQ(scene().children().size(), before + 1);
    EXPECT_TRUE(tickUntil([&] { return scene().children().size() == before; }));
    foe.setIsCorbet(true);
    controls->cardSkillUsed(kFoe, kWall, 1);
    EXPECT_EQ(scene().children().size(), before);
}

}  // namespace
}  // namespace game
