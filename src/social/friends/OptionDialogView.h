#pragma once

#include <optional>
#include <vector>

#include "actors/Hero.h"
#include "ui/popups/PopViewBase.h"

namespace game {

// The number of an option is also the place of its label in the text "TXT_CHAT_EVENT_ALL".
enum class PlayerOption {
    profile = 0,
    addFriend = 1,
    addTemporary = 2,
    mail = 3,
    privateChat = 4,
    block = 8,
    remove = 9,
    kickOut = 10,  // only in a room, which carries it out itself
    takeMaster = 11,
    takeApprentice = 12,
    endApprenticeship = 13,
};

using PlayerOptions = std::vector<PlayerOption>;

// A short menu of what the player can do with another player. It opens at the point of the tap, and carries out the
// chosen option by itself.
//   using enum PlayerOption;
//   make<OptionDialogView>(hero, PlayerOptions{profile, addFriend}, at, OptionDialogView::anchorAt(at))->show();
class OptionDialogView : public PopViewBase {
  public:
    // Places the menu with its anchor at the window point `at`, but never beyond the window's edges.
    OptionDialogView(std::optional<Hero> player, const PlayerOptions& options, Point at, Point anchor = {0, 0});

    // Low on the screen a menu opens upwards from its point, elsewhere downwards.
    static bool growsUpAt(Point at) { return at.y < 300; }
    static Point anchorAt(Point at) { return {0, growsUpAt(at) ? 0.0f : 1.0f}; }

    // Carries out the option. Other menus call this, too.
    static void act(PlayerOption option, const Hero& player);

    bool touchBegan(const Touch& touch) override;

    // Called when the menu has closed and the option has been carried out.
    Callback<PlayerOption> optionTouchUpInside;
    // With this set, the guide goes on to its next step when the player adds the guide's sample player as a friend.
    bool isGuideMode = false;

  private:
    void choose(PlayerOption option);

    std::optional<Hero> mPlayer;
};

}  // namespace game
