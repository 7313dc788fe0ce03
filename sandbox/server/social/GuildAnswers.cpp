/*
 * Plays the server's part for guilds: founding, applying and invitations for a player without one,
 * and the daily business of a member. The handlers of answerOutsiders work on the shared
 * ServerGuilds. Member requests go through a table of methods instead, and a short-lived
 * MemberAnswers is built for each one around the guild that the player has at that moment.
 * Applications and invitations are kept as records, and whoever settles one drops its record
 * first, so that it counts only once.
 */
#include <algorithm>

#include "guild/UnionTables.h"
#include "guild/management/BuffActivityConfig.h"
#include "sandbox/server/SampleTable.h"
#include "sandbox/server/social/ServerGuilds.h"

namespace game {
namespace {

constexpr int kGuildRefuses = 0;

// Tells whether there was a record. The callers rely on this to notice an application that was
// withdrawn or an invitation that never existed.
bool dropGuildRecord(ServerGuilds& guilds, int id) {
    return std::erase_if(guilds.records, [id](const ServerGuildRecord& record) { return record.guild == id; }) > 0;
}

Replies admitToGuild(ServerGuilds& guilds, int id) {
    // The player must be admitted first: only then does own() find the guild whose name the reply
    // needs.
    guilds.admit(id, 0);
    return Replies{Reply{8052, id, guilds.own()->name}} + guilds.enter();
}

// Answers an application after a while, unless the player has withdrawn it. The best guilds refuse everybody.
void decideApplication(GameServer& server, int id) {
    constexpr double kOfficersThink = 10;
    constexpr int kChoosyLevel = 4;
    // The id is captured by value, because this function has long returned when the officers
    // decide.
    server.after(kOfficersThink, [&server, id] {
        server.tell([&guilds = *server.guilds, id]() -> Replies {
            // A missing record means that the player has withdrawn, and nothing is sent.
            if (!dropGuildRecord(guilds, id)) return {};
            // The record is already gone, so the list alone shows the refusal. A player who has
            // found another guild meanwhile is refused too; otherwise level 3 still accepts and
            // level 4 does not.
            if (guilds.own() || guilds.find(id)->level >= kChoosyLevel) return guilds.recordList();
            return admitToGuild(guilds, id);
        });
    });
}

// The requests of a player who is looking for a guild.
void answerOutsiders(GameServer& server, ServerGuilds& guilds) {
    ServerPlayer& player = server.player;
    server.answer(8034, [&](Request&) { return guilds.list(); });
    server.answer(8006, [&](Request& in) -> Replies {
        constexpr int kNameTaken = 7;
        const std::string name = in.readString();
        if (std::ranges::count(guilds.all, name, &ServerGuild::name)) return Reply{8007, i8(kNameTaken)};
        // One more than the last id is free only while the list is not empty and its ids ascend.
        const int id = guilds.all.back().id + 1;
        guilds.all.push_back(
            {.id = id, .name = name, .applicants = {2002, 2009}, .events = {player.name + " founded the guild."}});
        guilds.admit(id, 4);
        // Each of these two replies tells what is left in the purse, so they must keep their order.
        const Replies gold = player.pay(BuyType::gold, 20000), diamonds = player.pay(BuyType::point, 200);
        return gold + diamonds + Reply{8007, i8(kSuccess)} + guilds.enter();
    });
    server.answer(8012, [&](Request& in) -> Replies {
        constexpr int kHasApplied = 19;
        const int id = in.readInt();
        if (!guilds.find(id)) return Reply{8013, i8(kGuildRefuses)};
        // A second application is turned down while the first is open, so only one decision is
        // under way for each record.
        if (std::ranges::count(guilds.records, id, &ServerGuildRecord::guild)) return Reply{8013, i8(kHasApplied)};
        guilds.records.push_back({false, id});
        decideApplication(server, id);
        return {Reply{8013, i8(kSuccess)}, guilds.recordList()};
    });
    server.answer(8019, [&](Request& in) -> Replies {
        const bool wasThere = dropGuildRecord(guilds, in.readInt());
        return {Reply{8020, i8(wasThere ? kSuccess : kGuildRefuses)}, guilds.recordList()};
    });
    // A member of a guild answers an applicant with this request, any other player an invitation.
    server.answer(8018, [&](Request& in) -> Replies {
        // For a member this is the applicant's uid, for anybody else the id of the inviting guild.
        const int id = in.readInt();
        const bool agrees = in.readByte() == 1;
        if (ServerGuild* guild = guilds.own()) {
            // The erase stands first, so a refused applicant leaves the list as well, and an id
            // that is not on it cannot become a member.
            if (std::erase(guild->applicants, id) && agrees) {
                guild->members.push_back({id});
                guild->events.insert(guild->events.begin(), ServerPlayer::other(id).name + " has joined the guild.");
            }
            return {guilds.applicants(*guild), guilds.ownGuild(*guild)};
        }
        // The invitation is used up whether the player agrees or not.
        if (!dropGuildRecord(guilds, id) || !agrees) return guilds.recordList();
        return admitToGuild(guilds, id);
    });
}

// The requests of a member. The stand-in does not check what a member's position allows: the client does.
class MemberAnswers {
  public:
    MemberAnswers(ServerPlayer& player, ServerGuilds& guilds, ServerGuild& guild)
        : mPlayer(player), mGuilds(guilds), mGuild(guild) {}

