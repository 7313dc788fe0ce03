#pragma once

#include <cstddef>

#include "engine/base/Geometry.h"

namespace game {

// The channels to which the player can send a line.
enum class ChatChannel { current = 100, personal, team, guild, line, world, game, gameMaster };

struct ChatChannelRow {
    const char* caption;  // the key of its text
    int request;
    int voiceCode;  // names the channel in the request to upload a recording
    Color color;
};

// A row for each ChatChannel, in the same order.
inline constexpr ChatChannelRow kChatChannels[] = {
    {"TXT_CHAT_CURRENT", 6001, 1, {255, 255, 255}}, {"TXT_CHAT_PERSONEL", 6003, 2, {255, 170, 170}},
    {"TXT_CHAT_TEAM", 6006, 3, {166, 178, 255}},    {"TXT_CHAT_UNION", 6002, 4, {162, 255, 130}},
    {"TXT_CHAT_LINE", 6004, 5, {253, 255, 98}},     {"TXT_CHAT_WORLD", 6005, 6, {236, 153, 0}},
    {"TXT_CHAT_GAME", 6007, 8, {236, 105, 65}},     {"TXT_CHAT_GAMEMANAGER", 6017, 7, {213, 63, 164}},
};

constexpr std::size_t indexOf(ChatChannel channel) {
    return static_cast<std::size_t>(channel) - static_cast<std::size_t>(ChatChannel::current);
}

constexpr const ChatChannelRow& rowOf(ChatChannel channel) {
    return kChatChannels[indexOf(channel)];
}

}  // namespace game
