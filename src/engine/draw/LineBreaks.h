#pragma once

#include <cstddef>
#include <string_view>
#include <vector>

namespace game {

// The places where a new line may begin, in bytes: after spaces, and between the words of Thai, which is written
// without spaces. They ascend, and the last one is the end of the text.
std::vector<std::size_t> lineBreaks(std::string_view text);

bool hasThai(std::string_view text);

// How many bytes of the text hold at most so many characters. The last letter is whole, with all its marks; at least
// one letter is taken.
std::size_t lettersWithin(std::string_view text, int characters);

}  // namespace game
