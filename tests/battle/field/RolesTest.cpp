/*
 * Checks fighters on a loaded map: health, state icons, hiding, rage, expressions, the order of
 * players, pet actions and monster animations. Most tests change a fighter directly, let ticks
 * pass and then look at the nodes that are visible in the scene, because drawing is settled in
 * paint() and not by the setter. Waiting goes through tickUntil, so an animation or action that
 * does not end fails its test instead of hanging it. Sheets are told apart by address, which lets
 * the helpers count icons, ice and flames.
 */
#include "actors/looks/PaperDoll.h"
#include "battle/roles/PetAction.h"
#include "engine/base/Notifications.h"
#include "engine/scene/Label.h"
#include "engine/scene/ProgressBar.h"
#include "sandbox/SampleLooks.h"
#include "sandbox/server/SampleItems.h"
#include "session/GameRoom.h"
#include "tests/battle/field/FightersTest.h"

namespace game {
namespace {

class RolesTest : public FightersTest {
  protected:
    static constexpr int kPoisoned = 1, kFrozen = 2, kMighty = 3, kChilled = 6;

    // The nodes that are seen in the fight's layer after the next tick.
    template <class Kind>
    std::vector<Kind*> seen() {
        // Visibility is brought up to date by painting, so each call costs a tick. Two helpers in
        // one expression therefore look at two different moments.
        tick();
        std::vector<Kind*> nodes;
        // Only direct children of the scene are searched; parts inside a figure are not counted.
        for (const auto& child : scene().children()) {
            auto* node = dynamic_cast<Kind*>(child.get());
            if (node && node->isVisible()) nodes.push_back(node);
        }
        return nodes;
    }
    int seenOf(std::string_view folder, std::string_view sheet) {
        const Asprite* wanted = field.sheet(folder, sheet).get();
        return static_cast<int>(
            std::ranges::count_if(seen<Actor>(), [&](Actor* actor) { return &actor->sheet() == wanted; }));
    }
    int icons() { return seenOf("gfx/StateEffect", "buff"); }
    int ice() { return seenOf("gfx/StateEffect", "frozen"); }
    int flames() { return seenOf("gfx/Ui", "nuqi"); }
};

TEST_F(RolesTest, OnlyTheServerKillsAPlayerAndNobodyIsHealedAboveHisMaximum) {
    using enum Role::BloodChange;
    Monster& slime = addMonster(1, sample::kSlime, 800);
    slime.updateBlood(kHp + 1, hurt);
    // A monster drops to 0 at once, but a living player stops at 1 however large the loss. Only
    // after his dead animation is set may the same kind of loss take him to 0, as the last lines
    // show.
    self().updateBlood(INT32_MAX, hurt);
    EXPECT_EQ(slime.hp(), 0);
    EXPECT_EQ(self().hp(), 1);
    // The largest int on top of 1 must neither overflow nor pass the maximum of 1000.
    self().updateBlood(INT32_MAX, heal);
    EXPECT_EQ(self().hp(), kHp);
    self().setFightAnim(FightAnim::dead);
    self().updateBlood(kHp + 1, hurt);
    EXPECT_EQ(self().hp(), 0);
}

TEST_F(RolesTest, BarsShowTheHealthAndNamesTheSide) {
    self().updateRoleBlood(kHp / 4);
    PlayerFighter& rival = addPlayer(2001, PlayerType::opponent, 800);
    // A maximum of 0 makes a plain division for the percentage impossible; the bars must still
    // give sane values.
    rival.initRoleBlood(0);
    rival.updateRoleBlood(5);
    GameRoom::shared().roomType = RoomType::winner;
    addPlayer(2002, PlayerType::teammate, 600).updateRoleBlood(0);

    const auto bars = seen<ProgressBar>();
    // Three fighters stand here, but only two bars are visible, while all three names are.
    ASSERT_EQ(bars.size(), 2u);
    EXPECT_EQ(bars[0]->percent(), 25);
    EXPECT_EQ(bars[1]->percent(), 0);
    std::vector<Color> colors;
    for (const Label* name : seen<Label>()) colors.push_back(name->color());
    EXPECT_EQ(colors, (std::vector<Color>{{10, 10, 255}, {255, 10, 10}, {255, 10, 10}}));
}

TEST_F(RolesTest, IconsStackUpToTheirLimitAndTwentyInAll) {
    // Five requests give three icons. The thirty that follow fill up only the 17 places left of
    // twenty.
    for (int i = 0; i < 5; ++i) self().addFightRoleEftState(kPoisoned);
    EXPECT_EQ(icons(), 3);
    for (int i = 0; i < 30; ++i) self().addFightRoleEftState(kMighty);
    EXPECT_EQ(icons(), 20);
    // One removal takes a single icon, 20 to 19, although three of this state were stacked.
    self().removeFightRoleEftState(kPoisoned);
    EXPECT_EQ(icons(), 19);
    self().removeAllEftState();
    EXPECT_EQ(icons(), 0);
}

TEST_F(RolesTest, StatesThatLookAlikeShowOnceAndEachForbidsItsOwnActions) {
    // Frozen and chilled share one picture of ice, so it may go only when the last of them ends.
    // Chilled forbids flying and frozen forbids attacking, which is why each removal gives back
    // just one action.
    for (const int state : {kFrozen, kFrozen, kChilled}) self().addFightRoleEftState(state);
    EXPECT_EQ(ice(), 1);
    EXPECT_FALSE(self().states().canAct(StateEffect::kFly));
    self().removeFightRoleEftState(kChilled);
    EXPECT_EQ(ice(), 1);
    EXPECT_TRUE(self().states().canAct(StateEffect::kFly));
    EXPECT_FALSE(self().states().canAct(StateEffect::kAttack));
    // Frozen was added twice, yet one removal ends it.
    self().removeFightRoleEftState(kFrozen);
    EXPECT_EQ(ice(), 0);
    EXPECT_TRUE(self().states().canAct(StateEffect::kAttack));
}

TEST_F(RolesTest, NothingGivesAHiddenOpponentAway) {
    PlayerFighter& rival = addPlayer(2001, PlayerType::opponent, 800);
    Monster& ghost = addMonster(1, sample::kGhost, 900);
    // One state comes before the hiding and others after it, as both orders must stay unseen.
    rival.addFightRoleEftState(kPoisoned);
    rival.setIsCorbet(true);
    ghost.setIsCorbet(true);
    rival.addFightRoleEftState(kFrozen);
    ghost.addFightRoleEftState(kMighty);
    rival.setPowerValue(100);
    rival.addExpressToLayer(0);
    rival.paintChatMessageDialog("Here!");
    tick();
    const Pixels hidden = picture();
    fighters.removePlayer(2001);
    fighters.monsters().removeMonster(1);
    // No tick passes between the pictures, so the removal is the only difference. If a bar, icon,
    // flame, bubble or marker of the hidden two were still drawn, taking them away would change a
    // pixel.
    EXPECT_TRUE(picture().rgba == hidden.rgba);
}

TEST_F(RolesTest, AHiddenTeammateIsFaintAndAllComesBackWithHim) {
    PlayerFighter& mate = addPlayer(2001, PlayerType::teammate, 800);
    mate.addFightRoleEftState(kPoisoned);
    mate.setPowerValue(100);
    mate.setIsCorbet(true);
    EXPECT_EQ(mate.figure().opacity(), 60);
    EXPECT_FALSE(fighters.isOpponentHide(2001));
    // The icon and the flame are hidden but not forgotten: one of each returns below, without
    // being set again.
    EXPECT_EQ(icons() + flames(), 0);
    mate.setIsCorbet(false);
    EXPECT_EQ(mate.figure().opacity(), 255);
    EXPECT_EQ(icons() + flames(), 2);
    EXPECT_EQ(seen<Label>().size(), 2u);
}

TEST_F(RolesTest, FullRageShowsFromLevelTwoOn) {
    ownPlayer().level = 1;
    self().setPowerValue(100);
    // At level 1 the value is not even stored, so the power stays 0.
    EXPECT_EQ(self().power() + flames(), 0);
    ownPlayer().level = 2;
    // The flames need at least 100; 99 puts them out again.
    for (const auto& [power, shown] : {std::pair{100, 1}, std::pair{120, 1}, std::pair{99, 0}}) {
        self().setPowerValue(power);
        EXPECT_EQ(flames(), shown);
    }
    // Three calls for the three values set at level 2; the refused one at level 1 told the
    // listener nothing.
    EXPECT_EQ(listener.told, std::vector<std::string>(3, "ownPowerChanged"));
}

TEST_F(RolesTest, AShapeshiftThatHidesLeavesNeitherWeaponNorPetNorRage) {
    constexpr int kSlimeShape = 10;
    self().setBufStates({kSlimeShape});
    self().setPowerValue(100);
    EXPECT_EQ(flames(), 0);
    // The body is the only part left in the figure.
    EXPECT_EQ(self().figure().children().size(), 1u);
    EXPECT_FALSE(self().pet()->isVisible());
    // A one-off animation must run out and return to standing in this shape too.
    self().setFightAnim(FightAnim::useCard);
    EXPECT_TRUE(tickUntil([&] { return self().fightAnim() == FightAnim::stand; }));
}

TEST_F(RolesTest, ExpressionFromOutOfSightShowsAtTheEdgeWithTheNameUntilItEnds) {
    // The view now begins at x 588 (1100 - 512), so the player at 400 is out of sight on the left.
    field.camera().changeCameraCenterTo({1100, 400});
    self().addExpressToLayer(19);
    EXPECT_EQ(seen<Actor>().front()->position(), (Point{68, 440}));
    EXPECT_EQ(seen<Label>().front()->position(), (Point{45, 360}));
    EXPECT_TRUE(tickUntil([&] { return seen<Actor>().empty(); }));
    // Once the expression is over, the name returns to its owner, left of the window.
    EXPECT_LT(seen<Label>().front()->position().x, 0);
}

TEST_F(RolesTest, PlayersStandInTheOrderOfTheirGroupsAndLeaveNothingBehind) {
    const std::size_t nodes = scene().children().size();
    // 2004 is met first but enters last, and still stands ahead of 2003. The groups follow each
    // other as own player, teammates, opponents, others.
    meetPlayer(2004, PlayerType::teammate);
    addPlayer(2001, PlayerType::other, 410);
    addPlayer(2002, PlayerType::opponent, 420).addFightRoleEftState(kFrozen);
    addPlayer(2003, PlayerType::teammate, 500).paintChatMessageDialog("Bye");
    enter(2004, 300, Face::left).setPowerValue(100);
    std::vector<int> order;
    for (const auto& player : fighters.players()) order.push_back(player->uid());
    EXPECT_EQ(order, (std::vector{ownPlayer().uid, 2004, 2003, 2002, 2001}));

    for (int uid = 2001; uid <= 2004; ++uid) fighters.removePlayer(uid);
    // Ice, chat bubble and flames were given to these players on purpose, since they are nodes
    // that could outlive their owner.
    EXPECT_EQ(scene().children().size(), nodes);
    EXPECT_FALSE(field.miniMap().marker(2001));
    EXPECT_FALSE(fighters.getRole(2001));
}

// ---- actions

class PetTrick : public PetAction {
  public:
    // The action holds still until kBulletEnd is posted. The log belongs to the test and must
    // outlive the action.
    PetTrick(std::string& log, char name) : mLog(log), mName(name) { waitForBulletEnd(); }

