#pragma once

#include <deque>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "core/Keeper.h"
#include "core/platform/JavaCalls.h"

namespace game {

// The subject of a text that doSendInfoToJava() sends.
enum class JavaAndVorasNetworkType { productIds = 100, offerWall = 102, pendingPurchase = 110 };

// Stands between the parts of a text that the Java part takes apart again.
inline constexpr std::string_view kVoraToJava = "|voraToJava|";
// Stands between the parts of a text that the Java part sends to the game.
inline constexpr std::string_view kJavaToVora = "|javaToVora|";

struct JavaInfo {
    int type = 0;
    std::string text;
};

// The player's account, payments and device, which the app's Java part looks after. The do...() operations ask the Java
// part; its answers arrive as the notifications below.
class ChannelManager : public Keeper<ChannelManager> {
  public:
    static constexpr bool kOutlivesLogin = true;

    // Kinds of network that the check reports.
    static constexpr int kWirelessLan = 101, kNoNetwork = 103;

    // Posted before each purchase. One by doPurchase() carries its info, as a boxed std::string; others carry nothing.
    static constexpr const char* kPurchaseBegins = "purchaseBegins";

    // What the Java part tells. The notifications carry the boxed value that stands behind them.
    static constexpr const char* kLogoDone = "EVENT_GAME_LOGO_SUCCESS";
    static constexpr const char* kMayInit = "EVENT_GAME_CAN_INITGAME";
    static constexpr const char* kLoggedIn = "EVENT_GAME_ONLOGIN_SUCCESS";
    static constexpr const char* kLoggedOut = "EVENT_GAME_LOGOUT_SUCCESS";
    static constexpr const char* kNetworkChecked = "EVENT_GAME_CHECK_NETWORK";           // int: the kind of network
    static constexpr const char* kDeviceInfo = "EVENT_GAME_CHECK_DEVICEINFO";            // std::string
    static constexpr const char* kShareEnded = "EVENT_GAME_SHARE_RESULT";                // int: a ShareState
    static constexpr const char* kInfoCame = "EVENT_GAME_ENTER_INFO";                    // JavaInfo
    static constexpr const char* kInvitationAnswered = "EVENT_GAME_SDK_INVITE_RESUALT";  // std::string
    static constexpr const char* kPaid = "EVENT_GAME_PURCHASE_RESUALT";                  // std::string: the receipt
    static constexpr const char* kPaymentFailed = "EVENT_GAME_PURCHASE_FAIL";

    ChannelManager() { schedule<&ChannelManager::announceInvitation>(0.2f); }

    // ---- to the Java part

    void doLogoAction() { call("receiveJNICallInitSDK"); }               // kLogoDone
    void doLoginAction() { call("receiveJNICallLogin"); }                // kLoggedIn
    void doLogout() { call("receiveJNICallLogout"); }                    // kLoggedOut, when it succeeds
    void doCheckIsLogin() { call("receiveJNICallIsLogin"); }             // "EVENT_GAME_CHECK_IS_LOGIN": the status
    void doCheckNetwork() { call("receiveJNICallCheckNetwork"); }        // kNetworkChecked
    void doCheckDeviceInfo() { call("receiveJNICallCheckDeviceInfo"); }  // kDeviceInfo
    void doShowSDKInfo() { call("receiveJNICallShowInfo"); }
    void doShowMyInfo() { call("receiveJNICallShowMyInfo"); }
    void doShowUserInfoWithQAXID(std::string_view account) { call("receiveJNICallShowUserInfo", account); }
    void doOpenWifiSetting() { call("receiveJNICallOpenWifiSetting"); }
    void doOpenWirelessSetting() { call("receiveJNICallOpenWirelessSetting"); }
    void doShowURL(std::string_view address) { call("receiveJNICallShowURL", address); }
    void showAnnounceWebView(std::string_view address) { call("showAnnounceWebView", address); }
    void setFloatButtonVisible(bool visible) { call("setFloatButtonVisible", visible ? "yes" : "no"); }
    void doOpenForums() { call("receiveJNICallOpenForums"); }
    // kInvitationAnswered for each answer
    void doOpenFBInvite() { call("receiveJNICallOpenFbInvite"); }
    void doOpenFBInvite(std::string_view text) { call("receiveJNICallOpenFbInvite", text); }
    void doSendInfoToJava(JavaAndVorasNetworkType type, std::string_view text) {
        call("receiveJNICallvorasToJava", static_cast<int>(type), text);
    }

    // kPaid or kPaymentFailed
    void doPurchase(float price, std::string_view info = {});
    void doOtherPurchase(float price, std::string_view a, std::string_view b, std::string_view c, std::string_view d) {
        call("receiveJNICallVantrelPurshase", price, a, b, c, d);
    }
    void doOtherPurchaseByUrl(std::string_view url) { call("receiveJNICallUrlPurshase", url); }

    void onSwitchScene(std::string_view scene) { call("receiveJNICallGoToScene", scene); }
    void onRegisterRole(std::string_view name) { call("receiveJNICallRegister", name); }
    // Tells that the player has entered the game on this server.
    void returnSdkInfo(int server, int player, std::string_view name, int level);

    // ---- the last login: empty until there was one

    // 50: somebody is logged in, 51: nobody; others are the Java part's.
    int loginType() const { return mLoginType; }
    // "serverName" is the user's name, "password" the password or token; each publisher adds texts of its own.
    std::string loginParameter(std::string_view name) const;

    // ---- what the Java part reports; main thread

    // `extra` holds values, each followed by its name.
    void loginResualt(int type, std::string user, std::string password, const std::vector<std::string>& extra);
    // Announced at once: in the background no tick comes, and the app may be ended there.
    void rechargeResualt(bool success, std::string info);
    void onInivteResult(std::string result);

  private:
    template <class... Arguments>
    void call(std::string_view method, const Arguments&... arguments) {
        doNativeMethod(kChannelClass, method, arguments...);
    }
    void announceInvitation();

    int mLoginType = 0;
    std::map<std::string, std::string, std::less<>> mLoginParameters;
    std::deque<std::string> mInvitations;
};

}  // namespace game
