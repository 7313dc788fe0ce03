/*
 * Builds a popup with a row for each offer: a strip that shows the multiple, the currency and the
 * price, and a button beside it. A tap only hands the offer's number, counted from 1, to the
 * callback. The rows are built once from the list given, so new prices need a new window.
 */
#include "activities/daily/ExchangePowerView.h"

#include <fmt/format.h>

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "ui/buttons/TextRow.h"

namespace game {

namespace {

Ref<Node> makeExchangeItem(const ExchangeData& offer, int number) {
    const ResPath images("UI/Mall", "UI/experience", "UI/Pack");
    const auto item = make<NineSlice>("mall_recharge_nor.png", Size{478, 106});
    item->add(make<Sprite>(fmt::format("exp_{}.png", number)), {.at = {52, 53}});
    const std::string times = fill(text("TXT_CHAT_SEVERAL_TIMES_EXPERIENCE"), {{"/s", fmt::format("{}.0", number)}});
    item->add(make<Label>(times, TextStyle{.size = 22, .color = {255, 194, 119}}),
              {.at = {100, 72}, .anchor = {0, 0.5f}});
    item->add(make<Sprite>(offer.currency == ExchangeData::kGold ? "pack_gold.png" : "pack_point.png"),
              {.at = {112, 34}})
        .setScale(0.375f);
    item->add(make<Label>(std::to_string(offer.price), TextStyle{.size = 22}), {.at = {132, 34}, .anchor = {0, 0.5f}});
    return item;
}

}  // namespace

ExchangePowerView::ExchangePowerView(std::span<const ExchangeData> offers, const Callback<int>& onExchangePower)
    : FramedPopup({.size = {518, 640}, .title = "TXT_MENU_DUIHUAN"}) {
    const ResPath images("UI/Common");
    for (int number = 1; const ExchangeData& offer : offers) {
        // The first offer stands on top and the next ones follow 114 lower, 8 more than a strip's
        // height: offer 1 at 526, offer 5 at 70. A sixth would land at -44, below the window's
        // edge.
        const float y = 640 - 114 * static_cast<float>(number);
        content().add(makeExchangeItem(offer, number), {.at = {259, y}});
        addButton(textButton("com_btn_normal_nor.png", "TXT_MENU_DUIHUAN"), {.at = {404, y}},
                  slot(this, [onExchangePower, number] { onExchangePower(number); }));
        ++number;
    }
}

}  // namespace game
