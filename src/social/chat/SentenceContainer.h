#pragma once

#include <string_view>

#include "engine/input/Menu.h"
#include "engine/scene/Label.h"
#include "social/chat/ChatRecordItem.h"

namespace game {

// How many lines the chat's panel and each list of its window keep.
inline constexpr std::size_t kMostChatLines = 20;

// A line of the chat's panel or window: a head with the channel and the speaker's name, and what he says behind it.
class SentenceContainer : public Node {
  public:
    static constexpr float kRowHeight = 28;

    // Only the head, in one row.
    SentenceContainer(const ChatRecordItem& record, float width);

    // Behind the head, and in as many rows as it needs.
    void addTextBody(std::string_view content);

  protected:
    // Holds the head; its points count from the lower left corner of the first row.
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

// The whole line of a record.
Ref<SentenceContainer> imagesCharactersArrange(const Ref<ChatRecordItem>& record, float width);
// In one row and without anything to tap, for the horn's banner.
Ref<Node> imagesCharactersArrange(const ChatRecordItem& record);

}  // namespace game
