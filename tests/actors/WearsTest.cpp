/*
 * Feeds blocks of worn items to PlayerManage and checks what the players wear and what it does to
 * their totals. A block holds a uid, a count and, for each item, its cell, its sid and its record;
 * it comes alone or within a player's record. WearsView notes the combat total whenever
 * kWearsChanged is posted, so its list tells both how often views hear of a change and what they
 * can read by then.
 */
#include "actors/players/PlayerManage.h"
#include "items/pets/Pet.h"
#include "sandbox/server/SampleItems.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

class WearsTest : public GameTest {
  protected:
    static bool readWears(const Fields& block) {
        PackageUnit in(8510, block.bytes);
        return PlayerManage::shared().getWears(in);
    }
    static Fields worn(WearType type, const ServerItem& item) {
        return {i16(static_cast<int>(type)), item.sid, item.record()};
    }
};

class WearsView : public Object {
  public:
    WearsView() { observe<&WearsView::refresh>(PlayerManage::kWearsChanged); }
    std::vector<int> combats;

  private:
    // The total is read during the notification itself, so a post made before the totals are
    // worked out would note the old value.
    void refresh() { combats.push_back(ownPlayer().totals.combat); }
};

TEST_F(WearsTest, TheOwnTotalsFollowWhatIsWornAndViewsHearOfIt) {
    const auto view = make<WearsView>();
    const int self = ownPlayer().uid;
    const ServerPet& pet = *server().player.fightingPet();
    // The empty block takes everything off and gives the value that the dressed player has to
    // exceed.
    EXPECT_TRUE(readWears({self, i8(0)}));
    EXPECT_TRUE(
        readWears({self, i8(3), i16(14), i16(pet.sid), pet.record(), worn(WearType::weapon, {sample::kStarStaff}),
                   worn(WearType::hat, {.sid = sample::kGunnerCap, .secondsLeft = 0})}));
    ASSERT_EQ(view->combats.size(), 2u);
    EXPECT_GT(view->combats[1], view->combats[0]);
    EXPECT_EQ(ownPlayer().getEquipment<Pet>(WearType::pet)->uid, pet.uid);
    EXPECT_EQ(ownPlayer().getWearSid(WearType::weapon), sample::kStarStaff);
    // The expired hat still lies in its cell, but its sid is given as 0.
    EXPECT_TRUE(ownPlayer().getEquipment(WearType::hat));
    EXPECT_EQ(ownPlayer().getWearSid(WearType::hat), 0);

    // A block for a player who isn't held is refused, and it neither changes the own wears nor
    // tells the views.
    EXPECT_FALSE(readWears({4711, i8(0)}));
    EXPECT_EQ(ownPlayer().wears.size(), 3u);
    EXPECT_EQ(view->combats.size(), 2u);
}

TEST_F(WearsTest, TheyAlsoFollowWhenTheOwnPlayerIsListedAmongTheMembersOfARoom) {
    const auto view = make<WearsView>();
    const int dressed = ownPlayer().totals.combat;
    // The own player comes dressed from the login. His record now lists nothing worn, so his total
    // has to fall, with a single notification.
    server().player.worn.clear();
    PackageUnit in(0, server().player.otherRecord().bytes);
    EXPECT_TRUE(PlayerManage::shared().readOtherPlayerBasicInfo(PlayerType::self, ownPlayer().uid, in));
    ASSERT_EQ(view->combats.size(), 1u);
    EXPECT_LT(view->combats[0], dressed);
}

TEST_F(WearsTest, AnUnknownItemEndsTheBlockAndWhatWasReadStays) {
    // The ring comes after the unknown item and isn't read, though its own entry is whole.
    EXPECT_FALSE(readWears({ownPlayer().uid, i8(3), worn(WearType::hat, {sample::kGunnerCap}), i16(2),
                            sample::kUnknownItem, worn(WearType::ring, {sample::kCopperRing})}));
    ASSERT_EQ(ownPlayer().wears.size(), 1u);
    EXPECT_EQ(ownPlayer().getWearSid(WearType::hat), sample::kGunnerCap);
}

TEST_F(WearsTest, AnotherPlayerComesDressedAndHisCopyCanChangeAlone) {
    const ServerPlayer sent = ServerPlayer::other(2002);
    PackageUnit in(0, sent.otherRecord().bytes);
    EXPECT_TRUE(PlayerManage::shared().readOtherPlayerBasicInfo(PlayerType::opponent, sent.uid, in));
    EXPECT_FALSE(in.hasMore());
    const Player& other = *PlayerManage::shared().getPlayer(sent.uid);

    // The 10 is added to the uid, 2002 + 10 = 2012. The copy has items of its own, so letting its
    // weapon expire leaves the other player's untouched.
    const auto copy = other.copyPlayer(10);
    findSlot(copy->wears, static_cast<int>(WearType::weapon))->prop->remainTime = 0;
    EXPECT_EQ(copy->uid, 2012);
    EXPECT_EQ(copy->getWearSid(WearType::weapon), 0);
    EXPECT_EQ(other.getWearSid(WearType::weapon), sent.worn.at(static_cast<int>(WearType::weapon)).sid);
}

}  // namespace
}  // namespace game
