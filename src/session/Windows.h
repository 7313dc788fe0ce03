#pragma once

#include <functional>

namespace game {

class PackageProp;

// Posted when a mark of the menu bar may have changed, such as that of unread mail.
inline constexpr const char* kMenuMarksChanged = "menuMarksChanged";

// The houses of the hall.
enum class House { arena, stages, guild, ranking, smithy, guildWar, auction, marriage, cards };

// Posted to send the player into a house; his level is not checked again. Carries the House's number, a boxed int.
inline constexpr const char* kHouseTapped = "event_click_game_hall_house";

// The items of the menu bar.
enum class EMenuType { mall, role, pack, task, mail, community, system };

// The few windows that are opened from folders which may not include them. app/ sets the functions once, when the game
// starts; a function that was not set does nothing. The smithy's pages are given as the numbers of SmithyPage.
struct Windows {
    static constexpr auto kNothing = [](auto&&...) {};

    std::function<void(int page)> openSmithy = kNothing;
    std::function<void(PackageProp&)> openQuenching = kNothing;
    std::function<void(int page)> openPetSmithy = kNothing;
    std::function<void()> showMenuBar = kNothing;
    std::function<void(EMenuType item, bool enabled)> setMenuItemEnabled = kNothing;
};

inline Windows& windows() {
    static Windows all;
    return all;
}

}  // namespace game
