/*
 * Builds the panel of the deposit box: a title with the guild level's icon, a button that asks the
 * server to sort the box, and a grid of 100 cells, of which the guild's data decides how many are
 * open.
 */
#include "guild/stores/DepositBoxView.h"

#include "bag/PackManage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/FontLabel.h"
#include "guild/UnionLook.h"
#include "guild/UnionManage.h"
#include "ui/Layout.h"

namespace game {

DepositBoxView::DepositBoxView(IconMover& mover) {
    constexpr int kCells = 100;
    // This stays in scope to the end of the constructor, because addTitle() also loads its picture
    // by a bare name.
    const ResPath images(kUnionImages, "UI/Pack", "UI/Icon");
    setSize(kSize);
    addPanel(*this, "pop_bg.png", {{}, kSize});
    addPanel(*this, "bg_ellipse_5.png", {{11, 10}, {453, 560}});
    addTitle();
    add(make<Menu>()).addItem("btn_union_arrange_nor.png", {.at = {72, 604}}, slot(this, [] {
                                  PackManage::shared().sendCollatePack(PackType::depositBox);
                              }));

    mGrid = &add(make<PackGrid>(Size{453, 550}, kCells, PackType::depositBox, mover), {.at = {16, 15}});
    mGrid->setOpenCells(UnionManage::shared().myUnion().getUnionPackCount());
    mGrid->cells().reload();
}

void DepositBoxView::addTitle() {
    constexpr float kHighestIcon = 70;
    auto& title = add(make<FontLabel>(text("TXT_MENU_CANGKU_GEREN"), "ui_bmfont_30_nor.fnt"), {.at = {237, 612}});
    title.setScale(0.9f);

    const auto& guilds = UnionManage::shared();
    const UnionLevel* level = guilds.getUnionLevelByLevel(guilds.myUnion().level);
    // Without data for the level, or without an icon in it, the title stands alone.
    if (!level || level->icon.empty()) return;
    // The bounding box includes the scale of 0.9: a title 200 wide takes up 180, so the icon
    // starts at 237 + 90 + 12 = 339.
    auto& icon = add(make<Sprite>(level->icon),
                     {.at = {237 + title.boundingBox().size().width / 2 + 12, 604}, .anchor = {0, 0.5f}});
    if (icon.size().height > kHighestIcon) icon.scaleTo({0, kHighestIcon});
}

}  // namespace game
