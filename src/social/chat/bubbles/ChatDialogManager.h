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

// Whom a bubble follows.
struct BubbleSpeaker {
    int uid = 0;
    // The bubble ends with it, and `place` is only called while it lives.
    Weak<Object> owner;
    // Where he stands in the bubbles' layer, or nothing once he has left. Asked at once and at every tick.
    std::function<std::optional<Point>()> place;
};

// The frame of the bubble item that the player wears; empty for the usual one.
std::string_view bubbleImageOf(const Player& player);

// The speech bubbles of rooms and fights, at most one for each speaker, and the guide's line.
class ChatDialogManager : public Keeper<ChatDialogManager> {
  public:
    ChatDialogManager();
    ~ChatDialogManager() override;

    // Without a layer the bubbles run their course unseen.
    void setRoleChatMessageLayer(Node* layer, int order) { mRoleLayer = {layer, order}; }
    void setNPCChatMessageLayer(Node* layer, int order) { mGuideLayer = {layer, order}; }
    void setChatMessageFont(std::string_view name, float size);

    void showRoomPlayerChatOnLayer(std::string_view text, const Player& player, std::string_view frameImage,
                                   Node& layer, Point point, int order);
    // The bubble stands the offset's width to the left of the speaker and its height above him.
    void showChatMessage(std::string_view text, BubbleSpeaker speaker, ChatDialogType type,
                         std::string_view frameImage = {}, Size offset = {});
    void removeChatMessage(int uid);
    void removeAllChatMessage();
    // Called once, from a tick, when the speaker's present bubble is over: also when it is replaced or removed, when he
    // has left, and when he has none.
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

        // False when the speaker has left.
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
