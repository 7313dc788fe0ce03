#pragma once

#include <jni.h>

#include "engine/system/JavaPart.h"

namespace game {

// Texts from and to Java, whatever letters they hold. A null is an empty text.
std::string textFromJava(JNIEnv& java, jstring text);
jstring textToJava(JNIEnv& java, std::string_view text);
// Reports a pending Java error and takes it away; true when there was one.
bool clearJavaError(JNIEnv& java);

// The Java part in the virtual machine that has loaded this library.
class JniJavaPart : public JavaPart {
  public:
    // Any class of the app, on a Java thread. Its loader finds the others: the game's own thread would only see those
    // of the system.
    JniJavaPart(JNIEnv& java, jclass appClass);

    std::optional<JavaValue> call(const JavaMethod& method, std::span<const JavaValue> arguments) override;

  private:
    std::optional<JavaValue> callOn(JNIEnv& java, const JavaMethod& method, std::span<const JavaValue> arguments);

    JavaVM* mMachine = nullptr;
    jobject mLoader = nullptr;  // kept for the rest of the program
    jmethodID mLoadClass = nullptr;
};

}  // namespace game
