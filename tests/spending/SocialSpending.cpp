/*
 * Describes buttons between players: paid mail, wedding, proposal, merging favours and a friend
 * request. The openers show a view, call the marriage controller or post a notification to it, and
 * choice picks the mail, friend or item before the button is tapped.
 */
#include "actors/players/PlayerManage.h"
#include "engine/base/Notifications.h"
#include "sandbox/SampleGame.h"
#include "social/mail/MailView.h"
#include "social/marriage/MarriageControl.h"
#include "social/profile/FavorView.h"
#include "social/profile/RoleOtherInfoView.h"
#include "tests/spending/SpendingButton.h"

namespace game {
namespace {

// Texts must match the screen exactly, so the space at the end of "Guard " belongs to the spot.
// Proposal opens its letter by a notification with a boxed 5, not by making a view.
const SpendingButtons social(
    {{.name = "PaidMail",
      .open = [] { make<MailView>()->show(); },
      .taps = {"Take"},
      .request = 7007,
      .choice = {"The rubies that you asked for"}},
     {.name = "Wedding",
      .prepare = [](GameServer& server) { server.player.marriageState = 2002; },
      .open = [] { MarriageControl::shared().entrance(); },
      .taps = {"btn_marry_wedding_nor.png"},
      .request = 5059},
     {.name = "Proposal",
      .open = [] { post(MarriageControl::kWriteLetter, box(5)); },
      .taps = {"txt_marry_send.png"},
      .request = 5055,
      .choice = {"btn_marry_friend_list.png", "Linh"}},
     {.name = "Combination",
      .open = [] { make<FavorView>()->show(); },
      .taps = {"favor_merge.png", "favor_confirm.png"},
      .request = 5217,
      .choice = {"Guard "}},
     {.name = "FriendRequest",
      .open =
          [] {
              using enum RoleOtherInfoView::Buttons;
              // withAddFriend comes from the using enum above and makes the view offer the button
              // that is tapped.
              make<RoleOtherInfoView>(Ref<Player>(&meetPlayer(2007, PlayerType::teammate)), withAddFriend)->show();
          },
      .taps = {"btn_addfriends_nor.png"},
      .request = 6503}});

}  // namespace
}  // namespace game
