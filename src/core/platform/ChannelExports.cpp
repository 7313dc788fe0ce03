// What the app's Java part calls. It does so on threads of its own, so everything is handed over to the main thread.

#include <jni.h>

#include <functional>
#include <utility>

#include "core/Log.h"
#include "core/platform/ChannelManager.h"
#include "engine/Engine.h"
#include "engine/base/MainThread.h"
#include "engine/base/Notifications.h"
#include "engine/system/JniJavaPart.h"

namespace game {

namespace {

// The call must own all that it uses, because the Java thread may have gone on before it runs.
// Callers therefore turn Java strings and lists into C++ values first, while the references are
// still valid. The END line tells that the call was handed over; it need not have run by then.
void handOver(const char* caller, std::function<void()> call) {
    gameLog.debug("{}", caller);
    runOnMainThread(std::move(call));
    gameLog.debug("{} END", caller);
}

// Only the pointer is captured, so the notification must be a literal or a constant; the buffer of
// a local string could be gone when the call runs.
void handOverPost(const char* caller, const char* notification) {
    handOver(caller, [notification] { post(notification); });
}

// Observers get a box of exactly this Value, which is why the callers below cast their numbers to
// int before they pass them.
template <class Value>
void handOverPost(const char* caller, const char* notification, Value value) {
    handOver(caller, [notification, value = std::move(value)] { post(notification, box(value)); });
}

// Only the Java part itself can look into its list.
std::vector<std::string> readTexts(JNIEnv& java, jclass channel, jobject list) {
    std::vector<std::string> texts;
    const jmethodID count = java.GetStaticMethodID(channel, "returnArrayCount", "(Ljava/lang/Object;)I");
    // A failed lookup leaves a Java exception pending, and hardly any JNI call is allowed until it
    // is cleared. Without both methods the list counts as empty.
    if (clearJavaError(java)) return texts;
    const jmethodID get =
        java.GetStaticMethodID(channel, "returnStringFromArray", "(Ljava/lang/Object;I)Ljava/lang/String;");
    if (clearJavaError(java)) return texts;
    const jint size = java.CallStaticIntMethod(channel, count, list);
    // The first check covers returnArrayCount: if it threw, size means nothing and no text is
    // read.
    for (jint i = 0; !clearJavaError(java) && i < size; ++i) {
        const auto text = static_cast<jstring>(java.CallStaticObjectMethod(channel, get, list, i));
        // Texts read before the error are kept. The count may then be odd, and loginResualt()
        // skips a last value that has no name.
        if (clearJavaError(java)) break;
        texts.push_back(textFromJava(java, text));
        // Local references otherwise last until the native method returns, and a long list could
        // use up the room for them.
        java.DeleteLocalRef(text);
    }
    return texts;
}

}  // namespace

extern "C" {

// The thread that loads the library sees the app's classes.
JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* machine, void*) {
    void* java = nullptr;
    if (machine->GetEnv(&java, JNI_VERSION_1_6) != JNI_OK) return JNI_ERR;
    auto& environment = *static_cast<JNIEnv*>(java);
    // A thread that native code attaches later would look the class up through the system's class
    // loader, which does not know the app's classes.
    const jclass channel = environment.FindClass(std::string(kChannelClass).c_str());
    // With JNI_ERR the library does not load, so the game never runs without the class that its
    // calls go to.
    if (!channel) return JNI_ERR;
    // Static, because JavaPart is given its address and uses it after this function has returned.
    static JniJavaPart part(environment, channel);
    JavaPart::use(&part);
    return JNI_VERSION_1_6;
}

JNIEXPORT void JNICALL Java_zarpe_utils_ChannelJNIHelpr_loginResualt(JNIEnv* java, jclass channel, jint type,
                                                                     jstring user, jstring password, jobject extra) {
    // These captures are evaluated here, on the Java thread, so only finished copies cross over.
    // The Java part's list must alternate value and name: "abc", "token" is later found as
    // loginParameter("token").
    handOver(__func__, [type, user = textFromJava(*java, user), password = textFromJava(*java, password),
                        texts = readTexts(*java, channel, extra)] {
        ChannelManager::shared().loginResualt(type, user, password, texts);
    });
}

JNIEXPORT void JNICALL Java_zarpe_utils_ChannelJNIHelpr_logoutResualt(JNIEnv*, jclass, jboolean success) {
    handOver(__func__, [success] {
        // A logout that fails posts nothing, so whoever waits for kLoggedOut gets no word of the
        // failure.
        if (success) post(ChannelManager::kLoggedOut);
    });
}

// The game goes on whether or not the publisher's part could start.
JNIEXPORT void JNICALL Java_zarpe_utils_ChannelJNIHelpr_logoInitResualt(JNIEnv*, jclass, jboolean success) {
    // The result goes no further than this log line; observers of kLogoDone cannot tell success
    // from failure.
    gameLog.debug("Enter {}, ret={}", __func__, static_cast<int>(success));
    handOverPost(__func__, ChannelManager::kLogoDone);
}

JNIEXPORT void JNICALL Java_zarpe_utils_ChannelJNIHelpr_isLoginResualt(JNIEnv*, jclass, jint status) {
    gameLog.debug("isLoginResualt:{}", status);
    handOverPost(__func__, "EVENT_GAME_CHECK_IS_LOGIN", static_cast<int>(status));
}

JNIEXPORT void JNICALL Java_zarpe_utils_ChannelJNIHelpr_networkStatus(JNIEnv*, jclass, jint state) {
    gameLog.debug("networkResualt:{}", state);
    // The answer to doCheckNetwork(). Numbers other than 101 and 103 are passed on as well, so
    // observers must expect them.
    handOverPost(__func__, ChannelManager::kNetworkChecked, static_cast<int>(state));
}

JNIEXPORT void JNICALL Java_zarpe_utils_ChannelJNIHelpr_deviceInfo(JNIEnv* java, jclass, jstring info) {
    handOverPost(__func__, ChannelManager::kDeviceInfo, textFromJava(*java, info));
}

JNIEXPORT void JNICALL Java_zarpe_utils_ChannelJNIHelpr_receiveNotification(JNIEnv*, jclass, jint value) {
    handOverPost(__func__, "EVENT_GAME_RECEIVE_NOTI", static_cast<int>(value));
}

// On success the info is the receipt and travels with kPaid; after a failure rechargeResualt()
// drops it.
JNIEXPORT void JNICALL Java_zarpe_utils_ChannelJNIHelpr_purchaseFilish(JNIEnv* java, jclass, jboolean success,
                                                                       jstring info) {
    handOver(__func__,
             [success, info = textFromJava(*java, info)] { ChannelManager::shared().rechargeResualt(success, info); });
}

JNIEXPORT void JNICALL Java_zarpe_utils_ChannelJNIHelpr_onReciveShouldBack(JNIEnv*, jclass) {
    // Only announces the key; what follows is up to the observers.
    handOverPost(__func__, "EVENT_GAME_ON_BACKKEYDOWN");
}

JNIEXPORT void JNICALL Java_zarpe_utils_ChannelJNIHelpr_onEnterBackground(JNIEnv*, jclass) {
    handOverPost(__func__, "EVENT_GAME_ENTER_BACKGROUND");
}

JNIEXPORT void JNICALL Java_zarpe_utils_ChannelJNIHelpr_onEnterForeground(JNIEnv*, jclass) {
    handOverPost(__func__, "EVENT_GAME_ENTER_FOREGROUND");
}

JNIEXPORT void JNICALL Java_zarpe_utils_ChannelJNIHelpr_initGame(JNIEnv*, jclass) {
    handOverPost(__func__, ChannelManager::kMayInit);
}

JNIEXPORT void JNICALL Java_zarpe_utils_ChannelJNIHelpr_socialStateResponse(JNIEnv*, jclass, jint state) {
    handOverPost(__func__, ChannelManager::kShareEnded, static_cast<int>(state));
}

JNIEXPORT void JNICALL Java_zarpe_utils_ChannelJNIHelpr_javaToVorasInfo(JNIEnv* java, jclass, jint type, jstring text) {
    JavaInfo info{type, textFromJava(*java, text)};
    gameLog.debug("onReceiveInfo==> aInfo = {}", info.text);
    // A type of 0 or less or a null text is not announced. The text is logged before this, since
    // info is moved away here.
    if (type > 0 && text) handOverPost(__func__, ChannelManager::kInfoCame, std::move(info));
}

JNIEXPORT void JNICALL Java_zarpe_utils_ChannelJNIHelpr_sdkInviteResult(JNIEnv* java, jclass, jstring result) {
    // The answer is not posted from here: it joins a queue that announceInvitation() empties by
    // one on each tick.
    handOver(__func__, [result = textFromJava(*java, result)] { ChannelManager::shared().onInivteResult(result); });
}

JNIEXPORT void JNICALL Java_zarpe_utils_ChannelJNIHelpr_shutDownApp(JNIEnv*, jclass) {
    handOver(__func__, [] {
        // Without a running engine there is nothing to end, and the request is ignored.
        if (auto* engine = Engine::current()) engine->end();
    });
}

}  // extern "C"

}  // namespace game
