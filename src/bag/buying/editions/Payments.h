#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/network/PackageUnit.h"

// The steps that the strategies of other publishers have in common.
namespace game::Payments {

inline constexpr int kOrderReply = 5041;

// What the server has ordered from the publisher's store.
struct Order {
    std::string id;
    int price = 0;
};

// None when the server has refused it; the player has then been told.
std::optional<Order> readOrder(PackageUnit& in);

void showWaiting();
void hideWaiting();
// Ends the wait with a hint.
void fail();

// As the Java part takes them apart.
std::string forJava(const std::vector<std::string>& texts);

}  // namespace game::Payments
