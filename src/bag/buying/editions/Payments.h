#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/network/PackageUnit.h"

// Steps that several payment strategies have in common.
namespace game::Payments {

inline constexpr int kOrderReply = 5041;

// What the server has ordered from the publisher's store.
struct Order {
    std::string id;
    int price = 0;
};

// Reads the reply with the order. None when the server has refused it; the player has then been told.
std::optional<Order> readOrder(PackageUnit& in);

void showWaiting();
void hideWaiting();
// Hides the waiting wheel and tells the player that the payment has failed.
void fail();

// Joins the texts to one, which the Java part takes apart again.
std::string forJava(const std::vector<std::string>& texts);

}  // namespace game::Payments
