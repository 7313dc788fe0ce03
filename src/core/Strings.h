#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace game {

// Read a number up to the first character that does not belong to it; 0 when the text begins with none. A whole number
// that does not fit into 32 bits is 0, too.
int toInt(std::string_view text);
float toFloat(std::string_view text);
// False for "", "0" and "false".
bool toBool(std::string_view text);

enum class EmptyPieces { drop, keep };
// The pieces between the separators, the last one too.
std::vector<std::string> splitString(std::string_view text, std::string_view separator,
                                     EmptyPieces empty = EmptyPieces::drop);

std::string joinStrings(const std::vector<std::string>& pieces, std::string_view separator);

// The text without the blanks at its beginning (ltrim) or at its end (rtrim).
std::string_view _my_ltrim(std::string_view text);
std::string_view _my_rtrim(std::string_view text);
// The text in capitals. Every byte from 'a' on is lowered by 32, also those that are no letters.
std::string _my_strupr(std::string text);
// `count` characters from `start` on; empty when the text up to their end is no valid UTF-8.
std::string getSubstringOfUTF8String(std::string_view text, std::size_t start,
                                     std::size_t count = std::string_view::npos);

namespace Utils {

// In characters, not bytes.
int getUTF8StringLength(std::string_view text);
// count + 1 characters from `start` on; fewer when the text ends before.
std::string getUTF8SubString(std::string_view text, int start, int count);

// Decodes "+" to a blank, and "%3A" and the other codes of characters that occur in addresses. Any other code stays.
std::string urldecode(std::string_view text);
bool isEmailFormat(const std::string& text);

}  // namespace Utils

// A map with text keys that is asked without making a string.
struct StringHash {
    using is_transparent = void;

    std::size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};
template <class Value>
using StringMap = std::unordered_map<std::string, Value, StringHash, std::equal_to<>>;

}  // namespace game
