/*
 * Stages the chat panel, the chat window and the choosers around it. The pages leave the scene
 * they are given unused: showPanelIn makes one of its own and switches to it, and the other views
 * are shown by themselves. A tap goes to fixed points of the window, so the view must be open
 * first.
 */
#include "core/SearchPaths.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/scene/Sprite.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/server/social/Chatter.h"
#include "social/chat/ChatChannelView.h"
#include "social/chat/ChatView.h"
#include "social/chat/ChattingManager.h"
#include "social/chat/PrivateChatSelectView.h"
#include "social/chat/QuickToSpeakView.h"

namespace game {
namespace {

void tapWindowAt(Point at) {
    TouchDispatcher::shared().begin(0, at);
    TouchDispatcher::shared().end(0, at);
}

// The name picks the backdrop and also goes to switchScene. "GameFight" gets the picture of a
// fight, and any other name falls to the town. The messages are delivered last, when the panel is
// displayed in the new scene.
void showPanelIn(std::string_view sceneName, GameServer& server) {
    const auto scene = make<Scene>();
    if (sceneName == "GameFight") {
        scene->add(makeFrom<Sprite>("UI/Game", "bg_loading.jpg"), {.anchor = {0, 0}}).setScale(1.25f);
    } else {
        addTownBackdrop(*scene);
    }
    SceneSwitchSetManage::shared().switchScene(scene, sceneName);
    ChatView::shared().displayChatViewPannel();
    deliver(server, sampleChat() + Reply{6011, saidBy(2001, "Good shot!")});
}

void showFullWindow(GameServer& server) {
    constexpr Point kTabOfAll{100, 586};
    showPanelIn("GameHall", server);
    // Comes on top of the messages that showPanelIn has delivered, and before the window is shown.
    deliver(server, Reply{6010, i8(0), i8(125), "Mai", "Yes, in five minutes."});
    ChatChannelView::shared().show();
    tapWindowAt(kTabOfAll);
}

const GamePage chatPages[] = {
    {"ChatView", [](Scene&, GameServer& server) { showPanelIn("GameHall", server); }},
    {"ChatView, in a fight", [](Scene&, GameServer& server) { showPanelIn("GameFight", server); }},
    {"ChatChannelView",
     [](Scene&, GameServer& server) {
         showFullWindow(server);
         // Set first, so that the switch to private chat finds a target.
         ChattingManager::shared().privateTarget = Hero{.name = "Nguyễn Thị Phương"};
         ChatChannelView::shared().setPrivateType();
     }},
    {"ChatChannelView, choosing a channel",
     [](Scene&, GameServer&) {
         constexpr Point kChannelButton{262, 45};
         ChatChannelView::shared().show();
         tapWindowAt(kChannelButton);
     }},
    {"PrivateChatSelectView",
     [](Scene&, GameServer&) {
         constexpr Point kFriendsButton{790, 370};
         make<PrivateChatSelectView>()->show();
         tapWindowAt(kFriendsButton);
     }},
    {"QuickToSpeakView", [](Scene&, GameServer&) { make<QuickToSpeakView>()->show(); }},
    {"QuickToSpeakSetView", [](Scene&, GameServer&) { make<QuickToSpeakSetView>()->show(); }},
};

}  // namespace
}  // namespace game
