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

// A map with text keys that is asked without making a string.
struct StringHash {
    using is_transparent = void;

    std::size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};
template <class Value>
using StringMap = std::unordered_map<std::string, Value, StringHash, std::equal_to<>>;

}  // namespace game
