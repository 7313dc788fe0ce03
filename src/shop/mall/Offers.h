#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "bag/Goods.h"
#include "engine/input/MenuItem.h"
#include "engine/scene/Label.h"

// What the mall and the sale window both do with an offer.
namespace game {

// Opens the buy window. For an item that only couples or guild leaders may buy, other players get a hint instead.
void buyOffer(const Goods& goods);

// Whether the reply that the bag has just read answers a purchase or a present, successful or not.
bool hasAnsweredOrder();

// Roughly how long it is until the sale starts or ends. `now` is the server's time.
std::string saleCountdown(const Goods& goods, std::int64_t now);

// A text in the shops' colour. One that is wider than `room` is made smaller, unless that is 0.
Ref<Label> shopLabel(std::string_view words, float size, float room = 0);
// The currency's icon; the diamond for one that has none.
Ref<Sprite> currencyIcon(BuyType currency, float scale);
void strikeThrough(Label& price, Size line, Color color);
// The looks of a button without a picture of its own for the disabled state.
Looks greyWhenDisabled(std::string_view picture);

}  // namespace game
