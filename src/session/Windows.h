#pragma once

#include <functional>

namespace game {

class PackageProp;

// Posted when a mark of the menu bar may have changed, such as that of unread mail.
inline constexpr const char* kMenuMarksChanged = "menuMarksChanged";

enum class House { arena, stages, guild, ranking, smithy, guildWar, auction, marriage, cards };

// Sends the player into a house of the hall, past its level gate. Carries the number of the House, as a boxed int.
inline constexpr const char* kHouseTapped = "event_click_game_hall_house";

// The items of the menu bar.
enum class EMenuType { mall, role, pack, task, mail, community, system };

// The few windows that are called from folders which may not include them. app/ fills in the lines, once for the whole
// run; a line that nobody has filled does nothing.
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
