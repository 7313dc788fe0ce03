#pragma once

#include <string>

#include "core/network/PackageUnit.h"

namespace game {

// A short text that a player owns and may wear under his name.
struct TitleConfig {
    enum class Kind { plain, marriage, apprentice, tutor, elite, cup };

    // From here on the sids are those of practice titles, which have a table of their own.
    static constexpr int kFirstPracticeSid = 1000;

    int sid = -1;
    Kind kind = Kind::plain;
    std::string name, description, icon, activeIcon;
    bool isActive = false;  // of a marriage title: the spouse sits in the same room

    // Reads what follows the title's sid in a packet: titles that name another player bring their text along.
    void readFromUnit(PackageUnit& in) {
        if (kind == Kind::marriage || kind == Kind::apprentice) name = in.readString();
    }
    const std::string& getIcon() const { return kind == Kind::marriage && isActive ? activeIcon : icon; }
};

}  // namespace game
