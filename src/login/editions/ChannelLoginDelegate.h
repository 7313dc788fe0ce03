#pragma once

#include "login/scene/SDKLoginDelegate.h"

namespace game {

// The publishers whose logins differ only in what their request holds and in where a newer client is found.
enum class LoginChannel {
    ZoriRiza,
    FisCa,
    QO,
    QAVP,
    FimBor,
    Parvix,
    KorVen,
    XQ,
    Brev,
    BrevNuvelo,
    RUV,
    HemLotRax,
    SorVik,
    Wolta,
    Ternu,
    TYV,
    Gavro,
    Morpa
};

class ChannelLoginDelegate : public SDKLoginDelegate {
  public:
    explicit ChannelLoginDelegate(LoginChannel channel) : mChannel(channel) {}

  protected:
    // The publisher's user and password are no account of the game, and are not stored.
    void onSdkLoginEnd() override {}
    void doGameLogin() override;
    std::string getVersionUpdateURL() const override;

  private:
    LoginChannel mChannel;
};

// The delegate of one publisher as a class of its own, which can be registered for the login scene.
template <LoginChannel channel>
struct SDKLoginDelegateOf : ChannelLoginDelegate {
    SDKLoginDelegateOf() : ChannelLoginDelegate(channel) {}
};

}  // namespace game
