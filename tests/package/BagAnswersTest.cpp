/*
 * Sends the bag's requests to the test server and checks that the game ends up with what the
 * server holds. A test sends one or more requests, and settle() then waits for the answers and
 * compares packs, money, wears and pets on both sides. Positions change as items move, so the
 * tests look them up again through at() where they need them. The last test leaves the bag aside
 * and reads the records and profiles of other players.
 */
#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "bag/pets/PetManager.h"
#include "sandbox/server/SampleItems.h"
#include "session/CommonManage.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

class BagAnswersTest : public GameTest {
  protected:
    using enum PackType;

    ServerPlayer& player() { return server().player; }
    static PackManage& bag() { return PackManage::shared(); }
    // Asks the server's player, not the game's bag. An item he does not have gives -1, which the
    // tests use to show that it is gone.
    int at(int sid) { return player().positionOf(sid).value_or(-1); }

    // Once the answers are read, the game has all as the server has it.
    void settle() {
        awaitAnswers(8);
        for (const PackType pack : {items, equipment, pet}) {
            std::map<int, std::pair<int, int>> known, held;
            // Both maps are keyed by position, so the order in which the slots are listed plays no
            // part, but an item at a wrong place or with a wrong count does.
            for (const auto& slot : bag().slots(pack)) known[slot->position] = {slot->prop->sid(), slot->prop->count};
            for (const auto& [position, item] : player().container(pack)) held[position] = {item.sid, item.count};
            EXPECT_EQ(known, held);
        }
        EXPECT_EQ(ownPlayer().wears.size(), player().worn.size() + 1);  // and the pet
        EXPECT_EQ(ownPlayer().gold.amount, player().gold);
        EXPECT_EQ(ownPlayer().gifts.amount, player().coupons);
        EXPECT_EQ(PetManager::shared().pets().size(), player().pets.size());
    }
};

TEST_F(BagAnswersTest, StacksAreSplitJoinedSortedAndSold) {
    // Both positions are taken before the split, because the new stack fills the first empty
    // place.
    const int rubies = at(sample::kRuby), free = bag().firstEmptyPositionInPack(items);
    bag().sendSplit(items, rubies, 4);
    settle();
    EXPECT_EQ(bag().findPropIndex(sample::kRuby, items), free);
    bag().sendMoveProp(items, rubies, items, free);
    settle();
    // The four split off and the five left behind make nine again, now at the new place.
    EXPECT_EQ(bag().getPackageProp(free, items)->prop->count, 9);
    bag().sendCollatePack(items);
    settle();
    // Joining left a gap where the rubies were. Sorting closes it, and with as many stacks as at
    // the start the first empty place is the same as before.
    EXPECT_EQ(bag().firstEmptyPositionInPack(items), free);

    // The price has to be read while the stack is still there, and the position is asked for again
    // because sorting may have moved it.
    const int gold = player().gold + bag().getPackageProp(at(sample::kRuby), items)->prop->getPrice();
    bag().sendSellProp(items, at(sample::kRuby));
    settle();
    EXPECT_FALSE(bag().findProp(sample::kRuby, items));
    EXPECT_EQ(player().gold, gold);
}

TEST_F(BagAnswersTest, EquipmentIsRenewedWornTakenOffAndDecomposed) {
    constexpr int kHat = static_cast<int>(WearType::hat);
    const int cap = at(sample::kGunnerCap), coupons = player().coupons;
    // Renewal and putting on go out without a wait between them; both rely on the cap still being
    // at this position.
    bag().sendRenewal(equipment, cap, RenewalCurrency::gifts, 7);
    bag().sendPutOnEquipment(cap, kHat);
    settle();
    EXPECT_LT(player().coupons, coupons);
    EXPECT_EQ(ownPlayer().getWearSid(WearType::hat), sample::kGunnerCap);
    // The helmet worn until now has changed places with the cap, so it lies where the cap was.
    EXPECT_EQ(at(sample::kKnightHelmet), cap);

    // The cap goes to place 40, and the next request decomposes what is there, so the order of the
    // two matters.
    bag().sendTakeOffEquipment(kHat, 40);
    bag().sendDecompose(equipment, 40);
    settle();
    EXPECT_EQ(ownPlayer().getWearSid(WearType::hat), 0);
    EXPECT_EQ(at(sample::kGunnerCap), -1);
    EXPECT_EQ(bag().findPropCount(sample::kScrapIron, items), 100);  // a full stack and a new one
}

TEST_F(BagAnswersTest, WhatCanBeUsedIsUsedUpAndABoxNeedsRoom) {
    for (const PackType pack : {items, pet}) {
        // Loops over a copy of the slots, since using an item changes the pack during the loop.
        for (const auto& slot : Slots(bag().slots(pack))) {
            if (!slot->prop->getCanUse()) continue;
            // Read before the use, because the slot may be emptied by it. The count covers the
            // whole pack, so one use must lower it by exactly one.
            const int sid = slot->prop->sid(), count = bag().findPropCount(sid, pack);
            SCOPED_TRACE(sid);
            // The text goes along with every use; one of the items takes it as the player's new
            // name, which is checked after the loop.
            bag().sendUseProp(pack, slot->position, {"Hai"});
            settle();
            EXPECT_EQ(bag().findPropCount(sid, pack), count - 1);
        }
    }
    EXPECT_EQ(ownPlayer().name, "Hai");

    while (player().store({sample::kKeepsakeMedal})) continue;
    // The loop above stored medals until the server had no room left, but only on the server. Its
    // list brings the game up to date before the box is opened.
    receive(player().list(items));
    bag().sendUseProp(items, at(sample::kLuckyBox));
    settle();
    EXPECT_EQ(bag().result(), PackManage::kPackFull);
}

TEST_F(BagAnswersTest, TheRecordsOfPlayersAreReadToTheirLastByte) {
    for (int uid = 2000; uid < 2008; ++uid) {
        ServerPlayer other = ServerPlayer::other(uid);
        // Even uids give 0 and odd ones 1, so records with both values are read.
        other.guild = uid % 2;
        other.favor = 17;
        PackageUnit in(0, other.otherRecord().bytes);
        EXPECT_TRUE(PlayerManage::shared().readOtherPlayerBasicInfo(PlayerType::other, uid, in));
        // Bytes left over would mean that reader and writer disagree about the fields, even if the
        // reader reported success.
        EXPECT_FALSE(in.hasMore());
        receive(other.profile());
        EXPECT_EQ(CommonManage::shared().viewedHero->uid, uid);
        EXPECT_EQ(CommonManage::shared().viewedHero->favor, 17);
    }
}

}  // namespace
}  // namespace game
