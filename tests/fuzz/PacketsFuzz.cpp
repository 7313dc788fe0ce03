#include "app/SessionLists.h"
#include "core/network/Framing.h"
#include "core/network/PacketBuffer.h"
#include "core/network/ReceiveQueues.h"
#include "engine/base/Scheduler.h"
#include "session/CommonManage.h"
#include "tests/fuzz/Fuzz.h"
#include "tests/support/ServerTest.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

// Packets arrive in pieces of any size; half of the streams are damaged.
TEST(PacketsFuzz, Streams) {
    for (Fuzz fuzz; fuzz.goesOn();) {
        std::vector<std::string> texts(fuzz.upTo(20));
        std::string stream;
        for (auto& text : texts) {
            text = std::string(fuzz.upTo(fuzz.upTo(9) == 0 ? 20'000 : 200), 'x');
            stream += SendablePack(7002).writeString(text).packet();
        }
        const bool isDamaged = fuzz.upTo(1) == 1;
        if (isDamaged) stream = fuzz.damaged(stream);

        PacketBuffer buffer;
        std::vector<std::string> arrived;
        for (std::string_view rest = stream; !rest.empty() && !buffer.isBroken();) {
            const auto room = buffer.room();
            const auto piece = rest.substr(0, std::min(fuzz.upTo(3000) + 1, room.size()));
            std::ranges::copy(piece, room.begin());
            buffer.added(piece.size());
            rest.remove_prefix(piece.size());
            while (auto unit = buffer.cut()) {
                PackageUnit again = *unit;
                readList(again, again.readInt(), &PackageUnit::readString);
                arrived.push_back(unit->readString());
            }
        }
        if (!isDamaged) {
            EXPECT_EQ(arrived, texts);
        }
    }
}

struct Body {
    int command;
    std::string bytes;
};
Body bodyOf(const Reply& reply) {
    const std::string packet = reply.packet();
    PackageUnit in(0, packet.substr(static_cast<std::size_t>(readLength(packet).width)));
    const int command = in.readShort();
    return {command, in.body.substr(2)};
}

std::vector<Body> examples() {
    Reply own(16), award = Reply(5017).writeByte(3).writeByte(127), buffs = Reply(5021).writeByte(3);
    Reply winners = Reply(5032).writeByte(1).writeByte(3), favors = Reply(5220).writeInt(3);
    Reply profile = Reply(5009).writeInt(1002).writeShort(20).writeString("Lan").writeByte(1).writeInt(7);
    profile.writeString("Skylarks").writeInt(12).writeString("Hello");
    for (int i = 0; i < 60; ++i) profile.writeShort(i % 3);
    for (int i = 0; i < 10; ++i) award.writeInt(i);
    for (int i = 0; i < 3; ++i) {
        buffs.writeShort(i).writeString("3 days").writeInt(i);
        winners.writeString("Lan").writeString("Gem");
        favors.writeInt(i).writeInt(9);
    }
    std::vector<Body> all;
    for (const Reply& reply :
         {writeOwnPlayer(own, {}), award, buffs, winners, favors, profile, Reply(5018).writeString("No such name"),
          Reply(5019).writeString("Đấu trường"), Reply(5023).writeString("<4 Server> news"),
          Reply(149).writeInt(1002).writeString("Bao").writeInt(2).writeInt(99).writeInt(6).writeString("Come!"),
          Reply(5216).writeInt(2).writeInt(1).writeInt(2).writeInt(1).writeInt(8).writeInt(0)}) {
        all.push_back(bodyOf(reply));
    }
    return all;
}

class RepliesFuzz : public ServerTest {
  protected:
    RepliesFuzz() {
        setLogSink([](auto&&...) {});
        for (const auto step : sessionSteps().load) step();
    }
    ~RepliesFuzz() override { setLogSink({}); }

    void send(int command, std::string_view body) {
        std::string packet;
        appendLength(packet, static_cast<std::uint32_t>(body.size() + 2));
        packet += static_cast<char>(command >> 8);
        packet += static_cast<char>(command);
        server().pushBytes(packet += body);
    }
    // Long enough for the owners of the queues to take so many packets each, one at a time.
    void handle(int packets) {
        settle();
        for (; packets > 0; --packets) {
            PopViewManager::shared().dismissAllPopView();
            Clock::advance(0.2);
            Scheduler::shared().beginFrame();
            Scheduler::shared().run(0.2);
        }
        engine().frame(Engine::kFrame);
    }
};

// Whatever the game server sends, the session goes on.
TEST_F(RepliesFuzz, Replies) {
    constexpr int kPackets = 100;
    const auto bodies = examples();
    std::vector<int> commands;
    ReceiveQueues queues;
    for (int command = 0; command < 20'000; ++command) {
        if (queues.file(PackageUnit(command))) commands.push_back(command);
    }
    for (Fuzz fuzz; fuzz.goesOn();) {
        for (int i = 0; i < kPackets; ++i) {
            const Body& body = fuzz.oneOf(bodies);
            send(fuzz.upTo(1) == 0 ? body.command : fuzz.oneOf(commands), fuzz.damaged(body.bytes));
        }
        handle(kPackets);
        ASSERT_TRUE(NetWork::shared().isConnected());
    }
    server().push(Reply(5050).writeString("http://news"));
    handle(1);
    EXPECT_EQ(CommonManage::shared().announcement, "http://news");
}

}  // namespace
}  // namespace game
