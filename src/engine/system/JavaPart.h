#pragma once

#include <cstddef>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <variant>

namespace game {

struct JavaMethod {
    std::string_view classPath, name;
    std::string_view signature;  // as in "(ILjava/lang/String;)V"
};

// A whole number, a fraction, a text or, in place of a text, null. Results are whole numbers and texts.
using JavaValue = std::variant<int, float, std::string, std::nullptr_t>;

// The part of the app that is written in Java: its accounts, payments, web pages and voice. This base class is used
// where there is no Java part, as on a desktop: it answers with empty texts and 0. Main thread.
class JavaPart {
  public:
    virtual ~JavaPart() = default;

    // Calls a static method. None when the method is missing or has failed; 0 when it returns nothing.
    virtual std::optional<JavaValue> call(const JavaMethod& method, std::span<const JavaValue> arguments);

    static JavaPart& shared();
    // From now on all calls go to this part; null brings the silent base class back.
    static void use(JavaPart* part);
};

}  // namespace game
