#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "bag/Goods.h"
#include "engine/input/MenuItem.h"
#include "engine/scene/Label.h"

// What the mall and the sale window do alike with an offer.
namespace game {

// Opens the buy window, unless the item is only for couples or guild leaders and he is none: then he is told so.
void buyOffer(const Goods& goods);

// Whether the reply that the bag has just read is to a purchase or a present, whatever came of it.
bool hasAnsweredOrder();

// Roughly how long it is until the sale starts or ends, at this time of the server.
std::string saleCountdown(const Goods& goods, std::int64_t now);

// In the shops' colour; what is wider than its room is made smaller.
Ref<Label> shopLabel(std::string_view words, float size, float room = 0);
// The diamond for a currency that has no icon.
Ref<Sprite> currencyIcon(BuyType currency, float scale);
void strikeThrough(Label& price, Size line, Color color);
// For a button that has no picture for that.
Looks greyWhenDisabled(std::string_view picture);

}  // namespace game
