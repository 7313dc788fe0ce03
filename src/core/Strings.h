#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace game {

// Numbers as the game's texts hold them: read up to the first character that does not belong to one, 0 without any.
// A number that does not fit into 32 bits is 0 too.
int toInt(std::string_view text);
float toFloat(std::string_view text);
// False for "", "0" and "false".
bool toBool(std::string_view text);

enum class EmptyPieces { drop, keep };
// The pieces between the separators, the last one too.
std::vector<std::string> splitString(std::string_view text, std::string_view separator,
                                     EmptyPieces empty = EmptyPieces::drop);

std::string joinStrings(const std::vector<std::string>& pieces, std::string_view separator);

// Without the blanks at the beginning, or at the end.
std::string_view _my_ltrim(std::string_view text);
std::string_view _my_rtrim(std::string_view text);
// Small letters become capitals; all that stands behind them in the character set moves along.
std::string _my_strupr(std::string text);
// So many characters; empty when something else than a character stands before their end.
std::string getSubstringOfUTF8String(std::string_view text, std::size_t start,
                                     std::size_t count = std::string_view::npos);

namespace Utils {

// In characters, not bytes.
int getUTF8StringLength(std::string_view text);
// From the start on, one character more than the count; fewer when the text ends before.
std::string getUTF8SubString(std::string_view text, int start, int count);

// Puts blanks for "+" and the characters that addresses are written with for "%3A" and the like. Other codes stay.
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
