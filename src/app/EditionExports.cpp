// The functions that the Java helpers of other publishers' editions call, on threads of their own.

#include <jni.h>

#include "bag/buying/ProductManager.h"
#include "core/Log.h"
#include "core/platform/ChannelManager.h"
#include "core/platform/ZeqPlatform.h"
#include "engine/base/MainThread.h"
#include "engine/base/Notifications.h"
#include "engine/system/JniJavaPart.h"
#include "login/editions/PelodinPlatformManager.h"
#include "session/CommonManage.h"

namespace game {

namespace {

// Shared by both share callbacks below, so listeners to kShareEnded cannot tell which helper
// reported. The state is captured by value because the task may run after the Java call has
// returned.
void handOverShareResult(int state) {
    runOnMainThread([state] { post(ChannelManager::kShareEnded, box(state)); });
}

}  // namespace

extern "C" {

// Java finds these functions by their names, which are made of package, class and method. A
// spelling such as bingAccoutEnd must therefore stay equal to the Java declaration.
JNIEXPORT void JNICALL Java_com_brolk_zarpe_zeq_ZeqPlatformJNIHelper_bingAccoutEnd(JNIEnv*, jclass) {
    runOnMainThread([] { post(ZeqPlatform::kBindingEnded); });
}

JNIEXPORT void JNICALL Java_com_brolk_zarpe_zeq_ZeqPlatformJNIHelper_accountLoginCompleted(JNIEnv*, jclass,
                                                                                           jint result) {
    runOnMainThread([result] { post(ZeqPlatform::kAccountLoginEnded, box(static_cast<int>(result))); });
}

JNIEXPORT void JNICALL Java_com_brolk_zarpe_zeq_ZeqPlatformJNIHelper_onSendItemsInfo(JNIEnv* java, jclass,
                                                                                     jstring items) {
    // The text is copied while the capture is built, still on Java's thread: both the JNIEnv and
    // the local reference items are valid only there and during this call.
    runOnMainThread([items = textFromJava(*java, items)] {
        // existing does not create a manager, so the items are dropped when there is none.
        if (ProductManager* products = ProductManager::existing()) products->parseZEQData(items);
    });
}

JNIEXPORT void JNICALL Java_com_brolk_zarpe_pelodin_jni_PelodinJNIHelper_onTokenIsInvalid(JNIEnv*, jclass) {
    PelodinPlatformManager::handleInvaidToken();
}

JNIEXPORT void JNICALL Java_com_brolk_zarpe_pelodin_jni_PelodinJNIHelper_handleDiffAccount(JNIEnv*, jclass) {
    gameLog.debug("{}", __func__);
}

JNIEXPORT void JNICALL Java_com_brolk_zarpe_pelodin_jni_PelodinJNIHelper_onShareResult(JNIEnv*, jclass, jint state) {
    handOverShareResult(state);
}

JNIEXPORT jint JNICALL Java_com_brolk_zarpe_pelodin_jni_PelodinJNIHelper_getCurServerID(JNIEnv*, jclass) {
    // Java waits for this value, so it is read on the calling thread and not in a main-thread
    // task.
    return CommonManage::serverIdForJava;
}

// Goes through shared and not existing, so the result is delivered even if nothing has used the
// ChannelManager before.
JNIEXPORT void JNICALL Java_com_brolk_zarpe_BrevJNIHelper_sdkInviteResult(JNIEnv* java, jclass, jstring result) {
    runOnMainThread([result = textFromJava(*java, result)] { ChannelManager::shared().onInivteResult(result); });
}

JNIEXPORT void JNICALL Java_com_brolk_zarpe_BrevJNIHelper_socialStateResponse(JNIEnv*, jclass, jint state) {
    handOverShareResult(state);
}

}  // extern "C"

}  // namespace game
