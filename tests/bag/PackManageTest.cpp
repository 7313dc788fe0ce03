/*
 * Feeds server replies to the bag's model and reads back what it then holds, with no window
 * involved. Tests mostly set a container of the server's player, have it sent as a list, and ask
 * the shared PackManage about places, counts and room. Others send single replies to see which
 * result, hint or notification follows. What a reply leaves behind stays in the shared manager, so
 * later steps of a test build on earlier ones.
 */
#include "actors/players/PlayerManage.h"
#include "core/Texts.h"
#include "sandbox/server/SampleItems.h"
#include "tests/bag/BagTest.h"

namespace game {
namespace {

using namespace sample;
using enum PackType;

class PackManageTest : public BagTest {
  protected:
    // Replaces the whole pack on the server and sends it, so what lay there before and is not
    // named again is gone.
    void hold(PackType pack, ServerItems held) {
        server().player.container(pack) = std::move(held);
        receive(server().player.list(pack));
    }
};

// Notes the last command at the moment it is notified. That tells not just how often a queue is
// posted to but also for which reply.
struct Listener : Object {
    void hear() { commands.push_back(PackManage::shared().lastCommand()); }
    std::vector<int> commands;
};

TEST_F(PackManageTest, ListsAndSizesTellWhatIsWhereAndWhereThereIsRoom) {
    hold(items, {{0, {kRuby, 5}}, {1, {kTopaz}}, {3, {kRuby, 2}}});
    receive(Reply{8539, i16(40), i16(30)});
    EXPECT_EQ(ownPlayer().equipmentPackSize, 40);
    EXPECT_EQ(bag().firstEmptyPositionInPack(items), 2);
    EXPECT_EQ(bag().emptyCountInpack(items), 27);
    EXPECT_EQ(bag().findPropCount(kRuby, items), 7);
    // Rubies lie at 0 and at 3; the place given is that of the smaller, later stack.
    EXPECT_EQ(bag().findPropIndex(kRuby, items), 3);
    EXPECT_FALSE(bag().findProp(kRuby, equipment));
    EXPECT_FALSE(bag().getPackageProp(2, items));
    receive(Reply{8539, i16(40), i16(3)});
    // Place 2 is still empty, but three items are held and the size is now 3, so there is no room.
    // Room is a matter of the number held, not of gaps.
    EXPECT_EQ(bag().firstEmptyPositionInPack(items), -1);

    hold(depositBox, {{0, {kRuby}}});
    // Before the box has been given a size it reports no room, although a single item lies in it.
    EXPECT_EQ(bag().firstEmptyPositionInPack(depositBox), -1);
    bag().depositBoxSize = 2;
    EXPECT_EQ(bag().firstEmptyPositionInPack(depositBox), 1);

    hold(pet, {{0, {kCopperEgg, 3}}});
    EXPECT_EQ(bag().findPropCount(kCopperEgg, pet), 3);
    // Place 0 is taken, yet looking up by place yields nothing for the pet pack, while counting
    // works. Worn things below are the reverse: found by place, not by sid.
    EXPECT_FALSE(bag().getPackageProp(0, pet));

    receive(server().player.wear({kStarStaff}));
    EXPECT_EQ(bag().getPackageProp(static_cast<int>(WearType::weapon), worn)->prop->sid(), kStarStaff);
    EXPECT_FALSE(bag().findProp(kStarStaff, worn));
}

TEST_F(PackManageTest, AnUnknownItemEndsItsList) {
    hold(items, {{0, {kRuby}}, {1, {kUnknownItem}}, {2, {kTopaz}}});
    // The topaz at place 2 is a known item but is dropped with the unknown one before it; the ruby
    // read earlier stays.
    ASSERT_EQ(bag().slots(items).size(), 1u);
    EXPECT_TRUE(bag().findProp(kRuby, items));
}

TEST_F(PackManageTest, AfterAReloadASlotIsStillThereOnlyWithTheSameItem) {
    constexpr int kDay = 86400;
    const ServerItem hat{.sid = kWitchHat, .secondsLeft = 30 * kDay}, stone{soulStone(4, 2)};
    const ServerItem staff{.sid = kStarStaff, .soulStone = soulStone(5, 3), .holes = {kRuby}};
    // Takes the item by value, so the change is made to a copy and the original can serve in the
    // next case.
    const auto but = [](ServerItem item, void (*change)(ServerItem&)) {
        change(item);
        return item;
    };
    // Each row holds the item before, the item after, and whether they count as the same. Time may
    // run down a little, here by 600 seconds of 30 days, but a drop to one day is another item. A
    // different count, binding, stone, hole, skill or soul makes it another item too.
    const std::tuple<ServerItem, ServerItem, bool> cases[] = {
        {staff, staff, true},
        {hat, but(hat, [](ServerItem& item) { item.secondsLeft -= 600; }), true},
        {hat, but(hat, [](ServerItem& item) { item.secondsLeft = kDay; }), false},
        {hat, but(hat, [](ServerItem& item) { item.secondsLeft = -1; }), false},
        {hat, but(hat, [](ServerItem& item) { item.sid = kStrawHat; }), false},
        {hat, but(hat, [](ServerItem& item) { item.bound = true; }), false},
        {{kRuby, 2}, {kRuby, 99}, false},
        {staff, but(staff, [](ServerItem& item) { item.soulStone = 0; }), false},
        {staff, but(staff, [](ServerItem& item) { item.holes = {kTopaz}; }), false},
        {staff, but(staff, [](ServerItem& item) { item.refinedSkills[0] = kStormCall; }), false},
        {stone,
         but(stone,
             [](ServerItem& item) {
                 item.soul.values = {{2, 40}};
             }),
         false}};
    for (const auto& each : cases) {
        const auto& [before, after, isSame] = each;
        hold(pet, {{4, before}});
        // Index 0 of the list, not place 0: the item lies at place 4. The Ref keeps the old entry
        // alive when the reload replaces the list.
        const Ref<PackageProp> asked = bag().slots(pet).at(0);
        hold(pet, {{4, after}});
        EXPECT_EQ(bag().isStillThere(*asked), isSame) << "case " << &each - cases;
        // The very same item, but at place 5: the place has to match as well.
        hold(pet, {{5, before}});
        EXPECT_FALSE(bag().isStillThere(*asked));
    }
}

TEST_F(PackManageTest, PurchasesAndPresentsTellHowTheyEnded) {
    // For purchases, 26 has a hint of its own about the full pack; for presents, the same 26 gives
    // the general failure. The -3 must come back negative, so the byte is read with its sign.
    for (const auto& [command, result, hint] : {std::tuple{8522, 125, "TXT_MALL_BUYSUC"},
                                                {8522, 26, "TXT_PACKAGE_WARN_PACK_FULL"},
                                                {8522, -3, "TXT_MALL_TIPS_BUY_FAILED"},
                                                {8531, 125, "TXT_MALL_SEND_SUCCESS"},
                                                {8531, 26, "TXT_MALL_TIPS_SEND_GIFTS_FAILED"}}) {
        receive(Reply{command, i8(result)});
        EXPECT_EQ(bag().result(), result);
        EXPECT_TRUE(takeHint(text(hint))) << hint;
    }
}

TEST_F(PackManageTest, AForgeResultHoldsCopiesOfWhatItNames) {
    hold(items, {{3, {kRuby, 2}}});
    // After kind and result the reply names two items by pack and place: place 3, where the rubies
    // lie, and place 2 of pack 3, the worn things.
    receive(Reply{8534, i8(1), i8(125), i8(0), i16(3), i8(3), i16(2)});
    // A reference, so the checks in the loop below see what later replies make of the list.
    const Slots& made = bag().forgeResult().items;
    EXPECT_EQ(bag().result(), kSuccess);
    ASSERT_EQ(made.size(), 2u);
    EXPECT_EQ(made[1]->pack, worn);
    made[0]->prop->count = 1;
    EXPECT_EQ(bag().findPropCount(kRuby, items), 2);

    for (const int kind : {7, -1}) {
        // A kind out of range must also clear the two items of the result before it.
        receive(Reply{8534, i8(kind), i8(125), i8(0), i16(3), i8(0), i16(-1)});
        EXPECT_TRUE(made.empty());
    }
}

TEST_F(PackManageTest, EveryReplyIsPostedAndOnlyARefusedWearRedressesTheFigure) {
    const auto replies = make<Listener>(), wears = make<Listener>();
    replies->observe<&Listener::hear>(PackManage::kQueue);
    wears->observe<&Listener::hear>(PlayerManage::kWearsChanged);
    receive({Reply{8513, i8(0)}, Reply{8513, i8(1)}, Reply{8512}});
    EXPECT_EQ(replies->commands, (std::vector{8513, 8513, 8512}));
    EXPECT_EQ(wears->commands.size(), 1u);
    // The empty 8512 came last but brings no result, so that of the second 8513 still stands.
    EXPECT_EQ(bag().result(), 1);
}

TEST_F(PackManageTest, CutRepliesNeitherOpenTheLockNorResizeTheBag) {
    tolerate("packet 8539");
    tolerate("packet 8552");
    const int size = ownPlayer().itemPackSize;
    // A whole 8539 carries two sizes; this one ends after the first, and the item pack keeps the
    // size it had.
    receive({Reply{8552, i16(2)}, Reply{8552, i8(0)}, Reply{8539, i16(7)}});
    EXPECT_EQ(bag().lockState(), BagLockState::locked);
    EXPECT_EQ(ownPlayer().itemPackSize, size);
}

}  // namespace
}  // namespace game
