#include "engine/system/UserDefaults.h"

#include <json/json.h>

#include "engine/system/Files.h"

namespace game {

namespace {

std::string defaultsPath() {
    return Files::shared().writableRoot() + "UserDefaults.json";
}

}  // namespace

UserDefaults& UserDefaults::shared() {
    static UserDefaults defaults;
    return defaults;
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
    mNumbers.clear();
    Json::Value root;
    if (!Json::Reader().parse(Files::readPath(defaultsPath()).value_or(""), root) || !root.isObject()) return;
    for (const auto& key : root.getMemberNames()) {
        if (root[key].isInt()) mNumbers[key] = root[key].asInt();
    }
}

}  // namespace game
