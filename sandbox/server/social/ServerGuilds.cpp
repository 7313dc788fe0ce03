/*
 * Holds the sandbox server's guilds in memory and builds the replies that describe them. The own
 * player is not among a guild's members: his guild, its name and his post stand in ServerPlayer,
 * and the replies add him where he belongs. admit() changes this state, and enter() then chooses
 * between the own guild and the list of all guilds. The replies share header(), chairmanOf() and
 * memberFields(), so a guild looks the same in each.
 */
#include "sandbox/server/social/ServerGuilds.h"

#include <algorithm>

namespace game {

namespace {

// The index of "Chairman" in ServerGuild::posts, whose positions run from 0 to 4.
constexpr int kChairmansPost = 4;

// The members are given as uid, position, contribution and seconds offline. Where the last is left
// out, it keeps its default of -1.
ServerGuild skylarks() {
    constexpr int kHour = 3600, kDay = 24 * kHour;
    return {.id = ServerGuilds::kSkylarks,
            .name = "Skylarks",
            .level = 2,
            .wealth = 18400,
            .introduction = "We fly high and aim higher. Everybody is welcome who plays a round a day.",
            .declaration = "The guild war begins on Saturday at eight. Bring your best cannon!",
            .members = {{2016, 4, 9200},
                        {2014, 3, 6150},
                        {2012, 2, 3300, 25 * 60},
                        {2011, 2, 2800},
                        {2009, 1, 1450, 5 * kHour},
                        {2007, 1, 900},
                        {2005, 0, 320, 3 * kDay},
                        {2003, 0, 40, 45 * kDay},
                        {2000, 0, 0}},
            .applicants = {2021, 2028, 2032, 2035},
            .events = {"Hoa gave 300 diamonds.", "Bao has become an officer.", "The guild has reached level 2.",
                       "Mai has joined the guild.", "Thuy founded the guild."}};
}

// Derives the numbers from id and level, so they are the same in every run. Guild 3 at level 3
// gets a wealth of 27000 - 1110 = 25890 and 18 + 3 = 21 members with the uids 3303 to 3323. The
// uids of two guilds begin at least 101 apart, so they do not overlap as long as a guild has no
// more than 101 members. The first member is the chairman.
ServerGuild otherGuild(int id, const char* name, int level, const char* introduction) {
    ServerGuild guild{.id = id, .name = name, .level = level, .wealth = 9000 * level - 370 * id};
    guild.introduction = introduction;
    for (int i = 0; i < 6 * level + id % 4; ++i) guild.members.push_back({3000 + 101 * id + i, i ? 0 : kChairmansPost});
    return guild;
}

// The last fields of a member or an applicant.
Fields strengthOf(const ServerPlayer& player) {
    return {player.combat, i8(player.vipLevel), i8(player.vipLevel > 0), player.might};
}

Fields memberFields(const ServerPlayer& player, const ServerMember& member) {
    return {player.uid,          player.name,         i8(player.sex),   member.offlineSeconds,
            i8(member.position), member.contribution, i8(player.level), strengthOf(player)};
}

}  // namespace

ServerGuilds::ServerGuilds(ServerPlayer& player)
    : all{otherGuild(1, "Iron Anchors", 5, "First in the last three wars. From level 30 on, and only the brave."),
          otherGuild(2, "Red Comets", 4, "We come at night, and we come fast."),
          otherGuild(3, "Tea and Shot", 3, "A quiet guild for people with jobs."),
          otherGuild(4, "Wind Readers", 3, "We teach you to hit in any weather."),
          otherGuild(5, "Moon Rabbits", 2, "Pets first, cannons second."),
          otherGuild(6, "Harbour Cats", 2, "Friends from the harbour."),
          skylarks(),
          otherGuild(8, "Paper Tigers", 1, "New, small and loud."),
          otherGuild(9, "Last Shot", 1, "We never give up.")},
      records{{true, kSkylarks}, {true, 5}, {false, 1}},
      mPlayer(player) {}

// The pointer leads into the vector, so it holds only until guilds are added or removed. No guild
// has the id 0, so a player with guild 0 gets null from own().
ServerGuild* ServerGuilds::find(int id) {
    const auto found = std::ranges::find(all, id, &ServerGuild::id);
    return found == all.end() ? nullptr : &*found;
}

void ServerGuilds::admit(int guild, int position) {
    // Must come first, because own() looks the guild up by this id. The id has to be that of an
    // existing guild, since the result is used without a check for null.
    mPlayer.guild = guild;
    mPlayer.guildName = own()->name;
    mPlayer.guildPost = position;
    records.clear();
    for (ServerMember& member : own()->members) {
        // Lowers the post from 4 to 3. With no member left at 4, chairmanOf() falls back to the
        // own player.
        if (position == kChairmansPost && member.position == position) --member.position;
    }
}

Replies ServerGuilds::enter() {
    if (const ServerGuild* guild = own()) return {Reply{5046, mPlayer.merit, 0}, posts(*guild), ownGuild(*guild)};
    return {list(), recordList()};
}

Reply ServerGuilds::list() const {
    Reply reply{8003, i16(sizeOf(all))};
    for (const ServerGuild& guild : all) reply.add(header(guild));
    return reply;
}

Reply ServerGuilds::recordList() const {
    Reply reply{8004, i16(sizeOf(records))};
    for (const ServerGuildRecord& record : records) {
        // Each record must name a guild in the list, because the result of the search is used
        // without a check.
        const ServerGuild& guild = *std::ranges::find(all, record.guild, &ServerGuild::id);
        reply.add(i8(record.isInvitation), guild.id, 0, guild.name, chairmanOf(guild));
    }
    return reply;
}

Reply ServerGuilds::buffs() const {
    constexpr int kUsesLeft = 20;
    Reply reply{5021, i8(sizeOf(buffHours))};
    for (const auto& [sid, hours] : buffHours) {
        // From 48 hours on, the time is told in whole days, rounded down: 72 becomes "3 days", 60
        // becomes "2 days", while 47 stays "47 h".
        const bool inDays = hours >= 48;
        reply.add(i16(sid), std::to_string(inDays ? hours / 24 : hours) + (inDays ? " days" : " h"), kUsesLeft);
    }
    return reply;
}

Reply ServerGuilds::ownGuild(const ServerGuild& guild) const {
    Reply reply{8002, header(guild), guild.declaration, i16(sizeOf(guild.events))};
    for (const std::string& event : guild.events) reply.add(event);
    return reply.add(members(guild), i8(mPlayer.guildPost), i8(guild.partakes));
}

Fields ServerGuilds::members(const ServerGuild& guild) const {
    // The own player comes first and is counted by the + 1. The uid 0 is never sent, as
    // memberFields() takes the uid from the player.
    Fields fields{i16(sizeOf(guild.members) + 1), memberFields(mPlayer, {0, mPlayer.guildPost, contribution})};
    for (const ServerMember& member : guild.members) fields += memberFields(ServerPlayer::other(member.uid), member);
    return fields;
}

Reply ServerGuilds::applicants(const ServerGuild& guild) {
    Reply reply{8038, i16(sizeOf(guild.applicants))};
    for (const int uid : guild.applicants) {
        const ServerPlayer other = ServerPlayer::other(uid);
        // The uid is sent twice because it is also the id of the application.
        reply.add(uid, uid, other.name, i8(other.sex), i16(other.level), strengthOf(other));
    }
    return reply;
}

Reply ServerGuilds::posts(const ServerGuild& guild) {
    Reply reply{8044, i16(sizeOf(guild.posts))};
    int position = 0;
    for (const std::string& name : guild.posts) reply.add(i8(position++), name);
    return reply;
}

Fields ServerGuilds::header(const ServerGuild& guild) const {
    // Only guilds with strictly more wealth count, so equally rich guilds share a rank. At the
    // start four guilds have more than the 18400 of the Skylarks, which puts them at rank 5.
    const auto richer =
        std::ranges::count_if(all, [&](const ServerGuild& other) { return other.wealth > guild.wealth; });
    Fields fields{guild.id, isOwn(guild) ? mPlayer.guildName : guild.name, chairmanOf(guild), i8(guild.level)};
    // isOwn() adds one for the own player, who is missing from the members.
    fields += {i16(sizeOf(guild.members) + isOwn(guild)), guild.wealth, i16(static_cast<int>(richer) + 1)};
    return fields += {guild.introduction, i8(0), i8(0), 0};
}

// A guild without a member in the chairman's post is taken to be led by the own player, which is
// the state that admit() leaves behind when he takes that post.
std::string ServerGuilds::chairmanOf(const ServerGuild& guild) const {
    const auto chairman = std::ranges::find(guild.members, kChairmansPost, &ServerMember::position);
    return chairman == guild.members.end() ? mPlayer.name : ServerPlayer::other(chairman->uid).name;
}

}  // namespace game
