/*
 * Opens the sale window once and takes its three tabs in turn, sending each one damaged copies of
 * the list that belongs to it. The window stays open throughout, so a tab may be opened after
 * others have already taken damage.
 */
#include "sandbox/server/SampleItems.h"
#include "shop/mall/sale/SalePromotionView.h"
#include "tests/fuzz/Fuzz.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

using SalesFuzz = Fuzzing<GameTest>;

TEST_F(SalesFuzz, DamagedListsOfTheSaleWindowAreShown) {
    const Fields counted{i16(9), sample::kRuby, i16(8), i16(0), i16(26), i16(25), i8(1), 0, i16(0), 0,  1000,
                         90000,  i8(70),        i8(2),  i16(7), 30,      i16(-1), 90,    5, 2,      100};
    const std::tuple<const char*, int, Fields> examples[] = {
        {"Sale", 8638, {i16(2), counted, counted}},
        {"tab_mall_11_discount_nor.png", 8635, {2, i16(1), i8(0), i16(4), i8(1), 3600, 2}},
        {"tab_mall_11_vip_nor.png", 8636, {2, i16(101), i8(1), i16(107), i8(0), 3600, 5}}};
    make<SalePromotionView>()->show();
    for (const auto& [tab, command, example] : examples) {
        tap(tab);
        // The tab gets time to open before the first damaged list arrives for it.
        run(0.3f);
        for (Fuzz fuzz(10); fuzz.goesOn();) {
            receive(fuzz.damaged(Reply{command, example}));
            // A frame after each packet makes the window draw that list before the next one
            // replaces it.
            run(Engine::kFrame);
        }
    }
}

}  // namespace
}  // namespace game