    Replies guild(Request&) { return refresh(); }
    Replies members(Request&) { return Reply{8048, mGuilds.members(mGuild)}; }
    Replies applicants(Request&) { return mGuilds.applicants(mGuild); }
    Replies introduce(Request& in) {
        mGuild.introduction = in.readString();
        return done(8009);
    }
    Replies declare(Request& in) {
        mGuild.declaration = in.readString();
        return done(8011);
    }
    Replies namePost(Request& in) {
        // The remainder keeps every byte within the posts: with five of them, 7 would rename post
        // 2.
        const auto position = static_cast<std::size_t>(in.readByte()) % mGuild.posts.size();
        mGuild.posts[position] = in.readString();
        return Replies{mGuilds.posts(mGuild)} + done(8040);
    }
    Replies invite(Request& in) {
        constexpr int kNobody = 1;
        const bool isFriend = in.readInt() != 0;
        in.readString();
        return Reply{8016, i8(isFriend ? kSuccess : kNobody)};
    }
    Replies quit(Request&) {
        // The player leaves before the guild is looked at. It vanishes only if no other members
        // remain, and then mGuild refers to nothing, so the reply must come from mGuilds and not
        // from done().
        const int id = std::exchange(mPlayer.guild, 0);
        std::erase_if(mGuilds.all, [id](const ServerGuild& guild) { return guild.id == id && guild.members.empty(); });
        return Replies{Reply{8022, i8(kSuccess)}} + mGuilds.enter();
    }
    Replies expel(Request& in) {
        // The uid is read once, when the lambda is made. Reading inside its body would take
        // another number from the request for each member.
        std::erase_if(mGuild.members, [uid = in.readInt()](const ServerMember& member) { return member.uid == uid; });
        return done(8024);
    }
    Replies move(Request& in) {
        const bool isUp = in.readByte() == 1;
        if (ServerMember* member = find(in.readInt())) member->position += isUp ? 1 : -1;
        return {Reply{8027, i8(isUp), i8(kSuccess)}, refresh()};
    }
    Replies handOver(Request& in) {
        // The member gets the player's post and the player falls to 0. With an unknown uid the
        // exchange is not reached, and he keeps his post.
        if (ServerMember* member = find(in.readInt())) member->position = std::exchange(mPlayer.guildPost, 0);
        return refresh();
    }
    Replies resign(Request&) {
        mPlayer.guildPost = 0;
        return done(8033);
    }
    Replies donate(Request& in) {
        const int diamonds = in.readInt();
        if (diamonds < 1 || diamonds > mPlayer.diamonds) return Reply{8042, i8(kGuildRefuses)};
        // Each diamond counts ten times, for the guild and for the player: 50 diamonds add 500 to
        // both.
        mGuild.wealth += 10 * diamonds;
        mGuilds.contribution += 10 * diamonds;
        mGuild.events.insert(mGuild.events.begin(), mPlayer.name + " gave " + std::to_string(diamonds) + " diamonds.");
        return mPlayer.pay(BuyType::point, diamonds) + done(8042);
    }
    Replies levelUp(Request&) {
        // The price depends on the old level: going from 3 to 4 takes 30000.
        mGuild.wealth -= 10000 * mGuild.level++;
        return done(8054);
    }
    Replies enlist(Request& in) {
        mGuild.partakes = in.readByte() == 1;
        return {Reply{8059, i8(mGuild.partakes)}, refresh()};
    }
    Replies shares(Request&) {
        Reply reply{8061};
        for (const int share : mGuild.shares) reply.add(share);
        return reply;
    }
    Replies share(Request& in) {
        // The new shares come in the order in which shares() writes them. That method reads
        // nothing, so the request can be passed on to it.
        for (int& share : mGuild.shares) share = in.readInt();
        return shares(in);
    }
    Replies buy(Request& in) {
        // A request for everything carries no sid, only the count. It buys at the price without a
        // time limit and with the discount of the guild's level; a single purchase names its days
        // and pays in full.
        const bool buysAll = in.readByte() == 1;
        const int sid = buysAll ? 0 : in.readShort();
        const int count = in.readShort();
        const int days = buysAll ? Price::kForEver : in.readSignedShort();
        const float discount = buysAll ? UnionLevel::loadFromFile(sampleTable("Union.bin"))[mGuild.level].discount : 1;
        Replies changes;
        for (const UnionGoods& goods : UnionGoods::loadFromFile(sampleTable("UnionGoods.bin"))) {
            const bool isOfAll = goods.goodsType == UnionGoods::kBuff && goods.onekeyExchange;
            // Skips what the guild's level has not opened yet. A purchase of everything takes only
            // buffs that are marked for it.
            if (goods.openLevel > mGuild.level || (buysAll ? !isOfAll : goods.sid != sid)) continue;
            const auto price = std::ranges::find(goods.priceList, days, &Price::days);
            if (price == goods.priceList.end()) continue;
            // A reference, so that the price is taken from the purse that these goods are sold
            // for.
            int& funds = goods.buyType == BuyType::feat ? mPlayer.merit : mGuilds.contribution;
            // Two pieces at 150 with a discount of 0.5 cost 150. If only 100 are left, the purse
            // ends at 0 and not below.
            funds = std::max(0, funds - static_cast<int>(static_cast<float>(count * price->value) * discount));
            // Keeping only the last reply is enough: a purchase of everything hands out buffs
            // alone, and buffs() is written after each change.
            changes = handOut(goods, count);
        }
        return changes + Reply{5046, mPlayer.merit, 0} + done(8056);
    }
    Replies activities(Request&) {
        // Expired activities go first, so that the number in the reply matches its entries.
        std::erase_if(mGuild.activities, [](const auto& entry) { return entry.second.secondsLeft() <= 0; });
        Reply reply{8064, i16(sizeOf(mGuild.activities))};
        for (const auto& [sid, activity] : mGuild.activities)
            reply.add(i16(sid), activity.secondsLeft(), activity.usesLeft);
        return reply;
    }
    Replies startActivity(Request& in) {
        const BuffActivityConfig row =
            BuffActivityConfig::loadFromFile(sampleTable("UnionActivity.bin"))[in.readShort()];
        mGuild.wealth -= row.needWealth;
        // The start itself counts as a use: 3 become 2. From 0 or less the result is -1. Starting
        // an activity that is running replaces it.
        mGuild.activities[row.sid] = {60 * row.duration, std::max(-1, row.canUseTimes - 1)};
        return activities(in) + refresh();
    }

