#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "engine/base/Clock.h"
#include "sandbox/server/GameServers.h"

namespace game {

struct ServerMember {
    int uid = 0, position = 0, contribution = 0;
    int offlineSeconds = -1;
};

struct ServerGuildActivity {
    int seconds = 0, usesLeft = 0;
    std::int64_t start = Clock::milliseconds();

    int secondsLeft() const { return seconds - static_cast<int>((Clock::milliseconds() - start) / 1000); }
};

struct ServerGuild {
    int id = 0;
    std::string name;
    int level = 1, wealth = 0;
    std::string introduction, declaration;
    std::vector<ServerMember> members;  // without the own player
    std::vector<int> applicants;        // their uids, which are also the ids of their applications
    std::vector<std::string> events;    // the latest first
    std::array<std::string, 5> posts{"Member", "Veteran", "Officer", "Deputy", "Chairman"};
    std::array<int, 5> shares{1, 1, 2, 2, 3};
    std::map<int, ServerGuildActivity> activities;  // the running ones, by sid
    bool partakes = false;
};

// An application of the own player, or an invitation for the own player. Its id is that of the guild.
struct ServerGuildRecord {
    bool isInvitation = false;
    int guild = 0;
};

// The guilds as the game server knows them: `*server.guilds`. To which of them the own player belongs, and in which
// position, stands in ServerPlayer.
//   server.guilds->admit(ServerGuilds::kSkylarks, 4);
//   deliver(server, server.guilds->enter());
class ServerGuilds {
  public:
    // A guild that has members in every position, and applicants.
    static constexpr int kSkylarks = 7;

    explicit ServerGuilds(ServerPlayer& player);

    std::vector<ServerGuild> all;
    std::vector<ServerGuildRecord> records;
    int contribution = 0;                     // the own player's
    std::map<int, int> buffHours{{350, 72}};  // hours left of the own player's buffs, by sid; they never run out

    // Null when no guild has this id.
    ServerGuild* find(int id);
    ServerGuild* own() { return find(mPlayer.guild); }
    // Makes the own player a member. If the position is that of the chairman, the former chairman becomes the deputy.
    void admit(int guild, int position);

    // What the server sends when the player enters the hall's guild house: the own guild, or the list of all guilds.
    Replies enter();
    Reply list() const;
    Reply recordList() const;
    Reply buffs() const;
    Reply ownGuild(const ServerGuild& guild) const;
    Fields members(const ServerGuild& guild) const;
    static Reply applicants(const ServerGuild& guild);
    static Reply posts(const ServerGuild& guild);

  private:
    Fields header(const ServerGuild& guild) const;
    std::string chairmanOf(const ServerGuild& guild) const;
    bool isOwn(const ServerGuild& guild) const { return guild.id == mPlayer.guild; }

    ServerPlayer& mPlayer;
};

}  // namespace game
