/*
 * Stages players' chat bubbles, plain, typed and framed, and a guide's line, all in one scene over
 * the town. The bubble manager is shared, so it is told the layer for each kind of message before
 * the first one is shown.
 */
#include "engine/scene/Layer.h"
#include "items/model/PropManage.h"
#include "sandbox/Needed.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/server/SampleItems.h"
#include "social/chat/bubbles/ChatDialogManager.h"

namespace game {

namespace {

const GamePage speechBubbles("speech bubbles", [](Scene& scene, GameServer&) {
    addTownBackdrop(scene);
    auto& bubbles = ChatDialogManager::shared();
    bubbles.setRoleChatMessageLayer(&scene, 1);
    int uid = 0;
    // Each call takes a new uid, 1 to 5, so the bubbles belong to different speakers. The position
    // is a function with its own copy of the point, and so can be called after say has returned.
    const auto say = [&](Point at, std::string_view text, ChatDialogType type, std::string_view frame = {}) {
        bubbles.showChatMessage(text, {++uid, &scene, [at] { return at; }}, type, frame);
    };
    const Prop* bubble = sample::needed(PropManage::shared().find(sample::kCloudBubble), "item", sample::kCloudBubble);
    const auto& cloud = bubble->getIcon();
    const char* advice = "The wind has turned: aim a little higher, and keep your rage for their last turn!";
    say({200, 400}, "Good luck!", ChatDialogType::plain);
    say({560, 700}, advice, ChatDialogType::plain);
    say({1000, 400}, "Who dares to wake the king of the swamp?", ChatDialogType::typed);
    say({300, 120}, "Nice shot!", ChatDialogType::plain, cloud);
    say({700, 120}, advice, ChatDialogType::plain, cloud);
    // Added before the guide's line, as a dark ground for white text without a frame.
    scene.add(make<ColorLayer>(kBlack, 190, Size{600, 76}), {.at = {630, 10}});
    bubbles.setNPCChatMessageLayer(&scene, 1);
    bubbles.showNPCMessage("The guide's line has no frame, and stays until it is taken away.", {640, 16}, {580, 64},
                           kWhite);
});

}  // namespace

}  // namespace game
