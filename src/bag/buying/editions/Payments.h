#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "core/network/PackageUnit.h"
#include "engine/base/Callback.h"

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

// What the player has paid for and the server has not answered yet. It outlives the run in protected form.
class Receipts {
  public:
    // Without a key of its own, each role on each server has one.
    explicit Receipts(Callback<const std::string&> send, std::string key = {});

    // Stores it first.
    void send(std::string_view receipt);
    void sendAgain();
    // The server answers them in their order.
    void dropOldest();

  private:
    std::string key() const;
    std::vector<std::string> load() const;
    void save(const std::vector<std::string>& receipts) const;

    Callback<const std::string&> mSend;
    std::string mKey;
};

}  // namespace game::Payments
