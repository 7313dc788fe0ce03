/*
 * Stacks the menu's image buttons from the bottom up and then sizes itself and its background to
 * fit them. A button hands its entry to unionManageSelect and removes the menu.
 */
#include "guild/management/UnionManageView.h"

#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "guild/UnionLook.h"
#include "guild/management/UnionManageItems.h"
#include "ui/Layout.h"

namespace game {

UnionManageView::UnionManageView(Size button) {
    constexpr int kButtonTouches = -2000;
    constexpr float kGap = 6;
    constexpr std::pair<UnionManageItem, const char*> kFromTheBottom[] = {
        {UnionManageItem::leave, "btn_quitunion_nor.png"},           {UnionManageItem::positions, "btn_manage_nor.png"},
        {UnionManageItem::levelUp, "btn_union_levelup_nor.png"},     {UnionManageItem::war, "btn_union_war_nor.png"},
        {UnionManageItem::wealthShares, "btn_union_wealth_nor.png"}, {UnionManageItem::buffs, "btn_buff_manage.png"}};
    const ResPath images(kUnionImages);
    const bool hasBuffs = !toBool(ServerSwitches::getValueByKey("CLOSE_UNION_BUFF_MANAGE"));

    // One step behind the buttons, -1999 against -2000, so that a button gets its touch before
    // touchBegan closes the menu.
    takeTouches(kButtonTouches + 1, false);
    auto& menu = add(make<Menu>(kButtonTouches), {.order = 1});
    float y = kGap;
    for (const auto& entry : kFromTheBottom) {
        if (entry.first == UnionManageItem::buffs && !hasBuffs) continue;
        // remove() comes last, because nothing of this view may be used after it.
        const auto choose = [this, item = entry.first] {
            unionManageSelect(item);
            remove();
        };
        menu.addItem(entry.second, {.at = {kGap, y}, .anchor = {0, 0}}, slot(this, choose)).scaleTo(button);
        y += button.height + kGap;
    }
    // y already includes the gap above the last button: five buttons 40 high give 6 + 5 * 46 =
    // 236.
    setSize({button.width + 2 * kGap, y});
    addPanel(*this, "common_pop_bg.png", {{}, size()});
}

bool UnionManageView::touchBegan(const Touch&) {
    remove();
    return false;
}

}  // namespace game
