/*
 * Connects the game with Pelodin's platform code in Java and reports payments to the server.
 * Logins, shares and payment parameters go through static Java methods or the ChannelManager. Both
 * reports to the server share writePaymentParameters, which depends on loginType, so the login has
 * to set that before a payment is reported.
 */
#include "login/editions/PelodinPlatformManager.h"

#include <fmt/core.h>

#include <array>

#include "core/Log.h"
#include "core/Strings.h"
#include "core/network/SendablePack.h"
#include "core/platform/ChannelManager.h"
#include "engine/base/MainThread.h"

namespace game {

namespace {

constexpr std::string_view kPelodinHelper = "com/brolk/zarpe/pelodin/jni/PelodinJNIHelper";

}  // namespace

void PelodinPlatformManager::doPelodinLogin(PelodinLoginType kind) {
    if (kind == PelodinLoginType::yv) ChannelManager::shared().doLoginAction();
    if (kind == PelodinLoginType::lomaru) doNativeMethod(kPelodinHelper, "JNICall_callLomaruLogin");
}

void PelodinPlatformManager::shareMessageToPlatform(PelodinShareTarget target, std::string_view title,
                                                    std::string_view text) {
    // The order must match PelodinShareTarget, whose value is the index. The helper gets one
    // string: for yv it is "Yv", the separator, the title, the separator and the text.
    constexpr std::array kTargets{"Tulvo", "Yv", "JT"};
    doNativeMethod(
        kPelodinHelper, "JNICall_ShareMessageToPlatform",
        fmt::format("{}{}{}{}{}", kTargets[static_cast<std::size_t>(target)], kVoraToJava, title, kVoraToJava, text));
}

void PelodinPlatformManager::handleInvaidToken() {
    // The call may come from another thread, while the logout has to run on the main one.
    runOnMainThread([] { logoutSDKandExitGame(); });
}

void PelodinPlatformManager::logoutSDKandExitGame() {
    ChannelManager::shared().doLogout();
}

// Writes the kind of account and five texts. For accounts of Lomaru the second text is empty.
void PelodinPlatformManager::writePaymentParameters(SendablePack& request) const {
    const bool isYv = loginType == PelodinLoginType::yv;
    auto parameters = splitString(
        doNativeMethodGetString(kPelodinHelper, isYv ? "JNICall_getYvPaymentParams" : "JNICall_getJTPaymentParams"),
        "||");
    // Lomaru's list lacks the second text, so an empty one is put in to keep the later texts in
    // their places: a, b, c, d becomes a, "", b, c, d. An empty list has no position begin() + 1
    // and is left to resize().
    if (!isYv && !parameters.empty()) parameters.emplace(parameters.begin() + 1);
    // The server gets five texts in any case: a short list is filled up with empty ones, a longer
    // one is cut.
    parameters.resize(5);
    request.writeByte(static_cast<int>(loginType));
    for (const std::string& parameter : parameters) request.writeString(parameter);
}

void PelodinPlatformManager::onPaymentEnd(bool isPaid, const std::string& order) const {
    SendablePack report(0, 3725);
    writePaymentParameters(report.writeByte(isPaid));
    report.writeString(order).send();
}

void PelodinPlatformManager::doNoticeServerLoginSucc(const std::vector<std::string>& orders) const {
    SendablePack notice(3620, 3726);
    writePaymentParameters(notice);
    gameLog.debug("Local Order Count = {}", orders.size());
    // The count goes ahead of the orders. With no orders the notice is still sent, with a count of
    // 0.
    notice.writeShort(static_cast<int>(orders.size()));
    for (const std::string& order : orders) {
        gameLog.debug("Local Order = {}", order);
        notice.writeString(order);
    }
    notice.send();
}

}  // namespace game
