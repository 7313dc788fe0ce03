/*
 * Stages the choice of platforms, reached by an event and a share command, and the window that
 * shows a text to be shared.
 */
#include "core/Texts.h"
#include "sandbox/gallery/GamePage.h"
#include "social/sharing/ShareViews.h"
#include "social/sharing/SocialManager.h"

namespace game {
namespace {

const GamePage platformsPage("share: platforms", [](Scene&, GameServer&) {
    post("not_social_player_change");
    SocialManager::shared().onShareCommand(1);
});

const GamePage shareTextPage("share: text", [](Scene&, GameServer&) {
    make<SocialContentView>(text("TXT_SHARE_CONTENT_LEVEL"))->show();
});

}  // namespace
}  // namespace game
