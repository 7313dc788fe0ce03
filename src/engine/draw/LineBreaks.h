#pragma once

#include <cstddef>
#include <string_view>
#include <vector>

namespace game {

// Where a new line may begin: after spaces, and between the words of Thai, which is written without them. Ascending
// places of bytes; the end of the text is the last one.
std::vector<std::size_t> lineBreaks(std::string_view text);

bool hasThai(std::string_view text);

// The longest piece of the text with at most so many characters that parts no letter from its marks; at least one
// letter. In bytes.
std::size_t lettersWithin(std::string_view text, int characters);

}  // namespace game
