#pragma once

#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>

#include "engine/system/JavaPart.h"

namespace game {

// The class of the app's Java part that knows the player's account and the device.
inline constexpr std::string_view kChannelClass = "zarpe/utils/ChannelJNIHelpr";

namespace detail {

inline JavaValue javaValue(int number) {
    return number;
}
inline JavaValue javaValue(float number) {
    return number;
}
inline JavaValue javaValue(std::string_view text) {
    if (!text.data()) return nullptr;
    return std::string(text);
}

std::optional<JavaValue> callJava(const char* caller, std::string_view classPath, std::string_view method,
                                  std::string_view resultType, std::initializer_list<JavaValue> arguments);

}  // namespace detail

// The functions below call a static method of the Java part. Its signature follows from the arguments: whole numbers,
// floats and texts; a text without data arrives as null. A method that the Java part lacks is not called.
template <class... Arguments>
void doNativeMethod(std::string_view classPath, std::string_view method, const Arguments&... arguments) {
    detail::callJava(__func__, classPath, method, "V", {detail::javaValue(arguments)...});
}

// False when the method is missing.
template <class... Arguments>
bool tryNativeMethod(std::string_view classPath, std::string_view method, const Arguments&... arguments) {
    return detail::callJava(__func__, classPath, method, "V", {detail::javaValue(arguments)...}).has_value();
}

// 0 when the method is missing.
template <class... Arguments>
int doNativeMethodGetInt(std::string_view classPath, std::string_view method, const Arguments&... arguments) {
    const auto answer = detail::callJava(__func__, classPath, method, "I", {detail::javaValue(arguments)...});
    return answer ? std::get<int>(*answer) : 0;
}

template <class... Arguments>
std::string doNativeMethodGetString(std::string_view classPath, std::string_view method,
                                    const Arguments&... arguments) {
    const auto answer =
        detail::callJava(__func__, classPath, method, "Ljava/lang/String;", {detail::javaValue(arguments)...});
    return answer ? std::get<std::string>(*answer) : "0";  // callers know a missing method by it
}

}  // namespace game
