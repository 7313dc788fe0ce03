#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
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

// The link may break while the player pays, and the logout ends the strategy. Should the payment that begins now
// succeed after that, its result goes to this function.
void keepIfLoggedOut(std::function<void(const std::string& result)> keep);

// What the player has paid for and the server has not answered yet. It outlives the run in protected form.
class Receipts {
  public:
    // False when no request can be made of the receipt.
    using Send = bool (*)(const std::string& receipt);

    // Without a key of its own, each role on each server has one.
    explicit Receipts(Send sendOne, std::string key = {});

    // A payment begins: its receipt is stored even if the player is logged out by then.
    void expect() const;
    // Stores it first. False when it could not be sent.
    bool send(const std::string& receipt);
    // Those that this login has not sent yet.
    void sendAgain();
    // The server answers them in the order in which they were sent. A credit that comes while none is awaited is for
    // some other payment, and drops none.
    void dropOldest();

  private:
    std::string key() const;
    bool request(const std::string& receipt);

    Send mSend;
    std::string mKey;
    std::vector<std::string> mAwaited;
};

}  // namespace game::Payments