  private:
    // After the bullet the pet idles for 600, then attacks, and the end of that animation calls
    // end(), which leads to the entry in the log.
    void startPetAction() override {
        loopPetAnimation(PetAniIdentity::standby);
        appendPauseEvent(600, slot<&PetTrick::attack>(this));
    }
    void attack() { playPetAnimation(PetAniIdentity::preAttack, slot<&PetTrick::end>(this)); }
    void onActionEndCallback(Role&) override { mLog += mName; }

    std::string& mLog;
    char mName;
};

class PetActionTest : public RolesTest {
  protected:
    // Gives the own player a pet of this stage, or none with a stage below 0.
    void takePet(int stage) {
        // The lambda's parameter is generic, so "template" is needed for the compiler to read
        // as<Pet> as a call with a type argument.
        std::erase_if(ownPlayer().wears, [](const auto& worn) { return worn->prop->template as<Pet>(); });
        if (stage >= 0)
            ownPlayer().wears.push_back(sample::playerWearing(1, {sample::pet(sample::kOwl, stage)})->wears[0]);
        // The record has to be changed first, because the fighter is built from it on entering.
        enter(ownPlayer().uid, 400, Face::right);
    }
};

TEST_F(PetActionTest, ActionsWaitForTheBulletAndEndLatestFirstWithAnyPetOrNone) {
    for (const int stage : {1, 0, -1}) {
        takePet(stage);
        std::string log;
        for (const char name : {'a', 'b'}) self().actions().appendAction(make<PetTrick>(log, name));
        // A hundred ticks are far more than the pause needs, so an empty log shows that the bullet
        // is what holds the actions.
        tick(100);
        EXPECT_EQ(log, "");
        post(RoleAction::kBulletEnd);
        EXPECT_TRUE(tickUntil([&] { return !fighters.hasActionHoldingPlayback(); }));
        // The action appended last ends first. With stage -1 there is no pet to animate, and the
        // callbacks must come all the same.
        EXPECT_EQ(log, "ba") << stage;
    }
}

TEST_F(PetActionTest, PetWalksWithItsMasterAndHoldsNothingUpWhenHeDiesOnHisWay) {
    takePet(1);
    self().setTargetPos(groundAt(460));
    tick(15);
    EXPECT_EQ(self().pet()->currentAnimation(), PetAniIdentity::move);
    tick(20);
    EXPECT_EQ(self().pet()->currentAnimation(), PetAniIdentity::standby);

    std::string log;
    self().actions().appendAction(make<PetTrick>(log, 'a'));
    // The way to 900 is long enough for him to be still walking three ticks later, when he dies.
    // The pet's action must then end without waiting for his arrival.
    self().setTargetPos(groundAt(900));
    tick(3);
    post(RoleAction::kBulletEnd);
    self().setFightAnim(FightAnim::dead);
    self().updateRoleBlood(0);
    EXPECT_TRUE(tickUntil([&] { return log == "a"; }));
}

// ---- monsters

TEST_F(RolesTest, EveryAnimationOfTheKingLoopsOrEndsAndHisStrikeHasAHitFrame) {
    Monster& king = addMonster(1, sample::kMushroomKing, 800);
    for (const int once : {0, 3, 4, 5, 6, 7, 8, 9, 11, 12, 15, 16, 17, 28, 29, 30, 39, 40, 41, 42, 54, 55, 58, 59}) {
        king.setMonsterAnim(once);
        EXPECT_FALSE(king.isAnimOver()) << once;
        EXPECT_TRUE(tickUntil([&] { return king.isMonsterAnimEnd(); })) << once;
    }
    for (const int looping : {1, 2, 10, 13, 18, 19, 31, 32, 37, 38, 43}) {
        king.setMonsterAnim(looping);
        tick(70);
        // For a loop the two questions differ: isAnimOver() says yes, so that waiting for it
        // cannot last for ever, while isMonsterAnimEnd() stays false.
        EXPECT_TRUE(king.isAnimOver() && !king.isMonsterAnimEnd()) << looping;
    }
    king.setMonsterAnimType(MonsterAnim::kHurt);
    EXPECT_EQ(king.animation(), 43);
    king.setMonsterAnim(MonsterAnim::kStrike);
    // The hit frame lies later in the strike, so it must not be reported at the start.
    EXPECT_FALSE(king.isMonsAniSpecialFrame(MonsterAnim::kStrike));
    EXPECT_TRUE(tickUntil([&] { return king.isMonsAniSpecialFrame(MonsterAnim::kStrike); }));
}

TEST_F(RolesTest, ATransformationEndsThePlaybackAndLeavesTheOtherLook) {
    Monster& king = addMonster(1, sample::kMushroomKing, 800);
    // The change happens inside a playback that waits for it. Its end has to clear the flag,
    // finish the playback, make the king inactive and swap the sheet Monster_3_0 for Monster_3_1.
    state.beginPlayback(FightProcess::monsterSkill);
    king.isActive = state.isTransforming = true;
    king.setMonsterAnim(17);
    king.startChangeShow();
    EXPECT_TRUE(tickUntil([&] { return !state.isTransforming; }));
    tick(5);
    EXPECT_EQ(received(56).size(), 1u);
    EXPECT_EQ(state.process(), FightProcess::idle);
    EXPECT_FALSE(king.isActive);
    EXPECT_EQ(king.animation(), 18);
    EXPECT_EQ(seenOf("gfx/Monster", "Monster_3_1"), 1);
    EXPECT_EQ(seenOf("gfx/Monster", "Monster_3_0"), 0);
}

TEST_F(RolesTest, MonsterThatChangesAsideEndsOnlyAPlaybackThatWaitsForIt) {
    // It does not belong to the fighters, so tick() would not update it and the loop does so
    // itself. Without sheets, one update is enough to end the change.
    const auto monster = make<Monster>(field, 1, 1125);  // without sheets
    for (const auto process : {FightProcess::shot, FightProcess::monsterSkill, FightProcess::shockWave}) {
        state.beginPlayback(process);
        monster->setMonsterAnim(17);
        monster->startChangeShow();
        monster->update();
        // A shot does not wait for the monster and still owes its completion; the other two are
        // settled.
        EXPECT_EQ(state.owesCompletion(), process == FightProcess::shot);
    }
}

TEST_F(RolesTest, UnknownMonsterIsRefusedAndOneThatWillFlyTurnsLater) {
    EXPECT_FALSE(fighters.monsters().addMonster(1, 999));
    EXPECT_FALSE(fighters.monsters().getFirstMonster());
    Monster& ghost = addMonster(2, sample::kGhost, 800, Face::left);
    // With kind 1 the order is only kept in newFace and the face stays; with kind 2 the monster
    // turns at once.
    ghost.turn.movementKind = 1;
    ghost.orderFace(Face::right);
    EXPECT_EQ(ghost.face(), Face::left);
    EXPECT_EQ(ghost.newFace, Face::right);
    ghost.turn.movementKind = 2;
    ghost.orderFace(Face::right);
    EXPECT_EQ(ghost.face(), Face::right);
}

}  // namespace
}  // namespace game
