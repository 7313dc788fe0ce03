/*
 * Shows a held item's description next to the list of actions for it. The list's rows, the entries
 * of offeredActions() and the values of ItemAction must keep the same order, because choose()
 * turns a row number straight into an action. The menu does nothing itself: it closes and reports
 * the choice to its owner.
 */
#include "bag/popups/PackContentMenu.h"

#include <fmt/core.h>

#include <algorithm>
#include <array>

#include "core/Colors.h"
#include "core/SearchPaths.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "engine/input/Menu.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "items/model/Equipment.h"
#include "items/model/SuitName.h"
#include "items/pets/Pet.h"
#include "items/views/ListMenuView.h"
#include "ui/Layout.h"

namespace game {

namespace {

class GoodsIntroductionView : public Node {
  public:
    explicit GoodsIntroductionView(const Prop& item) {
        const ResPath images("UI/Common", "UI/Pack");
        setSize({180, 286});
        addPanel(*this, "common_pop_bg.png", {{}, size()});

        const Color color = Utils::goodsLevelToColor(item.getColor());
        // The text is laid out downwards: the lower edge of the name, which may wrap, decides
        // where the level goes.
        const float levelTop = addText(nameWithSuit(item, SunSuit::shown), 280, {124, 0}, color).boundingBox().y - 2;
        if (item.getLevel() >= 1 && (item.as<Equipment>() || item.as<SoulStone>())) {
            addText(fmt::format("+{}", item.getLevel()), levelTop, {}, color);
        }
        // Below a name of several lines there is less room.
        const float top = levelTop - 24;
        // With top at 224 the box gets the full 197, with top at 126 only 123. The lower limit of
        // 1 keeps the height positive under a very long name.
        addText(item.description(), top, {168, std::clamp(top - 3, 1.0f, 197.0f)}, kWhite);
        if (item.bound) add(make<Sprite>("pack_binding.png"), {.at = {177, 3}, .anchor = {1, 0}});
    }

  private:
    Label& addText(std::string_view words, float top, Size box, Color color) {
        return add(make<Label>(words, TextStyle{.size = 18, .color = color, .box = box, .align = Align::left}),
                   {.at = {6, top}, .anchor = {0, 1}});
    }
};

// Whether each row of the list can be chosen. Quenching has no row: the list has no room for it.
std::array<bool, 7> offeredActions(const Prop& item, PackContentMenu::Form form) {
    using enum PackContentMenu::Form;
    // The entries not named become false, so only the first row can be chosen.
    if (form == inMail || (form == onRole && item.as<Pet>())) return {true};
    if (form == onRole) return {true, true, false, false, false, item.getCanRenewal()};
    return {true,
            item.getCanUse() || item.getCanWear(),
            item.getCanDecompose(),
            item.getCanForging(),
            item.getCanSplit(),
            item.getCanRenewal(),
            item.getCanSale()};
}

Ref<ListMenuView> makeActionList(const Prop& item, PackContentMenu::Form form) {
    const auto isOffered = offeredActions(item, form);
    // Empty captions are kept, since dropping one would move all later rows to the wrong action.
    auto captions = splitString(text("TXT_PACKAGE_TIPS_ACTION_ALL"), ",", EmptyPieces::keep);
    // More captions than entries would make rows that the mask knows nothing about.
    captions.resize(std::min(captions.size(), std::size(isOffered)));
    const auto list = make<ListMenuView>(Size{156, 286}, captions);
    const char* use = item.getCanWear() ? "TXT_PACKAGE_TIPS_PUT_ON" : "TXT_PACKAGE_PROMPT_USE";
    // For an item in use the same row takes it off. It still reports ItemAction::use, so the owner
    // has to tell the two apart.
    list->setItemText(text(form == PackContentMenu::Form::onRole ? "TXT_PACKAGE_WIN" : use),
                      static_cast<int>(ItemAction::use));
    std::uint32_t mask = 0;
    // Bit n stands for row n. A worn item that can be renewed has rows 0, 1 and 5, which gives 1 +
    // 2 + 32 = 35.
    for (std::size_t row = 0; row < std::size(isOffered); ++row) mask |= std::uint32_t{isOffered[row]} << row;
    list->setItemEnabled(mask);
    return list;
}

}  // namespace

PackContentMenu::PackContentMenu(PackageProp& held, Callback<PackageProp&, ItemAction> onChosen, Form form)
    : mHeld(&held), mOnChosen(std::move(onChosen)) {
    centerConetentView({336, 286});
    content().add(make<GoodsIntroductionView>(*held.prop));
    content().add(makeActionList(*held.prop, form), {.at = {180, 0}}).menuItemSelected =
        slot<&PackContentMenu::choose>(this);
    content()
        .add(make<Menu>())
        .addItem("btn_back_normal_nor.png", {.at = {175, 281}, .anchor = {1, 1}}, slot<&PackContentMenu::dismiss>(this))
        .setScale(0.7f);
}

void PackContentMenu::choose(int row) {
    // Closes first, so that this menu is out of the way of any window the callback opens.
    dismiss();
    mOnChosen(*mHeld, static_cast<ItemAction>(row));
}

}  // namespace game
