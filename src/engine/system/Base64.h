#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace game {

std::string encodeBase64(std::string_view bytes);
// None when the text has other characters than the standard alphabet, line ends and the padding at its end.
std::optional<std::string> decodeBase64(std::string_view text);

}  // namespace game
