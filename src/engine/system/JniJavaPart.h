#pragma once

#include <jni.h>

#include "engine/system/JavaPart.h"

namespace game {

// Convert texts from and to Java, whatever letters they hold. A null from Java becomes an empty text.
std::string textFromJava(JNIEnv& java, jstring text);
jstring textToJava(JNIEnv& java, std::string_view text);
// Reports a pending Java error and takes it away; true when there was one.
bool clearJavaError(JNIEnv& java);

// The Java part in the virtual machine that has loaded this library.
class JniJavaPart : public JavaPart {
  public:
    // To be made on a Java thread. `appClass` is any class of the app: its loader finds the app's other classes, while
    // a search from the game's own thread would find only those of the system.
    JniJavaPart(JNIEnv& java, jclass appClass);

    std::optional<JavaValue> call(const JavaMethod& method, std::span<const JavaValue> arguments) override;

  private:
    std::optional<JavaValue> callOn(JNIEnv& java, const JavaMethod& method, std::span<const JavaValue> arguments);

    JavaVM* mMachine = nullptr;
    jobject mLoader = nullptr;  // kept for the rest of the program
    jmethodID mLoadClass = nullptr;
};

}  // namespace game
