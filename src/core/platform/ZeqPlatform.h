#pragma once

#include <string>
#include <string_view>

#include "core/platform/JavaCalls.h"

// The Java helper of the publisher Zeq: its accounts, web pages and support.
namespace game::ZeqPlatform {

inline constexpr std::string_view kHelper = "com/brolk/zarpe/zeq/ZeqPlatformJNIHelper";

inline constexpr const char* kBindingEnded = "EVENT_SDK_BINDINGACCOUNT_END";
// Carries a boxed int, 1 for success.
inline constexpr const char* kAccountLoginEnded = "EVENT_SDK_LOGINACCOUNT_END";
inline constexpr const char* kSwitchFailedHint = "Account switch failed! Please try again.";
// Posted by the game, before it logs out.
inline constexpr const char* kAccountSwitched = "noti_zeq_switch_accout";

inline constexpr const char* kServiceCentre = "zeqServerCenter";

inline void visitWeb(std::string_view page) {
    doNativeMethod(kHelper, "receiveJNICallVisitWeb", page);
}

// Empty for a player who has never logged in.
inline std::string playerId() {
    return doNativeMethodGetString(kHelper, "receiveJNICallIsFirstTimeLogin");
}

inline std::string versionName() {
    return doNativeMethodGetString(kHelper, "receiveJNICallGetAPKVersionName");
}

}  // namespace game::ZeqPlatform
