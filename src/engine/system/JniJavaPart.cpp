/*
 * Calls static Java methods through JNI and converts texts between UTF-8 and Java's UTF-16. call()
 * gets the current thread's environment and opens a frame for local references; callOn() then
 * finds the class with the app's loader, converts the arguments and runs the method. A Java error
 * stays pending until call() clears it and turns the answer into none. The loader and its method
 * are fetched once, in the constructor, and serve each later call.
 */
#include "engine/system/JniJavaPart.h"

#include <algorithm>
#include <vector>

#include "engine/base/Characters.h"
#include "engine/base/Log.h"

namespace game {

namespace {

// The most Java references that one call makes.
constexpr jint kMostReferences = 32;
constexpr char32_t kUnreadable = 0xFFFD;

bool isSurrogate(char32_t unit) {
    return unit >= 0xD800 && unit < 0xE000;
}

void appendUtf8(std::string& text, char32_t character) {
    if (character < 0x80) {
        text += static_cast<char>(character);
        return;
    }
    const int more = character < 0x800 ? 1 : character < 0x10000 ? 2 : 3;
    // The first byte has as many leading ones as the character has bytes, and each further byte
    // carries six bits. For 0x20AC, more is 2: 0xE0 | 2 gives 0xE2, then follow 0x82 and 0xAC.
    text += static_cast<char>((0xFF00 >> (more + 1) & 0xFF) | character >> (6 * more));
    for (int i = more - 1; i >= 0; --i) text += static_cast<char>(0x80 | (character >> (6 * i) & 0x3F));
}

}  // namespace

// Java's own functions for UTF-8 use a form of it that breaks characters beyond 16 bits.
std::string textFromJava(JNIEnv& java, jstring text) {
    if (!text) return {};
    std::vector<jchar> units(static_cast<std::size_t>(java.GetStringLength(text)));
    java.GetStringRegion(text, 0, static_cast<jsize>(units.size()), units.data());
    std::string result;
    result.reserve(units.size());
    for (std::size_t i = 0; i < units.size(); ++i) {
        char32_t character = units[i];
        if (isSurrogate(character)) {
            const bool isPair =
                character < 0xDC00 && i + 1 < units.size() && units[i + 1] >= 0xDC00 && units[i + 1] < 0xE000;
            // A pair is taken as one character, and ++i skips its second half: 0xD83D and 0xDE00
            // give 0x10000 + 0xF400 + 0x200 = 0x1F600. A half without its partner is replaced
            // alone, and the next unit is read as usual.
            character = isPair ? 0x10000 + ((character - 0xD800) << 10) + (units[++i] - 0xDC00) : kUnreadable;
        }
        appendUtf8(result, character);
    }
    return result;
}

jstring textToJava(JNIEnv& java, std::string_view text) {
    std::vector<jchar> units;
    units.reserve(text.size());
    for (std::size_t place = 0; place < text.size();) {
        char32_t character = nextCharacter(text, place);
        if (character > 0x10FFFF || isSurrogate(character)) character = kUnreadable;
        if (character < 0x10000) {
            units.push_back(static_cast<jchar>(character));
        } else {
            // The reverse of the pairing above: 0x1F600 less 0x10000 is 0xF600, whose upper bits
            // 0x3D give 0xD83D, and the lower ten bits 0x200 give 0xDE00.
            units.push_back(static_cast<jchar>(0xD800 + ((character - 0x10000) >> 10)));
            units.push_back(static_cast<jchar>(0xDC00 + (character & 0x3FF)));
        }
    }
    return java.NewString(units.data(), static_cast<jsize>(units.size()));
}

bool clearJavaError(JNIEnv& java) {
    if (!java.ExceptionCheck()) return false;
    java.ExceptionDescribe();
    java.ExceptionClear();
    return true;
}

JniJavaPart::JniJavaPart(JNIEnv& java, jclass appClass) {
    java.GetJavaVM(&mMachine);
    const jclass classes = java.GetObjectClass(appClass);
    const jmethodID getLoader = java.GetMethodID(classes, "getClassLoader", "()Ljava/lang/ClassLoader;");
    const jobject loader = java.CallObjectMethod(appClass, getLoader);
    clearJavaError(java);
    // A local reference would end with the native call that makes this object; the global one is
    // valid later and on other threads.
    mLoader = java.NewGlobalRef(loader);
    mLoadClass = java.GetMethodID(java.GetObjectClass(loader), "loadClass", "(Ljava/lang/String;)Ljava/lang/Class;");
}

std::optional<JavaValue> JniJavaPart::call(const JavaMethod& method, std::span<const JavaValue> arguments) {
    void* environment = nullptr;
    // This succeeds only on a thread that is attached to the virtual machine.
    if (mMachine->GetEnv(&environment, JNI_VERSION_1_6) != JNI_OK) {
        engineLog.error("{} was called outside the game's thread", method.name);
        return std::nullopt;
    }
    auto& java = *static_cast<JNIEnv*>(environment);
    std::optional<JavaValue> answer;
    // The frame frees all references of this call at once. Without it they would pile up on a
    // thread that does not return to Java.
    const bool hasFrame = java.PushLocalFrame(kMostReferences) == JNI_OK;
    if (hasFrame) answer = callOn(java, method, arguments);
    // Also covers a frame that could not be made, which leaves a Java error pending.
    if (clearJavaError(java)) answer = std::nullopt;
    if (hasFrame) java.PopLocalFrame(nullptr);
    if (!answer) engineLog.error("no answer from {}.{}{}", method.classPath, method.name, method.signature);
    return answer;
}

std::optional<JavaValue> JniJavaPart::callOn(JNIEnv& java, const JavaMethod& method,
                                             std::span<const JavaValue> arguments) {
    std::string className(method.classPath);
    // loadClass wants dots where JNI paths have slashes: "a/b/C" becomes "a.b.C".
    std::replace(className.begin(), className.end(), '/', '.');
    const auto owner = static_cast<jclass>(java.CallObjectMethod(mLoader, mLoadClass, textToJava(java, className)));
    if (java.ExceptionCheck()) return std::nullopt;
    const jmethodID id =
        java.GetStaticMethodID(owner, std::string(method.name).c_str(), std::string(method.signature).c_str());
    if (!id) return std::nullopt;

    // The values start as zero, so a null argument needs no case of its own below. Number and
    // types of the arguments must fit the signature, since JNI does not convert them.
    std::vector<jvalue> values(arguments.size());
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        if (const int* number = std::get_if<int>(&arguments[i])) values[i].i = *number;
        if (const float* fraction = std::get_if<float>(&arguments[i])) values[i].f = *fraction;
        if (const auto* text = std::get_if<std::string>(&arguments[i])) values[i].l = textToJava(java, *text);
    }
    switch (method.signature.back()) {
        case 'V':
            java.CallStaticVoidMethodA(owner, id, values.data());
            return 0;
        case 'I':
            return java.CallStaticIntMethodA(owner, id, values.data());
        default: {
            const jobject text = java.CallStaticObjectMethodA(owner, id, values.data());
            // With an error pending, the JNI functions that read the text must not be called.
            if (java.ExceptionCheck()) return std::nullopt;
            return textFromJava(java, static_cast<jstring>(text));
        }
    }
}

}  // namespace game
