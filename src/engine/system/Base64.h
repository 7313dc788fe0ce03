#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace game {

std::string encodeBase64(std::string_view bytes);
// None for a text with other characters than the standard alphabet, line ends and the padding at the end.
std::optional<std::string> decodeBase64(std::string_view text);

}  // namespace game
