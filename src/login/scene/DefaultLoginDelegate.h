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

// The controller of the login scene. The player chooses a game server and logs in at the center server, which answers
// with the address of that game server. The game server then lets the player in. Whatever fails ends in a message, and
// the player can try again. This class takes accounts of the game's own; subclasses take those of publishers.
class DefaultLoginDelegate : public QueueKeeper<Layer> {
  public:
    DefaultLoginDelegate();

  protected:
    // The replies that subclasses read in their own way.
    static constexpr int kLoginResult = 3, kTrialResult = 7, kEntry = 16, kRecoveryResult = 9010;

    void onEntered() override;

    virtual Ref<LoginView> createLoginView();
    // False when something is missing for a login; the player is told what.
    virtual bool checkGameLoginConditions();
    virtual void doGameLogin() { sendGameLogin(mAccount.name, mAccount.password); }
    // The address from which the player can get a newer client.
    virtual std::string getVersionUpdateURL() const;

    // Called when a server has been chosen, by a new list of servers or by the player.
    virtual void onServerSelected() {}
    virtual void chooseServer();
    virtual void enterGame(const Account& account);
    virtual void openRegistration();
    virtual void readServerList(PackageUnit& in);

    DefaultLoginView::Handlers formHandlers();
    // Lets the player wait for an answer. `tip` is the key of the text that is shown meanwhile, or null.
    void await(const char* tip);
    // Sends the request as soon as there is a link to the right server, and lets the player wait for the answer.
    void request(const char* tip, Callback<> send, std::optional<ServerAddress> gameServer = {});
    void requestForServerList();
    void requestForGameLogin();
    void registerAccount(const Account& account);
    // Begins a request to log in. Its first fields are the version of the configuration.
    static SendablePack beginLogin(int main = 1030, int sub = 2);
    // Completes and sends a request to log in, with the fields that most editions have.
    void sendGameLogin(std::string_view user, std::string_view password, SendablePack login = beginLogin()) const;
    bool checkServerSelected();
    void selectServer(const ServerBase& server);
    // Loads the game and goes to the game server in mReceived. False when its address is unusable; the player has then
    // been told.
    bool moveToGameServer();
    void readRefusal(PackageUnit& in);
    void readTrial(PackageUnit& in);
    void readPasswordAnswer(PackageUnit& in);
    // Opens the scene that the game server names.
    void switchToScene(PackageUnit& in);
    // Ends an attempt to log in that was refused, and tells the player so.
    void refuse();
    // The server tells the reason of a refusal in a message of its own, which comes before or after the refusal. When
    // none comes, this calls refuse() after a moment.
    void awaitReason();

    ServersManager mServers;
    ReceivedServer mReceived;
    Account mAccount;
    std::string mDeviceInfo;
    LoginView* mView = nullptr;
    Weak<RegisterView> mRegistration;

  private:
    // Shows the message. When the player has read it, the list of servers is fetched if there is none yet.
    void tell(const char* message);
    // Ends an attempt to log in, and tells the player that the network has failed.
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
