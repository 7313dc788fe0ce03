#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/Keeper.h"

namespace game {

class SendablePack;

enum class PelodinLoginType { yv, lomaru };
enum class PelodinShareTarget { tulvo, yv, jt };

// The platform of the publisher Pelodin: its two kinds of account, its shares and its payments. It lasts for the whole
// run. The parameters of a payment hold tokens, and are for no log.
class PelodinPlatformManager : public Keeper<PelodinPlatformManager> {
  public:
    static constexpr bool kOutlivesLogin = true;

    PelodinLoginType loginType = PelodinLoginType::yv;

    static void doPelodinLogin(PelodinLoginType kind);
    static void shareMessageToPlatform(PelodinShareTarget target, std::string_view title, std::string_view text);

    // On any thread.
    static void handleInvaidToken();
    // Also the answer to an alert after which the player can't go on.
    static void logoutSDKandExitGame();

    // Tells the server.
    void onPaymentEnd(bool isPaid, const std::string& order) const;
    // Tells the server, after a login, of the paid orders that it has not confirmed.
    void doNoticeServerLoginSucc(const std::vector<std::string>& orders) const;

  private:
    void writePaymentParameters(SendablePack& request) const;
};

}  // namespace game
