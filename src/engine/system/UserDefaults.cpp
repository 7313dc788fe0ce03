/*
 * Holds whole numbers in memory and carries them between runs as one JSON object. save() writes
 * the map as it stands, so load() has to come first, or the numbers of earlier runs are replaced.
 */
#include "engine/system/UserDefaults.h"

#include <json/json.h>

#include "engine/base/Log.h"
#include "engine/base/NeverDestroyed.h"
#include "engine/system/Files.h"

namespace game {

namespace {

std::string defaultsPath() {
    return Files::shared().writableRoot() + "UserDefaults.json";
}

// The parser throws at a text that is nested too deeply.
bool parse(const std::string& text, Json::Value& root) try {
    // A text such as [1] parses as well, but getMemberNames() needs an object.
    return Json::Reader().parse(text, root) && root.isObject();
} catch (const Json::Exception&) {
    return false;
}

}  // namespace

UserDefaults& UserDefaults::shared() {
    static NeverDestroyed<UserDefaults> defaults;
    return *defaults;
}

int UserDefaults::getInteger(std::string_view key, int fallback) const {
    const auto found = mNumbers.find(key);
    return found == mNumbers.end() ? fallback : found->second;
}

bool UserDefaults::save() const {
    Json::Value root(Json::objectValue);
    for (const auto& [key, number] : mNumbers) root[key] = number;
    return Files::write(defaultsPath(), root.toStyledString());
}

void UserDefaults::load() {
    // A missing or damaged file thus leaves no numbers.
    mNumbers.clear();
    const auto text = Files::readPath(defaultsPath());
    Json::Value root;
    if (!text) return;
    if (!parse(*text, root)) return engineLog.error("{} is damaged", defaultsPath());
    for (const auto& key : root.getMemberNames()) {
        // A value such as "abc" or 1.5 is skipped, and getInteger() then gives the fallback.
        if (root[key].isInt()) mNumbers[key] = root[key].asInt();
    }
}

}  // namespace game
