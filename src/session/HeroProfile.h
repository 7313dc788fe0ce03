#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "actors/HeroInfo.h"
#include "core/network/PackageUnit.h"
#include "session/Owners.h"

namespace game {

// A player as the profile windows show it.
struct HeroProfile : HeroInfo {
    int id = 0, level = 0, sex = 0;
    std::string name, signature;
    int guild = 0;
    std::string guildName;
    int ranking = 0, might = 0;
    int experience = 0, experienceCap = 0;
    int vipLevel = 0, vipSecondsLeft = 0;  // below 0 without an end
    int stamina = 0, staminaCap = 0, extraStamina = 0, extraStaminaCap = 0;
    int hideFlags = 0;
    std::vector<HeldItem> wears;
    std::array<int, 12> statistics{};  // merit first; wins and losses third and fourth
    int marriageState = 0, partner = 0;
    int wornTitle = 0;
    std::vector<HeldTitle> titles;
    int wornFrame = 0;
    std::map<int, int> frames;
    Attributes training;
    int favor = 0;
};

// What cannot be read keeps its initial value.
HeroProfile readHeroProfile(PackageUnit& in);

}  // namespace game
