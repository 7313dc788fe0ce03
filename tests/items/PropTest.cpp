/*
 * Writes item tables of its own and checks how rows become templates and records become held
 * items. A template is found by its sid in the shared PropManage, and a held item refers to the
 * row of its template while it carries its own count, time and binding. The rest covers texts, the
 * columns of small kinds, lists of slots and the tables beside the items.
 */
#include <climits>

#include "items/model/PropKinds.h"
#include "tests/items/ItemsTest.h"

namespace game {
namespace {

using PropTest = ItemsTest;

TEST_F(PropTest, ATemplateIsReadFromItsRow) {
    Utils::addResourceText("TXT_PACKAGE_HORN", "Horn");
    // Columns are found by caption, not by position. The broken part abc is skipped, and the price
    // 4, which lacks its days, reads as 0 for 0 days. An unknown propType falls back to prop and a
    // superCount of -3 to 1.
    table("Prop.bin", "name|sid|propType|superCount|optType|decomposeItems|pointPrice|giftsPrice|pointPrice|pointPrice",
          {"TXT_PACKAGE_HORN|1|pet_Prop|99|2057|1001:2;abc;1002:1|10;7|5;1|90;-1|4", "|2|nonsense|-3"});
    const Prop& horn = item(1);
    EXPECT_EQ(horn.name(), "Horn");
    EXPECT_EQ(horn.row().propType, PropType::petProp);
    EXPECT_TRUE(horn.getCanUse() && horn.getCanSale() && horn.getCanReCast());
    EXPECT_FALSE(horn.getCanWear() || horn.getCanPreview() || horn.getCanSplit());
    ASSERT_EQ(horn.row().decomposeItems.size(), 2u);
    EXPECT_EQ(horn.row().decomposeItems[0].count, 2);
    EXPECT_EQ(horn.row().decomposeItems[1].sid, 1002);
    std::vector<int> prices;
    for (const Price& price : horn.row().pointPrice) prices.insert(prices.end(), {price.value, price.days});
    EXPECT_EQ(prices, (std::vector{10, 7, 90, -1, 0, 0}));
    EXPECT_EQ(item(2).row().propType, PropType::prop);
    EXPECT_EQ(item(2).row().superCount, 1);
}

TEST_F(PropTest, TheLaterTableHasASidAndOnlyWeaponsMayHaveNone) {
    // Within a table the last row of a sid counts, hence level 5; between tables Gem takes sid 1
    // from Prop. A negative sid is refused.
    table("Prop.bin", "sid|level", {"1|1", "2|1", "2|5", "-4|1"});
    table("Gem.bin", "sid", {"1"});
    // Sid 3 goes to PetProp, so it is no Weapon any more, but 0 stays a valid weapon.
    table("Weapon.bin", "sid", {"0", "3"});
    table("PetProp.bin", "sid", {"3"});
    table("PetEquipment.bin", "sid|wearType|needStage", {"4|Pet_aid|2"});
    const PropManage& props = PropManage::shared();
    EXPECT_TRUE(props.find<Gem>(1));
    EXPECT_EQ(item(2).getLevel(), 5);
    EXPECT_FALSE(props.find<Weapon>(3));
    EXPECT_TRUE(props.find<Weapon>(0));
    EXPECT_FALSE(props.find(-4));
    EXPECT_FALSE(props.create(5));
    EXPECT_EQ(item<PetEquipment>(4).wearType(), WearType::petAid);
    EXPECT_EQ(item<PetEquipment>(4).row().needStage, 2);
}

TEST_F(PropTest, AHeldItemSharesItsTemplatesRowAndLeavesItAsItIs) {
    table("LuckyRune.bin", "sid|salePrice|deposit", {"1|30|2000000000"});
    const auto rune = held<LuckyRune>(1, {i8(1), i16(5), 0, i8(10)});
    EXPECT_EQ(&rune->row(), &item<LuckyRune>(1).row());
    EXPECT_TRUE(rune->bound && rune->isExpired() && rune->getCanRenewal() && rune->getCanSplit());
    EXPECT_EQ(rune->renewalType, 10);
    EXPECT_EQ(rune->getPrice(), 150);
    // 5 * 2,000,000,000 does not fit in an int, so the product ends at INT_MAX.
    EXPECT_EQ(rune->getDepositPrice(), INT_MAX);
    EXPECT_EQ(item(1).count, 1);
    // A count of 0 is priced as a single item.
    EXPECT_EQ(PropManage::shared().create(1, 0)->getPrice(), 30);
}

TEST_F(PropTest, TimesAndQualitiesHaveTheirTexts) {
    for (const auto& [key, value] : {std::pair{"TXT_MENU_HAS_EXPIRED", "over"},
                                     {"TXT_UNION_GUILD_DAY", "d"},
                                     {"TXT_MENU_HOURS", "h"},
                                     {"TXT_MENU_MIN", "m"},
                                     {"TXT_MAIL_BUY_GOODS_DEADLINE", "lasting"},
                                     {"TXT_MALL_DEADLINE_FOREVER", "ever"},
                                     {"TXT_MALL_TIPS_GOODS_DEADLINE_YEAR", "/s year"},
                                     {"TXT_MALL_DEADLINE_DAY", "/d days"},
                                     {"TXT_MALL_LEGEND", "legend"}}) {
        Utils::addResourceText(key, value);
    }
    table("Prop.bin", "sid", {"1"});
    // The largest whole unit is shown and the rest dropped: 90,000 seconds are 25 hours but read
    // 1d, and 86,399, one second short of a day, read 23h. Below 0 there is no end.
    for (const auto& [seconds, shown] : {std::pair{0, "over"},
                                         {90'000, "1d"},
                                         {86'399, "23h"},
                                         {3600, "1h"},
                                         {1800, "30m"},
                                         {-1, "lasting"},
                                         {-9, "lasting"}}) {
        EXPECT_EQ(held(1, {i8(0), i16(1), seconds, i8(0)})->getRemainTime(), shown);
    }
    for (const auto& [days, shown] : {std::pair{-1, "ever"}, {365, "1 year"}, {30, "30 days"}}) {
        EXPECT_EQ((Price{5, days}.timeToString()), shown);
    }
    for (const int quality : {-1, 0, 1, 7}) EXPECT_STREQ(qualityBgImageName(quality), "pack_box_gray.png");
    EXPECT_STREQ(qualityBgImageName(2), "pack_box_white.png");
    EXPECT_EQ(colorToString(6), "legend");
}

TEST_F(PropTest, SmallKindsReadTheirOwnColumns) {
    // Reading ends at the first missing column: stp_2 is absent, so the 0.75 of stp_3 is not
    // reached, while the 0 of stp_0 is a value.
    table("GodRune.bin", "sid|gp|stp_0|stp_1|stp_3", {"1|0.5|0|0.25|0.75"});
    // Here a 0 means no award and is skipped.
    table("LuckyStar.bin", "sid|awardId|awardId|awardId|awardId", {"2|0|1001|0|1002"});
    table("OpenGetGiftProp.bin", "sid|awardId", {"3|1001;1002;"});
    table("MoonCard.bin", "sid|awardPropID|awardPropID|awardPropID", {"4|301|0|"});
    // Two numbers are stage and level; three are not accepted and leave stage 0 and level 1.
    table("EggNormalProp.bin", "sid|stageLevel", {"5|1;20", "6|1;2;3"});
    // For canRenewal the word true counts and 1 does not.
    table("Bubble.bin", "sid|wearType|canRenewal", {"7||true", "8|common|1"});
    EXPECT_EQ(item<GodRune>(1).row().successValues, (std::vector{0.f, 0.25f}));
    EXPECT_EQ(item<GroupableProp>(1).row().gp, 0.5f);
    EXPECT_EQ(item<LuckyStar>(2).row().awardIds, (std::vector{1001, 1002}));
    EXPECT_EQ(item<GiftsBag>(3).row().awardIds, (std::vector{1001, 1002}));
    EXPECT_EQ(item<MonthCardProp>(4).getRewards(), std::vector{301});
    EXPECT_EQ(item<PetEggProp>(5).row().petLevel, 20);
    EXPECT_EQ(item<PetEggProp>(6).row().petStage, 0);
    EXPECT_EQ(item<PetEggProp>(6).row().petLevel, 1);
    EXPECT_EQ(item<Bubble>(7).wearType(), WearType::bubble);
    EXPECT_EQ(item<Bubble>(8).wearType(), WearType::common);
    EXPECT_TRUE(item(7).getCanRenewal());
    EXPECT_FALSE(item(8).getCanRenewal());
}

TEST_F(PropTest, ThreeSmallKindsHaveMoreInTheirRecords) {
    Utils::addResourceText("TXT_PACKAGE_ABOUT", "Holds /d gold");
    table("DynamicMoneyBox.bin", "sid|description", {"1|TXT_PACKAGE_ABOUT"});
    table("MarkProp.bin", "sid|description", {"2|TXT_PACKAGE_ABOUT"});
    table("QuenchingProp.bin", "sid|quenchAddExp", {"3|40"});
    // The copy must keep the 500 from the record, or the text would lack its amount.
    EXPECT_EQ(held(1, {stack(), 500})->copy()->description(), "Holds 500 gold");
    EXPECT_EQ(held(2, {stack(), "For Lan"})->description(), "For Lan");
    // An empty text in the record leaves the description of the row, with its placeholder
    // unfilled.
    EXPECT_EQ(held(2, {stack(), ""})->description(), "Holds /d gold");
    const auto material = held(3, {stack(), 12});
    EXPECT_EQ(material->as<QuenchingProtocol>()->currentExp(), 12);
    EXPECT_EQ(material->as<QuenchingProtocol>()->baseExp(), 40);
}

TEST_F(PropTest, AListOfSlotsStopsWhereItCannotBeReadAndKeepsTheRest) {
    table("Prop.bin", "sid", {"1"});
    const Fields first{i16(4), 1, stack(7)}, last{i16(9), 1, stack()};
    // The unknown sid 77 ends the list, so the good slot after it is lost as well; a count of
    // INT_MAX ends with the bytes.
    const struct {
        Fields body;
        int count;
        std::size_t kept;
    } cases[] = {{{first, last}, 2, 2},
                 {{first, i16(5), 77, stack(), last}, 3, 1},
                 {{first, i16(5), 1, i8(0)}, 2, 1},
                 {{first, last}, INT_MAX, 2}};
    // The same list is passed to every round, so readSlots has to replace what the round before
    // left in it.
    Slots slots;
    for (const auto& [body, count, kept] : cases) {
        PackageUnit in(8502, body.bytes);
        EXPECT_EQ(readSlots(in, count, PackType::depositBox, slots), count == static_cast<int>(kept));
        ASSERT_EQ(slots.size(), kept);
        EXPECT_EQ(findSlot(slots, 4)->prop->count, 7);
        EXPECT_EQ(slots.back()->pack, PackType::depositBox);
        EXPECT_FALSE(findSlot(slots, 5));
    }
}

TEST_F(PropTest, TheTablesBesideTheItemsAreRead) {
    // Percent 2500 is divided by 100 and 7.9 cut to 7. The flags differ in what they take as yes:
    // 1 for swallowAsk, TRUE for canUse, but not true for canConcise.
    table("EquipSkill.bin", "sid|percent|addMaxPercent|swallowAsk|canUse|canConcise", {"1|2500|7.9|1|TRUE|true"});
    // YES sets isShapeshift, but 1 does not set isHide.
    table("Buff.bin", "sid|magicDefense|isShapeshift|isHide", {"2|15|YES|1"});
    // Names are matched in either case, and the second TALENT row replaces the first.
    table("RandomAttribute.bin", "attributeName|maxValue", {"add_life|5", "TALENT|6", "TALENT|7"});
    const PropManage& props = PropManage::shared();
    const EquipSkill& skill = *props.equipmentSkillWithSkillID(1);
    EXPECT_EQ(skill.percent, 25);
    EXPECT_EQ(skill.addMaxPercent, 7);
    EXPECT_TRUE(skill.swallowAsk && skill.canUse && !skill.canConcise);
    EXPECT_EQ(props.findBuff(2)->magicDef, 15);
    EXPECT_TRUE(props.findBuff(2)->isShapeshift && !props.findBuff(2)->isHide);
    EXPECT_EQ(props.findRandomAttribute(kAddLifeType)->value, 5);
    EXPECT_EQ(props.findRandomAttribute(10)->value, 7);
    EXPECT_FALSE(props.findRandomAttribute(0));
}

}  // namespace
}  // namespace game