  private:
    Reply refresh() const { return mGuilds.ownGuild(mGuild); }
    Replies done(int command) const { return {Reply{command, i8(kSuccess)}, refresh()}; }
    Replies handOut(const UnionGoods& goods, int count) {
        constexpr int kByTheDay = 1;
        if (goods.goodsType == UnionGoods::kItem) return mPlayer.give({goods.goodsId, count});
        // Buffs are counted in hours, and new ones add to what is left: two days add 48.
        mGuilds.buffHours[goods.goodsId] += goods.timeUnit == kByTheDay ? 24 * count : count;
        return mGuilds.buffs();
    }
    ServerMember* find(int uid) {
        const auto found = std::ranges::find(mGuild.members, uid, &ServerMember::uid);
        return found == mGuild.members.end() ? nullptr : &*found;
    }

    ServerPlayer& mPlayer;
    ServerGuilds& mGuilds;
    ServerGuild& mGuild;
};

const GameAnswers guildAnswers([](GameServer& server) {
    // The handlers of answerOutsiders keep references to this object, so it must not be replaced
    // while they are in use.
    server.guilds = std::make_shared<ServerGuilds>(server.player);
    answerOutsiders(server, *server.guilds);
    using A = MemberAnswers;
    constexpr std::pair<int, Replies (A::*)(Request&)> kActions[] = {
        {8035, &A::guild},      {8008, &A::introduce}, {8010, &A::declare},    {8015, &A::invite},
        {8021, &A::quit},       {8023, &A::expel},     {8026, &A::move},       {8032, &A::resign},
        {8037, &A::applicants}, {8039, &A::namePost},  {8041, &A::donate},     {8047, &A::members},
        {8050, &A::handOver},   {8053, &A::levelUp},   {8055, &A::buy},        {8058, &A::enlist},
        {8060, &A::shares},     {8062, &A::share},     {8063, &A::activities}, {8065, &A::startActivity}};
    for (const auto& action : kActions) {
        server.answer(action.first, [&server, act = action.second](Request& in) {
            // Looked up for each request, since the player may have joined, founded or left a
            // guild in between. Without a guild there is no reply.
            ServerGuild* guild = server.guilds->own();
            return guild ? (MemberAnswers(server.player, *server.guilds, *guild).*act)(in) : Replies{};
        });
    }
});

}  // namespace
}  // namespace game
