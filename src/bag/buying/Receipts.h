#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "bag/buying/ChargeStrategy.h"
#include "core/Keeper.h"
#include "core/network/PackageUnit.h"

namespace game {

// What differs between the strategies' receipts. It lasts for the whole run: a payment may end after the logout.
struct ReceiptForm {
    // The request for one of them. False when none can be made of it yet.
    bool (*send)(const std::string& receipt);
    // The one request for all that earlier logins have left; without it each has its own.
    void (*sendAll)(const std::vector<std::string>& receipts) = nullptr;

    // Of how many texts the payment's result consists; 0 for any.
    std::size_t parts = 0;
    // The order with which the payment began is stored instead, readable, and the server's reply names it.
    bool isOrder = false;
    // The server's reply; without a name in it, it is for the oldest that was sent.
    int confirmation = ChargeStrategy::kCreditReply;
    // Else one that the server refuses is sent again at the next three logins.
    bool endsWhenRefused = false;

    // Where they are stored; without it each role on each server has a key of its own.
    const char* key = nullptr;
    const char* between = "|nextReceipt|";
    // It is stored: who else has a record of the payment may forget it.
    void (*onStored)() = nullptr;

    bool takes(std::string_view result) const;
};

// What players have paid for and the server has not confirmed yet. Who pays is noted when the payment begins. Its
// result is stored under him whenever it comes, also in the background or after the logout, and is sent only while he
// is logged in. So it lasts for the whole run.
class Receipts : public Keeper<Receipts> {
  public:
    static constexpr bool kOutlivesLogin = true;

    Receipts();

    // At each login; null when the server learns of the payments by itself.
    void setForm(const ReceiptForm* form);
    // Those of the player that this login has not sent yet.
    void sendAgain();
    // Any reply about payments. Leaves the packet read.
    void readAnswer(PackageUnit& in);

    // Whether the player has some under this key.
    bool isWaiting(const std::string& key) const;
    // Whether the payment that began last is known to be somebody else's.
    bool isOthersPayment() const { return mPayer.isKnown() && mPayer != playerHere(); }

  private:
    struct Payer {
        int server = -1, role = 0;

        bool isKnown() const { return role != 0; }
        bool operator==(const Payer&) const = default;
    };
    struct Receipt {
        std::string text;
        Payer payer;
        int refusals = 0;

        // One without a payer is from before payers were noted, and is for whoever comes first.
        bool isOf(const Payer& player) const { return !payer.isKnown() || payer == player; }
    };
    using List = std::vector<Receipt>;

    // Unknown until his role has arrived.
    static Payer playerHere();

    void onPurchaseBegins(Object* info);
    void onPaid(Object* result);
    void storeWaiting();
    void request(const std::string& receipt);
    void settle(const std::string& receipt, bool isDone);

    std::string keyOf(const Payer& payer) const;
    List load(const std::string& key) const;
    bool save(const std::string& key, const List& receipts) const;

    const ReceiptForm* mForm = nullptr;
    Payer mPayer;  // of the payment that began last
    std::string mOrder;
    List mUnstored;                     // until the store can be written, or the first login names the form
    std::vector<std::string> mAwaited;  // sent by this login, the oldest first
};

}  // namespace game
