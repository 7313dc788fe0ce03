/*
 * Keeps the player's skill cards, three battle groups of eight places, and the count of unopened
 * card boxes. Requests change the groups or raise a card's level, while opening a box comes in
 * through the bag as a registered item effect. All handlers share one album, and a change is
 * answered with the lists it touches.
 */
#include <algorithm>
#include <array>
#include <map>
#include <memory>

#include "sandbox/server/GameServers.h"
#include "sandbox/server/SampleItems.h"

namespace game {
namespace {

// In the sample table a card's sid is 100 times its skill type plus its level.
constexpr int kCardSkills = 14, kHighestCardLevel = 3;

// The player's cards, his battle groups and his boxes.
class CardAlbum {
  public:
    explicit CardAlbum(ServerPlayer& player) : mPlayer(player) {}

    Reply everything() const { return {13401, cards(), groups(), boxes(), 30, 10, 25}; }
    Reply groupsReply() const { return {13403, groups()}; }
    Reply boxesReply() const { return {13413, boxes()}; }

    Reply addCard(Request& in) {
        Group& group = readGroup(in);
        const int sid = in.readInt();
        // A card must be owned and may be in a group only once. 0 marks a free place; in a full
        // group nothing changes, and the reply shows the group as it is.
        if (mCopies.contains(sid) && std::ranges::count(group, sid) == 0) {
            if (const auto free = std::ranges::find(group, 0); free != group.end()) *free = sid;
        }
        return groupsReply();
    }

    Reply removeCard(Request& in) {
        Group& group = readGroup(in);
        std::ranges::replace(group, in.readInt(), 0);
        return groupsReply();
    }

    Reply chooseGroup(Request& in) {
        const int group = in.readShort();
        if (group >= sizeOf(mGroups)) return {13407, i8(0)};
        return {13407, i8(1), i16(mCurrent = group)};
    }

    Replies levelUp(Request& in) {
        // The level is in the last two digits: card 202 has level 2, so it needs 8 copies and 1000
        // gold. With 9 copies it becomes card 203 with 1 copy left.
        const int sid = in.readInt(), level = sid % 100, copies = level == 1 ? 3 : 8, price = 500 * level;
        const bool hasCopies = mCopies.contains(sid) && mCopies[sid] >= copies;
        if (!hasCopies || level >= kHighestCardLevel || mPlayer.gold < price) return Reply{13405, cards()};
        // The rest is carried over before the old entry is erased. It may be 0, and the card still
        // counts as owned, since only the entry matters.
        mCopies[sid + 1] = mCopies[sid] - copies;
        mCopies.erase(sid);
        // The groups have to follow, or they would name a card that the player no longer has.
        for (Group& group : mGroups) std::ranges::replace(group, sid, sid + 1);
        return mPlayer.pay(BuyType::gold, price) + Reply{13409, cards(), groups()};
    }

    // The cards come in turn, so that a few boxes are enough to get them all.
    Replies openBox(int boxSid, int cardsInIt) {
        Reply won{13412, boxSid, cardsInIt};
        for (int i = 0; i < cardsInIt; ++i) {
            // Each step moves on by 5 among 14 skills: 5, 10, 1, 6 and so on. As 5 and 14 share no
            // divisor, 14 cards reach every skill, which is two boxes of 7.
            mLastSkill = (mLastSkill + 4) % kCardSkills + 1;
            // Finds the card of this skill at whatever level it has. For skill 5 the search from
            // 500 may stop at 601, which belongs to skill 6, so the card is new and starts as 501.
            const auto owned = mCopies.lower_bound(100 * mLastSkill);
            const bool isNew = owned == mCopies.end() || owned->first / 100 != mLastSkill;
            const int sid = isNew ? 100 * mLastSkill + 1 : owned->first, count = 1 + i % 3;
            mCopies[sid] += count;
            won.add(sid, count, i8(isNew));
        }
        return {won, Reply{13405, cards()}, boxesReply()};
    }

  private:
    using Group = std::array<int, 8>;

    // The remainder keeps any group number from the client inside the array.
    Group& readGroup(Request& in) { return mGroups[static_cast<std::size_t>(in.readShort()) % mGroups.size()]; }

    Fields cards() const {
        Fields fields{sizeOf(mCopies)};
        for (const auto& [sid, copies] : mCopies) fields += {sid, copies};
        return fields;
    }

    Fields groups() const {
        Fields fields{mCurrent, i16(sizeOf(mGroups))};
        for (const Group& group : mGroups) {
            fields += i16(sizeOf(group));
            for (const int sid : group) fields += sid;
        }
        return fields;
    }

    Fields boxes() const {
        int count = 0;
        for (const auto& [position, item] : mPlayer.items) count += item.sid == sample::kSkillCardBox ? item.count : 0;
        return {i16(1), sample::kSkillCardBox, count};
    }

    ServerPlayer& mPlayer;
    // Copies by sid. Each skill is here at one level only: levelUp replaces the entry, and openBox
    // adds to the level that is already owned.
    std::map<int, int> mCopies{{103, 4}, {202, 9}, {301, 2},  {401, 1},  {601, 5}, {702, 3},
                               {801, 3}, {901, 1}, {1102, 6}, {1201, 2}, {1401, 1}};
    // Places that aren't listed are filled with 0, so the first group has one free place and the
    // third is empty.
    std::array<Group, 3> mGroups{
        {{103, 202, 401, 702, 801, 1102, 1401}, {103, 301, 601, 702, 801, 901, 1102, 1201}, {}}};
    int mCurrent = 0, mLastSkill = 0;
};

const GameAnswers cardAnswers([](GameServer& server) {
    const auto album = std::make_shared<CardAlbum>(server.player);
    server.answerBy(album, {{13400, &CardAlbum::everything},
                            {13402, &CardAlbum::addCard},
                            {13404, &CardAlbum::removeCard},
                            {13406, &CardAlbum::chooseGroup},
                            {13408, &CardAlbum::levelUp},
                            {13411, &CardAlbum::groupsReply}});
    server.purchaseNews[sample::kSkillCardBox] = [=] { return album->boxesReply(); };
    server.itemEffects[sample::kSkillCardBox] = [=] { return album->openBox(sample::kSkillCardBox, 7); };
});

}  // namespace
}  // namespace game
