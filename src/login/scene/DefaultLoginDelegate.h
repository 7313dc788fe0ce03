#pragma once

#include <string>
#include <string_view>

#include "core/network/QueueKeeper.h"
#include "core/network/SendablePack.h"
#include "engine/scene/Layer.h"
#include "login/ServersManager.h"
#include "login/scene/DefaultLoginView.h"
#include "login/scene/LoginManager.h"
#include "login/scene/RegisterView.h"
#include "login/scene/ServerListView.h"

namespace game {

// The controller of the login scene. The player chooses a game server and logs in at the center server, which says
// where that one is; there he is let into the game. Whatever fails ends in a message, and he can try again. Here he
// logs in with an account of the game's own.
class DefaultLoginDelegate : public QueueKeeper<Layer> {
  public:
    DefaultLoginDelegate();

  protected:
    // The replies that subclasses read in their own way.
    static constexpr int kLoginResult = 3, kTrialResult = 7, kEntry = 16, kRecoveryResult = 9010;

    void onEntered() override;

    virtual Ref<LoginView> createLoginView();
    // Tells the player what is missing for a login.
    virtual bool checkGameLoginConditions();
    virtual void doGameLogin() { sendGameLogin(mAccount.name, mAccount.password); }
    // Where there is a newer client.
    virtual std::string getVersionUpdateURL() const;

    // A list has brought a choice, or the player has made one.
    virtual void onServerSelected() {}
    virtual void chooseServer();
    virtual void enterGame(const Account& account);
    virtual void openRegistration();
    virtual void readServerList(PackageUnit& in);

    DefaultLoginView::Handlers formHandlers();
    // The player waits for an answer; the tip's key may be null.
    void await(const char* tip);
    // Sends the request as soon as the client is linked to its server, and awaits the answer.
    void request(const char* tip, Callback<> send, std::optional<ServerAddress> gameServer = {});
    void requestForServerList();
    void requestForGameLogin();
    void registerAccount(const Account& account);
    // A request to log in, up to the configuration's version.
    static SendablePack beginLogin(int main = 1030, int sub = 2);
    // In the form that most logins have.
    void sendGameLogin(std::string_view user, std::string_view password, SendablePack login = beginLogin()) const;
    bool checkServerSelected();
    void selectServer(const ServerBase& server);
    // Loads the game and goes to the received server. False when its address is none; the player has then been told.
    bool moveToGameServer();
    void readRefusal(PackageUnit& in);
    void readTrial(PackageUnit& in);
    void readPasswordAnswer(PackageUnit& in);
    // Opens the scene that the game server names.
    void switchToScene(PackageUnit& in);
    // Ends an attempt that was turned down, and tells the player so.
    void refuse();
    // Why it refuses, the server says in a message of its own, before or after; refuse() stands in when none comes.
    void awaitReason();

    ServersManager mServers;
    ReceivedServer mReceived;
    Account mAccount;
    std::string mDeviceInfo;
    LoginView* mView = nullptr;
    Weak<RegisterView> mRegistration;

  private:
    // Shows the message, and then fetches the servers if there are none yet.
    void tell(const char* message);
    // The network ends an attempt.
    void fail();
    void onSilence();
    void onLinkEnded(Object* reason);

    void findPassword(const std::string& account);
    void tryPlay();

    void readLogin(PackageUnit& in);
    void onConfigDownloaded(bool success);
    void sendGameServerVerify() const;
    void readRegistration(PackageUnit& in);
    void readEntry(PackageUnit& in);
    void readAccountText(PackageUnit& in);
    void saveGameData() const;

    Ref<LoginManager> mRequests;
    Weak<ServerListView> mServerList;
};

}  // namespace game
