#pragma once

#include <optional>
#include <vector>

#include "actors/Hero.h"
#include "ui/popups/PopViewBase.h"

namespace game {

// The number is also the label's place in the text "TXT_CHAT_EVENT_ALL".
enum class PlayerOption {
    profile = 0,
    addFriend = 1,
    addTemporary = 2,
    mail = 3,
    privateChat = 4,
    block = 8,
    remove = 9,
    kickOut = 10,  // the room's own
    takeMaster = 11,
    takeApprentice = 12,
    endApprenticeship = 13,
};

using PlayerOptions = std::vector<PlayerOption>;

// What can be done with another player: a short menu that opens where he was tapped and acts by itself.
//   using enum PlayerOption;
//   make<OptionDialogView>(hero, PlayerOptions{profile, addFriend}, at, OptionDialogView::anchorAt(at))->show();
class OptionDialogView : public PopViewBase {
  public:
    // The menu's anchor stands at the window point, as far as the window has room.
    OptionDialogView(std::optional<Hero> player, const PlayerOptions& options, Point at, Point anchor = {0, 0});

    // Low on the screen a menu grows upwards, elsewhere it hangs down.
    static bool growsUpAt(Point at) { return at.y < 300; }
    static Point anchorAt(Point at) { return {0, growsUpAt(at) ? 0.0f : 1.0f}; }

    // What an option does, also for other menus.
    static void act(PlayerOption option, const Hero& player);

    bool touchBegan(const Touch& touch) override;

    // After the menu has closed and acted.
    Callback<PlayerOption> optionTouchUpInside;
    // Adding the guide's own player as a friend then moves the guide on.
    bool isGuideMode = false;

  private:
    void choose(PlayerOption option);

    std::optional<Hero> mPlayer;
};

}  // namespace game
