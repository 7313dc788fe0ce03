#pragma once

#include <deque>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "core/Keeper.h"
#include "core/platform/JavaCalls.h"

namespace game {

// What info texts are sent to the Java part about.
enum class JavaAndVorasNetworkType { productIds = 100, offerWall = 102, pendingPurchase = 110 };

// Stands between the parts of a text that the Java part takes apart again.
inline constexpr std::string_view kVoraToJava = "|voraToJava|";
// And between those of a text that it hands to the game.
inline constexpr std::string_view kJavaToVora = "|javaToVora|";

struct JavaInfo {
    int type = 0;
    std::string text;
};

// The player's account, payments and device, which the app's Java part looks after. It is asked by the do...()
// operations; its answers arrive as notifications, which carry a boxed int or std::string where one is named. Others
// come unasked: "EVENT_GAME_SHARE_RESULT" and "EVENT_GAME_RECEIVE_NOTI" carry an int, "EVENT_GAME_ENTER_INFO" a
// JavaInfo.
class ChannelManager : public Keeper<ChannelManager> {
  public:
    // Kinds of network that the check reports.
    static constexpr int kWirelessLan = 101, kNoNetwork = 103;

    // Carries the info of the purchase.
    static constexpr const char* kPurchaseBegins = "purchaseBegins";

    ChannelManager() { schedule<&ChannelManager::announceInvitation>(0.2f); }

    // ---- to the Java part

    void doLogoAction() { call("receiveJNICallInitSDK"); }         // "EVENT_GAME_LOGO_SUCCESS"
    void doLoginAction() { call("receiveJNICallLogin"); }          // "EVENT_GAME_ONLOGIN_SUCCESS"
    void doLogout() { call("receiveJNICallLogout"); }              // "EVENT_GAME_LOGOUT_SUCCESS", when it succeeds
    void doCheckIsLogin() { call("receiveJNICallIsLogin"); }       // "EVENT_GAME_CHECK_IS_LOGIN": the status
    void doCheckNetwork() { call("receiveJNICallCheckNetwork"); }  // "EVENT_GAME_CHECK_NETWORK": the kind
    void doCheckDeviceInfo() { call("receiveJNICallCheckDeviceInfo"); }  // "EVENT_GAME_CHECK_DEVICEINFO": a text
    void doShowSDKInfo() { call("receiveJNICallShowInfo"); }
    void doShowMyInfo() { call("receiveJNICallShowMyInfo"); }
    void doShowUserInfoWithQAXID(std::string_view account) { call("receiveJNICallShowUserInfo", account); }
    void doOpenWifiSetting() { call("receiveJNICallOpenWifiSetting"); }
    void doOpenWirelessSetting() { call("receiveJNICallOpenWirelessSetting"); }
    void doShowURL(std::string_view address) { call("receiveJNICallShowURL", address); }
    void showAnnounceWebView(std::string_view address) { call("showAnnounceWebView", address); }
    void setFloatButtonVisible(bool visible) { call("setFloatButtonVisible", visible ? "yes" : "no"); }
    void doOpenForums() { call("receiveJNICallOpenForums"); }
    // "EVENT_GAME_SDK_INVITE_RESUALT" for each answer: a text
    void doOpenFBInvite() { call("receiveJNICallOpenFbInvite"); }
    void doOpenFBInvite(std::string_view text) { call("receiveJNICallOpenFbInvite", text); }
    void doSendInfoToJava(JavaAndVorasNetworkType type, std::string_view text) {
        call("receiveJNICallvorasToJava", static_cast<int>(type), text);
    }

    // "EVENT_GAME_PURCHASE_RESUALT" with a text, or "EVENT_GAME_PURCHASE_FAIL". Posts kPurchaseBegins before.
    void doPurchase(float price, std::string_view info = {});
    void doOtherPurchase(float price, std::string_view a, std::string_view b, std::string_view c, std::string_view d) {
        call("receiveJNICallVantrelPurshase", price, a, b, c, d);
    }
    void doOtherPurchaseByUrl(std::string_view url) { call("receiveJNICallUrlPurshase", url); }

    void onSwitchScene(std::string_view scene) { call("receiveJNICallGoToScene", scene); }
    void onRegisterRole(std::string_view name) { call("receiveJNICallRegister", name); }
    // The player has entered the game on this server.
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
