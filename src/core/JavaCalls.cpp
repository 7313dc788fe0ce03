/*
 * Calls a Java method through JavaPart, with a JNI signature built from the arguments' types.
 */
#include "core/JavaCalls.h"

#include "core/Log.h"

namespace game {

std::optional<JavaValue> detail::callJava(std::string_view classPath, std::string_view method,
                                          std::string_view resultType, std::initializer_list<JavaValue> arguments) {
    gameLog.debug("call {}", method);
    // In the order of JavaValue's alternatives, since index() picks the entry: an int and a text
    // with the result "V" give "(ILjava/lang/String;)V".
    static constexpr const char* kTypes[std::variant_size_v<JavaValue>] = {"I", "F", "Ljava/lang/String;"};
    std::string signature = "(";
    for (const auto& argument : arguments) signature += kTypes[argument.index()];
    signature += ')';
    signature += resultType;
    return JavaPart::shared().call({classPath, method, signature}, {arguments.begin(), arguments.size()});
}

}  // namespace game
