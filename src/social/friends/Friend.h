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
    static constexpr int kMaster = 2, kApprentice = 4, kPartner = 8 | 16;  // engaged or married

    EPlayerRelationType relationType = EPlayerRelationType::none;
    int relationFlags = 0;
    bool isRecent = false;
    int recentTime = 0;  // the latest contact has the largest
    bool isOnline = false;
};

// Those who are online first, each group from the highest level down. Of equal levels the online ones keep their order
// and the others turn theirs round.
template <class Person, class IsOnline>
void sortByPresence(std::vector<Person>& people, IsOnline isOnline) {
    std::ranges::reverse(std::ranges::stable_partition(people, isOnline));
    std::ranges::stable_sort(people, std::greater(), [isOnline](const Person& person) {
        return std::pair<bool, int>(std::invoke(isOnline, person), person.level);
    });
}

}  // namespace game
