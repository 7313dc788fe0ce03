#pragma once

#include <algorithm>
#include <functional>
#include <utility>
#include <vector>

#include "actors/Hero.h"

namespace game {

enum class EPlayerRelationType { none = 0, blacklist = 1, temporary = 2, friends = 3 };

// A contact of the player.
struct Friend : Hero {
    // Bits of relationFlags. A partner is engaged or married.
    static constexpr int kMaster = 2, kApprentice = 4, kPartner = 8 | 16;

    EPlayerRelationType relationType = EPlayerRelationType::none;
    int relationFlags = 0;
    bool isRecent = false;
    int recentTime = 0;  // largest for the contact met last
    bool isOnline = false;
};

// Puts those who are online first, and orders each group from the highest level down. People of equal level keep their
// order when they are online; the others end up in reverse order.
template <class Person, class IsOnline>
void sortByPresence(std::vector<Person>& people, IsOnline isOnline) {
    std::ranges::reverse(std::ranges::stable_partition(people, isOnline));
    std::ranges::stable_sort(people, std::greater(), [isOnline](const Person& person) {
        return std::pair<bool, int>(std::invoke(isOnline, person), person.level);
    });
}

}  // namespace game
