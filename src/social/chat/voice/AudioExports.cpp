// The functions that the Java part's audio helper calls, on threads of its own.

#include <jni.h>

#include "engine/base/MainThread.h"
#include "engine/system/JniJavaPart.h"
#include "social/chat/voice/AudioFacade.h"

namespace game {

extern "C" {

JNIEXPORT void JNICALL Java_zarpe_audio_AudioJNIHelper_onRecordEnd(JNIEnv*, jclass, jint seconds) {
    runOnMainThread([seconds] { AudioFacade::shared().onRecordEnd(seconds); });
}

JNIEXPORT void JNICALL Java_zarpe_audio_AudioJNIHelper_onPlayEnd(JNIEnv* java, jclass, jstring filePath) {
    runOnMainThread([path = textFromJava(*java, filePath)] { AudioFacade::shared().onPlayEnd(path); });
}

JNIEXPORT void JNICALL Java_zarpe_audio_AudioJNIHelper_onRecordTimeout(JNIEnv*, jclass) {
    runOnMainThread([] { AudioFacade::shared().onRecordTimeout(); });
}

JNIEXPORT jstring JNICALL Java_zarpe_audio_AudioJNIHelper_getAudioFolderPath(JNIEnv* java, jclass) {
    return textToJava(*java, AudioFacade::getAudioFolderPath());
}

}  // extern "C"

}  // namespace game
