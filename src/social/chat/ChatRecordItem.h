#pragma once

#include <string>

#include "engine/base/Object.h"

namespace game {

enum class EChatRecordType { current = 1, personal, team, guild, line, world, horn, system, gameMaster = 11 };

// One line of the chat as it has arrived. Other players wrote its texts: they have any length, and may not be UTF-8.
struct ChatRecordItem : Object {
    explicit ChatRecordItem(EChatRecordType kind) : type(kind) {}

    bool isAudioRecord() const { return !voiceUrl.empty() && content.empty(); }

    EChatRecordType type;
    int senderUid = 0;  // 0 for a line of the server
    std::string senderName;
    std::string listenerName;  // the receiver of a private line that the player has sent
    std::string content;       // with colour marks
    std::string group;         // the caption of the line's channel
    std::string hornText;
    std::string voiceUrl;
    int voiceLength = 0;       // seconds
    bool isAnnounced = false;  // the line also runs through the banner
};

}  // namespace game
