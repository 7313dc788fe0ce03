#pragma once

#include <string>

namespace game {

// A short text that a player owns and may wear under his name.
struct TitleConfig {
    enum class Kind { plain, marriage, apprentice, tutor, elite, cup };

    int sid = -1;
    Kind kind = Kind::plain;
    std::string name, description, icon, activeIcon;
    bool isActive = false;  // the spouse sits in the same room

    const std::string& getIcon() const { return kind == Kind::marriage && isActive ? activeIcon : icon; }
};

}  // namespace game
