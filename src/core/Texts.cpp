#include "core/Texts.h"

#include <algorithm>
#include <cstdint>
#include <vector>

#include "core/ByteReader.h"
#include "core/Keeper.h"
#include "core/Log.h"
#include "core/Strings.h"
#include "core/UpdateConfig.h"

namespace game {

namespace {

struct ResourceTexts : Keeper<ResourceTexts> {
    StringMap<std::string> texts;
};

// A text file: the number of strings, where each ends, then the strings, keys and texts in turn. False when it does not
// hold what it says.
bool addTextFile(std::string_view file) {
    ByteReader in(file);
    std::vector<std::uint32_t> ends{0};
    for (auto count = in.read<std::uint32_t>(); count > 0 && in.isGood(); --count) {
        ends.push_back(in.read<std::uint32_t>());
    }
    const std::string_view strings = in.take(ends.back());
    if (!in.isGood() || ends.size() % 2 == 0 || !std::ranges::is_sorted(ends)) return false;
    const auto stringAt = [&](std::size_t i) { return strings.substr(ends[i], ends[i + 1] - ends[i]); };
    for (std::size_t i = 0; i + 2 < ends.size(); i += 2) Utils::addResourceText(stringAt(i), stringAt(i + 1));
    return true;
}

}  // namespace

const std::string& text(std::string_view key) {
    static const std::string none;
    const auto& texts = ResourceTexts::shared().texts;
    const auto found = texts.find(key);
    return found == texts.end() ? none : found->second;
}

std::string fill(std::string_view text, std::initializer_list<Filling> fillings) {
    std::vector<const Filling*> waiting;
    for (const auto& filling : fillings) waiting.push_back(&filling);
    std::string result;
    while (!text.empty()) {
        const auto found = std::ranges::find_if(waiting, [&](const Filling* filling) {
            return !filling->placeholder.empty() && text.starts_with(filling->placeholder);
        });
        if (found == waiting.end()) {
            result += text.front();
            text.remove_prefix(1);
            continue;
        }
        const Filling& filling = **found;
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
        const auto file = UpdateConfig::shared().read(name);
        if (file && !addTextFile(*file)) gameLog.error("the text file {} is damaged", name);
    }
}

void Utils::clearTextResource() {
    ResourceTexts::shared().texts.clear();
}

void Utils::addResourceText(std::string_view key, std::string_view text) {
    // The group is what stands before the second underscore.
    if (std::ranges::count(key, '_') < 2) return;
    ResourceTexts::shared().texts.insert_or_assign(std::string(key), std::string(text));
}

}  // namespace game
