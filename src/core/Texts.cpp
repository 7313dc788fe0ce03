/*
 * Keeps texts in one map by key and fills values into them. initTextResource() reads a file per
 * group, addTextFile() checks and cuts it, and addResourceText() stores each pair. The beginning
 * of a key matters, because groupOf() derives from it the group by which releaseResourceText()
 * later drops texts.
 */
#include "core/Texts.h"

#include <algorithm>
#include <cstdint>
#include <cstring>
#include <vector>

#include "core/Keeper.h"
#include "core/Log.h"
#include "core/Strings.h"
#include "core/downloads/UpdateConfig.h"
#include "engine/base/Missing.h"

namespace game {

namespace {

struct ResourceTexts : Keeper<ResourceTexts> {
    static constexpr bool kOutlivesLogin = true;

    StringMap<std::string> texts;
};

// A text file: the number of strings, where each ends, then the strings, keys and texts in turn. False when it does not
// hold what it says.
bool addTextFile(std::string_view file) {
    const auto numberAt = [&](std::size_t index) {
        std::uint32_t number;
        std::memcpy(&number, file.data() + index * sizeof number, sizeof number);
        return std::size_t{number};
    };
    if (file.size() < 4) return false;
    const std::size_t count = numberAt(0);
    // The second test makes sure that the ends lie in the file before they are read: 12 bytes
    // allow a count of at most 12 / 4 - 1 = 2.
    if (count % 2 != 0 || count > file.size() / 4 - 1) return false;
    const std::string_view strings = file.substr(4 + 4 * count);
    // Tests the ends before the first text is added, so that a file refused here adds nothing.
    for (std::size_t i = 0, end = 0; i < count; ++i) {
        const std::size_t start = end;
        end = numberAt(i + 1);
        if (end < start || end > strings.size()) return false;
    }
    for (std::size_t i = 0, start = 0; i < count; i += 2) {
        // Ends of 10 and 12 make a key of 10 bytes, such as "TXT_CHAT_1", and a text of the 2
        // bytes behind it.
        const std::size_t middle = numberAt(i + 1), end = numberAt(i + 2);
        Utils::addResourceText(strings.substr(start, middle - start), strings.substr(middle, end - middle));
        start = end;
    }
    return true;
}

// What stands before a key's second underscore; empty when it has only one.
std::string_view groupOf(std::string_view key) {
    // "TXT_CHAT_1" gives "TXT_CHAT". Without an underscore npos + 1 is 0, and the second search
    // fails as well.
    const std::size_t second = key.find('_', key.find('_') + 1);
    return second == std::string_view::npos ? std::string_view() : key.substr(0, second);
}

}  // namespace

const std::string* findText(std::string_view key) {
    const auto& texts = ResourceTexts::shared().texts;
    const auto found = texts.find(key);
    // The pointer leads into the map: it survives the adding of other texts, but not the release
    // of its own.
    return found == texts.end() ? nullptr : &found->second;
}

const std::string& text(std::string_view key) {
    static const std::string none;
    if (const std::string* found = findText(key)) return *found;
    reportMissing("text", key);
    return none;
}

std::string fill(std::string_view text, std::initializer_list<Filling> fillings) {
    // Equal placeholders are used up in turn, and the last one stays: "{0} {0} {0}" with A and B
    // gives "A B B".
    std::vector<const Filling*> waiting;
    for (const auto& filling : fillings) waiting.push_back(&filling);
    std::string result;
    while (!text.empty()) {
        const auto found = std::ranges::find_if(waiting, [&](const Filling* filling) {
            // An empty placeholder would match everywhere and remove nothing, so the loop would
            // not end.
            return !filling->placeholder.empty() && text.starts_with(filling->placeholder);
        });
        if (found == waiting.end()) {
            result += text.front();
            text.remove_prefix(1);
            continue;
        }
        const Filling& filling = **found;
        // Goes to the result, not back into the text, so placeholders inside a value stay as they
        // are.
        result += filling.value;
        text.remove_prefix(filling.placeholder.size());
        const bool hasNext = std::any_of(found + 1, waiting.end(),
                                         [&](const Filling* next) { return next->placeholder == filling.placeholder; });
        if (hasNext) waiting.erase(found);
    }
    return result;
}

void Utils::initTextResource() {
    for (const char* group : {"TXT_CHAT", "TXT_MENU", "TXT_LOGIN", "TXT_SKILL", "TXT_UNION", "TXT_PVE", "TXT_PVE_CHAT",
                              "TXT_MAIL", "TXT_MALL", "TXT_FORGE", "TXT_TASK", "TXT_PACKAGE", "TXT_VIP", "TXT_SHARE",
                              "TXT_GAMEMODE", "TXT_MARRY", "TXT_VOICE", "TXT_TREA", "TXT_PVPRANK"}) {
        const std::string name = std::string(group) + ".VN";
        const auto file = UpdateConfig::shared().read("text file", name);
        if (file && !addTextFile(*file)) gameLog.error("the text file {} is damaged", name);
    }
}

void Utils::clearTextResource() {
    ResourceTexts::shared().texts.clear();
}

void Utils::releaseResourceText(std::string_view group) {
    std::erase_if(ResourceTexts::shared().texts, [&](const auto& entry) { return groupOf(entry.first) == group; });
}

void Utils::addResourceText(std::string_view key, std::string_view text) {
    // A key with fewer than two underscores has no group and is left out; a known key gets the new
    // text.
    if (groupOf(key).empty()) return;
    ResourceTexts::shared().texts.insert_or_assign(std::string(key), std::string(text));
}

}  // namespace game
