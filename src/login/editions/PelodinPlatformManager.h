#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/Keeper.h"

namespace game {

class SendablePack;

enum class PelodinLoginType { yv, lomaru };
enum class PelodinShareTarget { tulvo, yv, jt };

// The platform of the publisher Pelodin: its two kinds of account, its shares and its payments. The parameters of a
// payment hold tokens, which must never be logged.
class PelodinPlatformManager : public Keeper<PelodinPlatformManager> {
  public:
    static constexpr bool kOutlivesLogin = true;

    PelodinLoginType loginType = PelodinLoginType::yv;

    static void doPelodinLogin(PelodinLoginType kind);
    static void shareMessageToPlatform(PelodinShareTarget target, std::string_view title, std::string_view text);

    // Called when the platform no longer accepts the player's token, on any thread: logs the player out.
    static void handleInvaidToken();
    // Logs the player out at the publisher, after which the game goes back to the login.
    static void logoutSDKandExitGame();

    // Tells the server how a payment has ended.
    void onPaymentEnd(bool isPaid, const std::string& order) const;
    // Tells the server, after a login, of the paid orders that it has not confirmed yet.
    void doNoticeServerLoginSucc(const std::vector<std::string>& orders) const;

  private:
    void writePaymentParameters(SendablePack& request) const;
};

}  // namespace game
