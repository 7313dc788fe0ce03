/*
 * Checks an item's icon by the layers it is made of: helpers build items from fresh rows, and the
 * visible children of the view are turned into one line of names, from back to front. The tests
 * then change count, cell and size, move the icon out of the scene and back, and tap through a
 * list of actions.
 */
#include "items/views/GoodsView.h"

#include "items/pets/Pet.h"
#include "items/views/ItemReward.h"
#include "items/views/ListMenuView.h"
#include "tests/support/PackageTest.h"
#include "ui/animation/Actor.h"
#include "ui/text/SpriteText.h"

namespace game {
namespace {

class GoodsViewTest : public PackageTest {
  protected:
    // An item with the picture "pack_gold.png".
    template <class Kind>
    static Ref<Kind> item(void (*change)(typename Kind::Row&) = [](typename Kind::Row&) {}) {
        auto row = std::make_shared<typename Kind::Row>();
        row->icon = "pack_gold.png";
        change(*row);
        return make<Kind>(std::move(row));
    }

    // The names of the visible pictures, from the bottom up.
    static std::string layersOf(const Node& icon) {
        // A sprite is named by its file without the extension. What is neither a sprite nor an
        // actor reads as the count label.
        std::string layers;
        for (const auto& child : icon.children()) {
            if (!child->isVisible()) continue;
            if (!layers.empty()) layers += ' ';
            if (const auto* sprite = dynamic_cast<const Sprite*>(child.get())) {
                layers += std::filesystem::path(TextureCache::shared().pathOf(sprite->texture().get())).stem();
            } else {
                layers += dynamic_cast<const Actor*>(child.get()) ? "glow" : "count";
            }
        }
        return layers;
    }
    static std::string layersOf(const Ref<Prop>& shown) { return layersOf(*make<GoodsView>(shown.get())); }

    static Ref<Weapon> weaponWithEverything() {
        auto weapon = item<Weapon>([](WeaponRow& row) {
            row.weaponType = 2, row.setID = 1, row.color = 6;
            // A stone of level 9 can select another of the row's pictures, so they are all the
            // same here.
            row.icon2 = row.icon3 = row.icon4 = row.icon5 = row.icon;
        });
        weapon->soulStone = *item<SoulStone>(
            [](SoulStoneRow& row) { row.level = 9, row.quality = 4, row.color = 3, row.effecstSoulStone = 1; });
        weapon->soulStone->suit = {.suitAttributeType = SuitAttributeType::fire, .level = 2};
        weapon->isIllusion = true;
        weapon->count = 2;
        weapon->remainTime = 0;
        return weapon;
    }
};

TEST_F(GoodsViewTest, AnIconHasTheMarksOfItsItemInTheirOrder) {
    EXPECT_EQ(layersOf(weaponWithEverything()),
              "pack_weapon_max_bg pack_box_blue pack_borner_mark_orange pack_gold level_9 pack_fire pack_fire count "
              "fusion_icon fade_mask pack_expired glow");
    // A colour without a set, or a set with colour 2, earns equipment no mark.
    EXPECT_EQ(layersOf(item<Equipment>([](EquipmentRow& row) { row.color = 5; })), "pack_gold");
    EXPECT_EQ(layersOf(item<Equipment>([](EquipmentRow& row) { row.color = 2, row.setID = 1; })), "pack_gold");
    EXPECT_EQ(layersOf(item<Pet>([](PetRow& row) { row.color = 4; })), "pack_box_blue pack_gold");
    EXPECT_EQ(layersOf(item<Pet>([](PetRow& row) { row.color = 7; })), "pack_gold");

    const auto stone = item<SoulStone>([](SoulStoneRow& row) { row.quality = 4, row.effecstSoulStone = 0; });
    // Type 0 shows one sun at level 1; level 3 and type 7 show nothing.
    for (const auto& [type, stars, layers] :
         {std::tuple{0, 1, "pack_gold pack_sun"}, {0, 3, "pack_gold"}, {7, 1, "pack_gold"}}) {
        stone->suit = {.suitAttributeType = static_cast<SuitAttributeType>(type), .level = stars};
        EXPECT_EQ(layersOf(stone), layers);
    }
}

TEST_F(GoodsViewTest, WithoutItemOrPictureItIsEmpty) {
    tolerate("lost.png");
    const auto lost = item<Prop>([](PropRow& row) { row.icon = "lost.png"; });
    // A count above 1 must not appear when there is no picture to carry it.
    lost->count = 5;
    EXPECT_EQ(layersOf(lost), "");
    EXPECT_EQ(layersOf(Ref<Prop>()), "");
    EXPECT_FALSE(rewardOf(nullptr, 3).icon);
}

TEST_F(GoodsViewTest, CountAndCellFollowItsOwner) {
    const auto held = make<PackageProp>(PackType::items, 0, item<Prop>());
    held->prop->count = 25;
    const auto icon = make<GoodsView>(*held);
    // The number passed here steers what is seen: -1 keeps the label, 0 hides the whole icon and 1
    // brings it back. getCount still gives the 25 of the item.
    icon->setCount(-1);
    EXPECT_EQ(layersOf(*icon), "pack_gold count");
    EXPECT_EQ(layersOf(*rewardOf(held->prop.get(), 25).icon), "pack_gold");
    icon->setCount(0);
    EXPECT_FALSE(icon->isVisible());
    icon->setCount(1);
    EXPECT_TRUE(icon->isVisible());
    EXPECT_EQ(icon->getCount(), 25);

    for (const bool hasCell : {true, false}) {
        // A lifted icon leaves its cell behind, so the background shows again only at normal size,
        // and only if it was switched on.
        icon->setShowBackground(hasCell);
        icon->toLiftSize();
        EXPECT_EQ(layersOf(*icon), "pack_gold");
        EXPECT_EQ(icon->boundingBox().size().width, 100);
        icon->toNormalSize();
        EXPECT_EQ(layersOf(*icon), hasCell ? "goods_bg pack_gold" : "pack_gold");
    }
}

TEST_F(GoodsViewTest, TheGlowGoesOnAfterTheIconWasTakenOutOfItsCell) {
    const auto icon = make<GoodsView>(weaponWithEverything().get());
    // The local reference keeps the icon alive while it is out of the scene.
    scene().add(icon).remove();
    scene().add(icon);
    run(0.3f);
    // The glow is the topmost layer, hence the last child.
    EXPECT_GT(dynamic_cast<const Actor&>(*icon->children().back()).step(), 0);
}

TEST_F(GoodsViewTest, TheListOfActionsReportsEnabledRowsOnly) {
    auto& list = scene().add(make<ListMenuView>(Size{156, 286}, std::vector<std::string>{"Details", "Use", "Sell"}));
    std::vector<int> chosen;
    list.menuItemSelected = slot(&list, [&](int row) { chosen.push_back(row); });
    list.setItemText("Put on", 1);
    // Bit n stands for row n: 0b011 enables rows 0 and 1, so the tap on Sell, row 2, is not
    // reported.
    list.setItemEnabled(0b011);
    for (const char* row : {"Put on", "Sell", "Details"}) tap(row);
    EXPECT_EQ(chosen, (std::vector{1, 0}));
}

}  // namespace
}  // namespace game
