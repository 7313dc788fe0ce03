#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "bag/buying/ChargeStrategy.h"
#include "core/Keeper.h"
#include "core/network/PackageUnit.h"

namespace game {

// How the receipts of one payment strategy look, and how they are sent and stored. A form must exist for the whole run
// of the game, since a payment may end after the logout.
struct ReceiptForm {
    // Sends one receipt to the server. False when the game can't make a request of it yet.
    bool (*send)(const std::string& receipt);
    // Sends all receipts that earlier logins have left, in one request. When null, each is sent by itself.
    void (*sendAll)(const std::vector<std::string>& receipts) = nullptr;

    // How many texts the payment's result consists of; 0 means any number.
    std::size_t parts = 0;
    // Whether the receipt is the order with which the payment began, and not the payment's result. An order is stored
    // as plain text, and the server's reply names it.
    bool isOrder = false;
    // The reply that answers a receipt. If it names none, it is for the oldest one that was sent.
    int confirmation = ChargeStrategy::kCreditReply;
    // Whether a receipt is deleted when the server refuses it. If not, it is sent again at the next three logins.
    bool endsWhenRefused = false;

    // The key under which the receipts are stored. When null, each role on each server has a key of its own.
    const char* key = nullptr;
    const char* between = "|nextReceipt|";
    // Called when a receipt has been stored. Other records of the payment can be deleted then.
    void (*onStored)() = nullptr;

    // Whether the payment's result has this form.
    bool takes(std::string_view result) const;
};

// The receipts of payments that the server has not confirmed yet. When a payment begins, its player is noted. The
// receipt is stored for that player whenever it comes, also in the background or after the logout, and is sent only
// while he is logged in. So this keeper outlives the login.
class Receipts : public Keeper<Receipts> {
  public:
    static constexpr bool kOutlivesLogin = true;

    Receipts();

    // To be called at each login. Null when the server learns of the payments by itself.
    void setForm(const ReceiptForm* form);
    // Sends the player's receipts that have not been sent since the login.
    void sendAgain();
    // Takes any reply about payments. Rewind the packet before it is read again.
    void readAnswer(PackageUnit& in);

    // Whether a receipt of the player is stored under this key.
    bool isWaiting(const std::string& key) const;
    // Whether the payment that began last is known to be another player's.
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

        // An older version of the game noted no payers. Its receipts belong to the first player who logs in.
        bool isOf(const Payer& player) const { return !payer.isKnown() || payer == player; }
    };
    using List = std::vector<Receipt>;

    // The player who is logged in; unknown until the server has sent his role.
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
    Payer mPayer;                       // of the payment that began last
    std::string mOrder;                 // with which that payment began
    List mUnstored;                     // wait until the store can be written, or the first login names the form
    std::vector<std::string> mAwaited;  // sent by this login, the oldest first
};

}  // namespace game
