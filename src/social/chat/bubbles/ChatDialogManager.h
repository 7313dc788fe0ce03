#pragma once

#include <functional>
#include <map>
#include <optional>
#include <vector>

#include "core/Keeper.h"
#include "engine/base/Callback.h"
#include "social/chat/bubbles/ChatDialog.h"

namespace game {

class Player;

// The player or monster who speaks, and whom the bubble follows.
struct BubbleSpeaker {
    int uid = 0;
    // The bubble ends together with this object, and `place` is only called while the object lives.
    Weak<Object> owner;
    // Returns the speaker's place in the bubbles' layer, or nothing when the speaker has left. Called when the bubble
    // appears and at every tick.
    std::function<std::optional<Point>()> place;
};

// The picture of the bubble item that the player wears, or an empty text for the usual frame.
std::string_view bubbleImageOf(const Player& player);

// Shows the speech bubbles of rooms and fights, at most one for each speaker, and the line that the guide speaks.
class ChatDialogManager : public Keeper<ChatDialogManager> {
  public:
    ChatDialogManager();
    ~ChatDialogManager() override;

    // The layer on which the bubbles of showChatMessage appear. Without one they are not seen, but last as long as
    // usual.
    void setRoleChatMessageLayer(Node* layer, int order) { mRoleLayer = {layer, order}; }
    void setNPCChatMessageLayer(Node* layer, int order) { mGuideLayer = {layer, order}; }
    void setChatMessageFont(std::string_view name, float size);

    void showRoomPlayerChatOnLayer(std::string_view text, const Player& player, std::string_view frameImage,
                                   Node& layer, Point point, int order);
    // The bubble stands `offset.width` to the left of the speaker's place, and `offset.height` above it.
    void showChatMessage(std::string_view text, BubbleSpeaker speaker, ChatDialogType type,
                         std::string_view frameImage = {}, Size offset = {});
    void removeChatMessage(int uid);
    void removeAllChatMessage();
    // Calls `finished` once, at a tick, when the speaker's present bubble has ended, has been removed or replaced, or
    // when the speaker has left. Without a bubble it is called at the next tick.
    void setDisplayFinishCallback(int uid, Callback<> finished);

    void showNPCMessage(std::string_view text, Point point, Size size, Color color);
    void setNPCMessageVisible(bool isVisible);
    void removeNPCMessage();

  private:
    struct Host {
        Weak<Node> layer;
        int order = 0;
    };
    struct Spoken {
        Ref<ChatDialog> dialog;
        BubbleSpeaker speaker;
        Size offset;
        std::vector<Callback<>> waiting = {};

        // Moves the bubble to its speaker. False when the speaker has left.
        bool follow() const;
    };

    void show(Spoken bubble, const Host& host);
    void tick();

    Host mRoleLayer, mGuideLayer;
    TextStyle mFont{.font = "Helvetica", .size = 21};
    std::map<int, Spoken> mBubbles;  // by uid
    std::vector<Callback<>> mFinished;
    Weak<Node> mGuideLine;
};

}  // namespace game
