/*
 * Keeps the player's mail, received and sent, and moves the attached items between the mails and
 * his packs. All handlers share one ServerMailbox. Sending, taking and deleting answer with a
 * result and, if they succeed, with the whole mailbox from all(); reading a mail only sets its
 * flag. Every check comes before the first change, so a refused request leaves the mails and the
 * player's things as they were.
 */
#include <algorithm>
#include <memory>
#include <optional>

#include "sandbox/server/GameServers.h"
#include "sandbox/server/SampleItems.h"

namespace game {
namespace {

struct ServerMail {
    int id = 0;
    int counterpart = 0;  // 0: the system
    std::string title, content;
    bool isRead = false;
    std::optional<ServerItem> item;
    // In diamonds, to be paid when the item is taken; 0 for a gift.
    int price = 0;

    // The counterpart is the sender of a received mail and the receiver of a sent one. The time
    // left depends only on whether the mail has been read.
    Fields letter() const {
        const std::string name = counterpart ? ServerPlayer::other(counterpart).name : "Harbour Office";
        return {id, counterpart, name, title, content, isRead ? "3 days" : "30 days"};
    }
};

class ServerMailbox {
  public:
    explicit ServerMailbox(ServerPlayer& player) : mPlayer(player) {}

    Reply all() const {
        Reply reply{7002, i16(sizeOf(mReceived))};
        for (const ServerMail& mail : mReceived) {
            // The last number is 0 or 1 and announces whether an item and its price follow.
            reply.add(mail.letter(), i8(mail.isRead), i16(mail.item.has_value()));
            if (mail.item) reply.add(slotFields({{0, *mail.item}}), mail.price);
        }
        reply.add(i16(sizeOf(mSent)));
        for (const ServerMail& mail : mSent) reply.add(mail.letter());
        return reply;
    }

    // The server looks for the receiver's name, not for the id, and takes no fee.
    Replies send(Request& in) {
        in.readInt();
        const std::string name = in.readString();
        // The initialisers run in the order written, so the title is read before the content.
        ServerMail mail{.id = ++mLastId, .title = in.readString(), .content = in.readString()};
        const bool hasItem = in.readByte() == 1;
        // Pack, position and one more number are in the request only if an item is attached.
        const auto pack = hasItem ? static_cast<PackType>(in.readByte()) : PackType::items;
        const int position = hasItem ? in.readShort() : -1;
        if (hasItem) in.readInt();

        for (int uid = 2001; uid <= 2010; ++uid) {
            if (ServerPlayer::other(uid).name == name) mail.counterpart = uid;
        }
        if (!mail.counterpart) return Reply{7004, i8(1)};
        const ServerItem* item = mPlayer.find(pack, position);
        // A bound item cannot be sent, nor can one from an empty place.
        if (hasItem && (!item || item->bound)) return Reply{7004, i8(0)};
        mSent.insert(mSent.begin(), mail);
        // The whole stack leaves the pack. The count is read before take() changes the place, and
        // the pointer is not used afterwards.
        const Replies taken = item ? mPlayer.take(pack, position, item->count) : Replies{};
        return taken + Replies{Reply{7004, i8(kSuccess)}, all()};
    }

    Replies read(Request& in) {
        if (ServerMail* mail = find(in.readInt())) mail->isRead = true;
        return {};
    }

    // Gives the item to the player. A purse of gold is opened at once.
    Replies take(Request& in) {
        ServerMail* mail = find(in.readInt());
        if (!mail || !mail->item) return Reply{7009, i8(6)};
        if (mPlayer.diamonds < mail->price) return Reply{7009, i8(0)};
        const ServerItem item = *mail->item;
        // An amount marks a purse: mail 3 pays out 5000 gold, while mail 2 gives three rubies for
        // 50 diamonds.
        Replies changes = item.amount ? mPlayer.earn(BuyType::gold, item.amount) : mPlayer.give(item);
        // No changes means that the player did not get the item. It stays in the mail, and as the
        // price is taken only below, he has not paid for it.
        if (changes.empty()) return Reply{7009, i8(26)};
        if (mail->price) changes = changes + mPlayer.pay(BuyType::point, std::exchange(mail->price, 0));
        mail->item.reset();
        return changes + Replies{Reply{7009, i8(kSuccess)}, all()};
    }

    Replies remove(Request& in) { return {Reply{7014, i8(erase(in.readInt()) ? kSuccess : 0)}, all()}; }
    Replies bounce(Request& in) { return {Reply{7017, i8(erase(in.readInt()) ? kSuccess : 0)}, all()}; }
    Replies empty(Request& in) {
        constexpr int kSent = 0, kUnread = 1;
        const int box = in.readByte();
        // Box 0 clears the sent mails and box 1 the unread received ones, which are mails 1 to 4
        // at the start. Any other value clears all received mails. Items still attached go with
        // them.
        std::erase_if(box == kSent ? mSent : mReceived,
                      [box](const ServerMail& mail) { return box != kUnread || !mail.isRead; });
        return {Reply{7014, i8(kSuccess)}, all()};
    }

  private:
    // Searches the received mails only. The pointer is good until that list changes.
    ServerMail* find(int id) {
        const auto found = std::ranges::find(mReceived, id, &ServerMail::id);
        return found == mReceived.end() ? nullptr : &*found;
    }
    bool erase(int id) {
        const auto isMeant = [id](const ServerMail& mail) { return mail.id == id; };
        // The sum makes both lists be searched; with a logical or, a hit in the first would skip
        // the second.
        return std::erase_if(mReceived, isMeant) + std::erase_if(mSent, isMeant) > 0;
    }

    ServerPlayer& mPlayer;
    std::vector<ServerMail> mReceived{
        {1, 2002, "Thank you for the rescue",
         "Without your last shot we would all have gone down with the bridge.\n\nI found these in the wreck, and they "
         "match your hat. Shall we try the lighthouse tomorrow?\n\nLinh",
         false, ServerItem{sample::kHeartGlasses}},
        {2, 2004, "The rubies that you asked for", "Three of them, at the price that we agreed on.", false,
         ServerItem{sample::kFlawlessRuby, 3}, 50},
        {3, 2001, "Your share of the prize", "We came second in the cup. Half of the gold is yours.", false,
         ServerItem{.sid = sample::kPrizePurse, .amount = 5000}},
        {4, 0, "The servers rest tonight", "From two to three o'clock nobody can fight. Sleep well!"},
        {5, 2006, "Chào bạn!", "Tối nay đánh bang chiến nhé. Nhớ đến đúng giờ!", true},
        {6, 0, "Welcome to Harbour", "Watch the wind, and aim a little higher than you think.", true}};
    std::vector<ServerMail> mSent{{7, 2004, "Do you sell rubies?", "I need three for my crossbow.", true}};
    // Must be no lower than any id in either list, since erase() goes by the id in both. The next
    // mail gets 8.
    int mLastId = 7;
};

const GameAnswers mailbox([](GameServer& server) {
    server.answerBy(std::make_shared<ServerMailbox>(server.player), {{7001, &ServerMailbox::all},
                                                                     {7003, &ServerMailbox::send},
                                                                     {7006, &ServerMailbox::read},
                                                                     {7007, &ServerMailbox::take},
                                                                     {7013, &ServerMailbox::remove},
                                                                     {7015, &ServerMailbox::empty},
                                                                     {7016, &ServerMailbox::bounce}});
});

}  // namespace
}  // namespace game
