#pragma once

#include <concepts>
#include <initializer_list>
#include <string>
#include <string_view>

namespace game {

// The player's text for a key; empty when there is none. It stays valid until the texts are cleared.
const std::string& text(std::string_view key);
// The same for a key that may have no text: then null, and nothing is reported as missing.
const std::string* findText(std::string_view key);

struct Filling {
    template <std::convertible_to<std::string_view> Text>
    Filling(std::string_view placeholder, const Text& text) : placeholder(placeholder), value(std::string_view(text)) {}
    template <std::integral Number>
    Filling(std::string_view placeholder, Number number) : placeholder(placeholder), value(std::to_string(number)) {}

    std::string_view placeholder;
    std::string value;
};

// Puts values in the place of placeholders; what was put in is never searched again.
//   fill(text("TXT_..."), {{"/s", name}, {"/d", count}})
// Every occurrence is filled. Values for the same placeholder fill its occurrences in their order, the last one also
// the rest.
std::string fill(std::string_view text, std::initializer_list<Filling> fillings);

namespace Utils {

// Loads all text files of the configuration in use.
void initTextResource();
void clearTextResource();
// Forgets only the texts whose keys begin with the group, such as TXT_CHAT.
void releaseResourceText(std::string_view group);
// Keys have the form TXT_GROUP_NAME; others are not kept.
void addResourceText(std::string_view key, std::string_view text);

}  // namespace Utils

}  // namespace game
