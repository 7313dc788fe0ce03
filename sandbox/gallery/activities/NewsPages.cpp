/*
 * Opens the news windows and the channel gift, each with a single call that needs no prepared
 * data.
 */
#include "activities/news/AnnounceView.h"
#include "activities/news/FlexibleChooseView.h"
#include "activities/news/FlexibleView.h"
#include "activities/news/TrChannelGiftView.h"
#include "sandbox/gallery/GamePage.h"

namespace game {
namespace {

const GamePage newsChoicePage("news", [](Scene&, GameServer&) { make<FlexibleChooseView>()->show(); });

const GamePage boardPage("news, the board", [](Scene&, GameServer& server) {
    make<AnnounceView>()->show();
    // The board is the one window here that is given time for replies after opening; without it
    // the page would stand as it was before any answer.
    catchUp(server, 2);
});

const GamePage eventsPage("news, the events", [](Scene&, GameServer&) { make<FlexibleView>()->show(); });

const GamePage channelGiftPage("gift by a channel", [](Scene&, GameServer&) { make<TrChannelGiftView>()->show(); });

}  // namespace
}  // namespace game
