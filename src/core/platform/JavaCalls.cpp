/*
 * Derives the JNI signature of a static method from the kinds of its arguments and passes the call
 * to the Java part.
 */
#include "core/platform/JavaCalls.h"

#include "core/Log.h"

namespace game {

std::optional<JavaValue> detail::callJava(const char* caller, std::string_view classPath, std::string_view method,
                                          std::string_view resultType, std::initializer_list<JavaValue> arguments) {
    gameLog.debug("call {}{}", caller, method);
    // Indexed by JavaValue's alternatives, so the order must match. An int and a text with result
    // "V" give "(ILjava/lang/String;)V".
    static constexpr const char* kTypes[] = {"I", "F", "Ljava/lang/String;", "Ljava/lang/String;"};
    static_assert(std::size(kTypes) == std::variant_size_v<JavaValue>);
    std::string signature = "(";
    for (const auto& argument : arguments) signature += kTypes[argument.index()];
    signature += ')';
    signature += resultType;
    return JavaPart::shared().call({classPath, method, signature}, {arguments.begin(), arguments.size()});
}

}  // namespace game
