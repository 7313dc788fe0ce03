#pragma once

#include <string>

#include "engine/base/Object.h"

namespace game {

enum class EChatRecordType { current = 1, personal, team, guild, line, world, horn, system, gameMaster = 11 };

// One line of the chat as it has arrived. Its texts come from other players: of any length, and not always UTF-8.
struct ChatRecordItem : Object {
    explicit ChatRecordItem(EChatRecordType kind) : type(kind) {}

    bool isAudioRecord() const { return !voiceUrl.empty() && content.empty(); }

    EChatRecordType type;
    int senderUid = 0;  // 0 where the server speaks
    std::string senderName;
    std::string listenerName;  // of the player's own private lines
    std::string content;       // with colour marks
    std::string group;         // the caption of its channel
    std::string hornText;
    std::string voiceUrl;
    int voiceLength = 0;       // seconds
    bool isAnnounced = false;  // it runs through the horn's banner, too
};

}  // namespace game
