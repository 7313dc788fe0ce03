#pragma once

#include <string>
#include <string_view>

#include "core/network/QueueKeeper.h"
#include "engine/scene/Layer.h"
#include "login/LoginManager.h"
#include "login/LoginView.h"
#include "login/RegisterView.h"
#include "login/ServerListView.h"
#include "login/ServersManager.h"

namespace game {

// The controller of the login scene. The player chooses a game server and logs in at the center server, which says
// where that one is; there he is let into the game. Whatever fails ends in a message, and he can try again. Here he
// logs in with an account of the game's own.
class DefaultLoginDelegate : public QueueKeeper<Layer> {
  public:
    DefaultLoginDelegate();

  protected:
    void onEntered() override;

    virtual Ref<LoginView> createLoginView();
    // Tells the player what is missing for a login.
    virtual bool checkGameLoginConditions();
    virtual void doGameLogin() { sendGameLogin(mAccount.name, mAccount.password); }
    // Where there is a newer client.
    virtual std::string getVersionUpdateURL() const;

    bool checkServerSelected();
    void requestForGameLogin();
    void sendGameLogin(std::string_view user, std::string_view password) const;
    void chooseServer();
    // Ends an attempt that was turned down, and tells the player so.
    void refuse();
    virtual void readServerList(PackageUnit& in);

    std::string mDeviceInfo;

  private:
    // Sends the request as soon as the client is linked to its server. The player waits for the answer.
    void request(const char* tip, Callback<> send, std::optional<ServerAddress> gameServer = {});
    void requestForServerList();
    void selectServer(const ServerBase& server);
    // Shows the message, and then fetches the servers if there are none yet.
    void tell(const char* message);
    // The network ends an attempt.
    void fail();
    // Why it refuses, the server says in a message of its own, before or after; refuse() stands in when none comes.
    void awaitReason();
    void onSilence();
    void onLinkEnded(Object* reason);

    void enterGame(const Account& account);
    void findPassword(const std::string& account);
    void tryPlay();
    void openRegistration();
    void registerAccount(const Account& account);

    void readLogin(PackageUnit& in);
    void readRefusal(PackageUnit& in);
    void onConfigDownloaded(bool success);
    void sendGameServerVerify() const;
    void readRegistration(PackageUnit& in);
    void readTrial(PackageUnit& in);
    void readEntry(PackageUnit& in);
    void readAccountText(PackageUnit& in);
    void readPasswordAnswer(PackageUnit& in);
    void saveGameData() const;

    Ref<LoginManager> mRequests;
    ServersManager mServers;
    ReceivedServer mReceived;
    Account mAccount;
    LoginView* mView = nullptr;
    Weak<ServerListView> mServerList;
    Weak<RegisterView> mRegistration;
};

}  // namespace game
