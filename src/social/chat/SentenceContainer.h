#pragma once

#include <string_view>

#include "engine/input/Menu.h"
#include "engine/scene/Label.h"
#include "social/chat/ChatRecordItem.h"

namespace game {

// How many lines the chat's strip and each tab of its window keep.
inline constexpr std::size_t kMostChatLines = 20;

// A line of the chat's strip or window: a head with the channel and the speaker's name, and what is said behind it.
class SentenceContainer : public Node {
  public:
    static constexpr float kRowHeight = 28;

    // Makes only the head, which takes one row.
    SentenceContainer(const ChatRecordItem& record, float width);

    // Adds what is said. It begins behind the head and takes as many rows as it needs.
    void addTextBody(std::string_view content);

  protected:
    // The menu that holds the head. Its points count from the lower left corner of the first row.
    Menu& getBtnLayer() { return mHead; }
    float headWidth() const { return mHeadWidth; }

  private:
    void addGroupHead(const ChatRecordItem& record);
    void addPrivateHead(const ChatRecordItem& record);
    void addToHead(std::string_view words);
    MenuItem& addName(std::string_view name, int uid);

    TextStyle mStyle;
    Menu& mHead;
    float mHeadWidth = 0;
};

// A record as a line of the chat's strip or window.
Ref<SentenceContainer> imagesCharactersArrange(const Ref<ChatRecordItem>& record, float width);
// A record as a line of the banner: one row, and nothing to tap.
Ref<Node> imagesCharactersArrange(const ChatRecordItem& record);

}  // namespace game
