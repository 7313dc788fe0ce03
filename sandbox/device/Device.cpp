/*
 * Plays the Java side of the app for the game running on a desktop. The constructor fills a table
 * of answers and then installs the object as the current JavaPart; the destructor puts the former
 * one back. Each call is logged and recorded, its answer is scheduled for a later run of the main
 * thread, and a return value is given at once. Answer and return value are independent of each
 * other, so a method may have both, one or neither.
 */
#include "sandbox/device/Device.h"

#include <fmt/core.h>

#include <utility>

#include "core/Log.h"
#include "core/platform/ChannelManager.h"
#include "engine/base/Clock.h"
#include "engine/base/MainThread.h"
#include "engine/base/Notifications.h"

namespace game {

namespace {

constexpr int kLoggedIn = 50, kReadyToShare = 11, kShared = 21;
constexpr const char* kBeginShare = "receiveJNICallSocialRequest";

// Puts itself back in the main thread's queue until the time has come. Even without a delay the
// answer runs from the queue, never inside the call that caused it, as the game expects from a
// real device.
void runAt(std::int64_t time, Device::Answer answer) {
    runOnMainThread([time, answer = std::move(answer)] {
        if (Clock::milliseconds() < time) return runAt(time, answer);
        answer();
    });
}

}  // namespace

Device::Device() {
    answer("receiveJNICallInitSDK", [] { post("EVENT_GAME_LOGO_SUCCESS"); });
    answer("receiveJNICallCheckNetwork", [] { post("EVENT_GAME_CHECK_NETWORK", box(ChannelManager::kWirelessLan)); });
    answer("receiveJNICallCheckDeviceInfo", [] { post("EVENT_GAME_CHECK_DEVICEINFO", box(std::string("desktop"))); });
    answer("receiveJNICallIsLogin", [] { post("EVENT_GAME_CHECK_IS_LOGIN", box(kLoggedIn)); });
    for (const char* login : {"receiveJNICallLogin", "loginWithType", "JNICall_callLomaruLogin"}) {
        answer(login, [] { ChannelManager::shared().loginResualt(kLoggedIn, "player", "20001", {}); });
    }
    answer("receiveJNICallLogout", [] { post("EVENT_GAME_LOGOUT_SUCCESS"); });
    answer("receiveJNICallPurshase", [] {
        ChannelManager::shared().rechargeResualt(true, "receipt 4711");
        post(kPaid);
    });
    answer(kBeginShare, [] { post("EVENT_GAME_SHARE_RESULT", box(kReadyToShare)); });
    answer("receiveJNICallSocialPostMessage", [] { post("EVENT_GAME_SHARE_RESULT", box(kShared)); });
    setResult("pasbpWctCbUo8J62", "0123456789abcdef0123456789abcdef");  // the file server takes any key
    // Comes last, when the answers are in place. mBefore was set by its initializer before this
    // body ran, so it holds the former part and not this one.
    JavaPart::use(this);
}

Device::~Device() {
    JavaPart::use(mBefore);
}

std::optional<JavaValue> Device::call(const JavaMethod& method, std::span<const JavaValue> arguments) {
    std::string texts;
    for (const auto& argument : arguments) {
        if (!texts.empty()) texts += ", ";
        std::visit([&](const auto& value) { texts += fmt::format("{}", value); }, argument);
    }
    const std::string name(method.name);
    // The log shows dots for the arguments of these methods, while takeCalls still returns them in
    // full.
    const bool isSecret = name.ends_with("Purshase") || name.ends_with("Account") || name == "pasbpWctCbUo8J62" ||
                          name == "purchaseAsRechargeCard" || name == "receiveJNICallAdTrackingSdkEvent" ||
                          name == "receiveJNICallvorasToJava";
    gameLog.debug("the app is asked for {}({})", name, isSecret ? "..." : texts);
    // The texts are moved away here, so the log line has to come first.
    mCalls[name].push_back(std::move(texts));
    // With null in place of a platform, this call only tells the app that another player has logged in.
    const bool isAsked = name != kBeginShare || !std::holds_alternative<std::nullptr_t>(arguments.front());
    if (const auto found = mAnswers.find(name); isAsked && found != mAnswers.end() && found->second) {
        // The delay is read at the time of the call: 0.5 becomes 500 milliseconds, and a later
        // setDelay does not shift answers already under way.
        runAt(Clock::milliseconds() + static_cast<std::int64_t>(mDelay * 1000), found->second);
    }
    const auto result = mResults.find(name);
    // A set result wins over everything below, also over the recorder. An empty one is returned as
    // it is and stands for a missing method.
    if (result != mResults.end()) return result->second;
    if (name == "excuteAudioCommand")
        mRecorder->execute(std::get<int>(arguments[0]), std::get<std::string>(arguments[1]));
    return JavaPart::call(method, arguments);
}

}  // namespace game
