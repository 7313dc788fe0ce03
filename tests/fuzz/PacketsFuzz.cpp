/*
 * Sends damaged packets to the game and checks that it goes on. Most tests share one path:
 * receiveDamaged() pushes replies over a real local link, handle() lets enough game time pass for
 * the queues to hand them out, and the link must then still stand. These replies keep a valid
 * frame and only their fields are damaged. The framing itself is tried by the streams and by the
 * link that gets damaged bytes. Several tests end with a good packet, which must still have its
 * effect.
 */
#include "activities/practice/PracticeNetwork.h"
#include "app/SessionLists.h"
#include "bag/buying/ChargeManager.h"
#include "bag/buying/editions/DirectStrategies.h"
#include "bag/buying/editions/GoogleStrategies.h"
#include "bag/buying/editions/OrderStrategies.h"
#include "bag/cards/CardSkillOpenBoxView.h"
#include "core/network/PacketBuffer.h"
#include "core/network/ReceiveQueues.h"
#include "engine/base/MainThread.h"
#include "engine/base/Scheduler.h"
#include "login/editions/ChannelLoginDelegate.h"
#include "login/editions/LoginControl.h"
#include "login/roles/Entrance.h"
#include "sandbox/SampleGame.h"
#include "session/CommonManage.h"
#include "session/QeliReviewVersionManager.h"
#include "shop/gifts/FCManager.h"
#include "tests/fuzz/Fuzz.h"
#include "tests/support/ServerTest.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

// Packets arrive in pieces of any size; half of the streams are damaged.
TEST(PacketsFuzz, Streams) {
    for (Fuzz fuzz(40); fuzz.goesOn();) {
        std::vector<std::string> texts(fuzz.upTo(20));
        std::string stream;
        for (auto& text : texts) {
            // One text in ten may have up to 20,000 letters and the others up to 200. The long
            // ones do not fit into one piece, which has at most 3001 bytes.
            text = std::string(fuzz.upTo(fuzz.upTo(9) == 0 ? 20'000 : 200), 'x');
            stream += SendablePack(7002).writeString(text).packet();
        }
        const bool isDamaged = fuzz.upTo(1) == 1;
        if (isDamaged) stream = fuzz.damaged(stream);

        PacketBuffer buffer;
        std::vector<std::string> arrived;
        for (std::string_view rest = stream; !rest.empty() && !buffer.isBroken();) {
            const auto room = buffer.room();
            // A piece has at least one byte and no more than the buffer has room for. The loop
            // moves on only if a buffer that is not broken has some room left after its whole
            // packets are cut out.
            const auto piece = rest.substr(0, std::min(fuzz.upTo(3000) + 1, room.size()));
            std::ranges::copy(piece, room.begin());
            buffer.added(piece.size());
            rest.remove_prefix(piece.size());
            // One piece may complete several packets or none, so all that are whole are taken out
            // before more is added.
            while (auto unit = buffer.cut()) {
                // Reads a copy as a list, with whatever number its first bytes give as the count.
                // The copy has its own reading position, so the text is still read from the start
                // of the unit.
                PackageUnit again = *unit;
                readList(again, again.readInt(), &PackageUnit::readString);
                arrived.push_back(unit->readString());
            }
        }
        // Damage may lose, change or join packets, so only a whole stream can be compared. It must
        // bring the same texts in the same order, however it was cut.
        if (!isDamaged) {
            EXPECT_EQ(arrived, texts);
        }
    }
}

struct Example {
    int command;
    Fields body;
};

// Whatever a server sends, the game goes on.
class RepliesFuzz : public Fuzzing<ServersTest> {
  protected:
    // Damaged examples, half of them under other commands.
    void receiveDamaged(Server& server, const std::vector<Example>& examples, const std::vector<int>& commands) {
        constexpr int kAtOnce = 100;
        waitUntil([] { return NetWork::shared().isConnected(); });
        for (Fuzz fuzz(3); fuzz.goesOn();) {
            for (int i = 0; i < kAtOnce; ++i) {
                // The example is copied, so that another command given to it below does not stay
                // for the next turn.
                auto [command, body] = fuzz.inTurn(examples);
                // The fields of one command then arrive under the number of another, which gives a
                // reader wrong types and lengths even where the damage is small. A call sends 3 *
                // 100 = 300 replies in all.
                if (fuzz.upTo(1) == 0) command = fuzz.oneOf(commands);
                server.push(fuzz.damaged(Reply{command, body}));
            }
            handle(kAtOnce);
            // Bad fields in a well framed packet are no reason to drop the link. If it is gone,
            // the replies that follow would test nothing.
            ASSERT_TRUE(NetWork::shared().isConnected());
        }
    }
    // Long enough for the owners of the queues to take so many packets each, one at a time.
    void handle(int packets) {
        // The packets must have come in over the link before the time is moved on, or the turns
        // below would pass with empty queues.
        settle();
        for (; packets > 0; --packets) {
            // Popups opened by one packet are closed before the next, so that they do not pile up
            // over a hundred turns.
            PopViewManager::shared().dismissAllPopView();
            // The clock and the scheduler move by the same 0.2 seconds, so 100 packets get 20
            // seconds of game time without any real waiting.
            Clock::advance(0.2);
            Scheduler::shared().beginFrame();
            Scheduler::shared().run(0.2);
        }
        engine().frame(Engine::kFrame);
    }
};

TEST_F(RepliesFuzz, InTheGame) {
    NetWork::setCenterServer({});
    NetWork::shared().createConnect(ServerKind::game, "127.0.0.1", gameServer().port());
    // The readers look things up in the tables of the game, so these are loaded before the first
    // reply comes.
    for (const auto step : sessionSteps().load) step();
    QeliReviewVersionManager::shared();
    const Fields inviter{1002, "Bao", i8(0), i8(2), i8(1), 99}, figures{i16(80), i16(100), i16(5), i16(50), 3210, 2520};
    const std::vector<Example> examples{
        {148, {inviter, i16(15), i16(20), "Come!"}},
        {149, {inviter, i16(21), i8(6), "Come!", 500}},
        {5003, {i8(125), 4, 600}},
        {5009,
         {1002,   i16(20), "Lan",  i8(1),  7,     "Skylarks", 12,    "Hello", 100,    900, i8(2), -1,    55,    figures,
          240,    1,       2,      3,      4,     5,          6,     7,       8,      9,   10,    i8(5), i8(0), 1,
          2,      3,       4,      5,      6,     7,          8,     9,       10,     11,  12,    2,     1002,  i16(0),
          i16(0), i16(4),  i16(1), i16(4), 86400, i8(2),      i8(0), 50,      i8(10), 6,   17}},
        {5017, {i8(3), i8(126), 9, 19, -1, 1, 2, 2, 3, 4, -6, 54, 8}},
        {5018, {"No such name"}},
        {5019, {"Đấu trường"}},
        {5021, {i8(2), i16(350), "3 days", 700, i16(4), "1 day", 8}},
        {5023, {"<4 Server> news"}},
        {5032, {i8(1), i8(2), "Lan", "Gem", "Bao", "Cap"}},
        {5091, {i8(0)}},
        {5216, {2, 1, 2, 1, 8, 5, 6, 1, 8}},
        {5220, {2, 7, 3, 8, 4}},
        {5221, {42}},
        {7501, {i16(2), 1, i8(0), i8(1), i8(1), i16(1), 2, i8(0), 501, i8(1), i8(0), i8(0)}},
        {7502, {1, i8(1), i8(0), i8(1), i16(1), 3, i8(1)}},
        {7513, {501, i16(1), 600, 20}},
        {8558,
         {i16(1), i16(901), 21003, i16(8), i8(0), i8(0), i16(0), i16(22), i8(1), 1, i16(0), 0, 10, 20, i8(50), i8(1),
          i16(-1), 80, 5}},
        {8602, {i8(2), i8(125)}},
        {8604, {i8(2), 120, 10, 86400, i8(1), i16(2)}},
        {8609, {600, 450, i8(2), i16(102), i16(202)}},
        {8619, {i16(1), 2}},
        {8747, {i8(1), 0, 20, i8(1), 3, 9, i8(0), 0, 0}}};
    // Held by name so that it lives until the end of the test, though nothing below uses it.
    const auto firstCharge = make<FCManager>(nullptr);
    std::vector<int> commands;
    ReceiveQueues queues;
    // Asks a set of queues of its own which commands it takes, instead of listing them here. A
    // command that is added to the queues later is thus tried as well.
    for (int command = 0; command < 20'000; ++command) {
        if (queues.file(PackageUnit(command))) commands.push_back(command);
    }
    // Else all waits for whoever takes the packet that lets a player in.
    waitUntil([] { return NetWork::shared().isConnected(); });
    NetWork::shared().startHeart();
    receiveDamaged(gameServer(), examples, commands);
    // After all the damage a good packet must still get through the queue and have its effect.
    gameServer().push({5050, "http://news"});
    handle(1);
    EXPECT_EQ(CommonManage::shared().announcement, "http://news");
}

TEST_F(RepliesFuzz, OfBagAndPets) {
    auto& server = gameServer();
    enterGame(server);
    // The examples are built from what the sample server holds for this player, so the uids in
    // them fit the pet that the game knows.
    const ServerPlayer& player = server.player;
    const ServerPet& pet = *player.fightingPet();
    const auto listOf = [](const ServerItems& items) {
        // The number of slots comes first, then the slots, so damage to the number alone makes the
        // reader expect more or fewer of them than there are.
        return Fields{i16(static_cast<int>(items.size())), slotFields(items)};
    };
    const Fields nature{1, 2, 3, 4, 5, 6, i8(1), 3, 15, 2, 50};
    const std::vector<Example> examples{{8502, listOf(player.items)},
                                        {8504, listOf(player.equipment)},
                                        {8534, {i8(1), i8(125), i8(0), i16(3), i8(3), i16(2)}},
                                        {8539, {i16(40), i16(30)}},
                                        {8741, {pet.uid, i8(2), slotFields(pet.wears)}},
                                        {10003, {i16(1), i16(pet.sid), pet.record()}},
                                        {10010, {pet.uid, pet.passiveSkillFields()}},
                                        {10017, {pet.uid, 1, 2, 3, 4, 5, 6, 7, 8, 1, nature}},
                                        {10025, {pet.uid, nature}},
                                        {10057, {i8(1), pet.uid, pet.activeSkillFields()}}};
    // These commands have no example of their own here, so they get the fields of others. The
    // examples keep their own numbers in about half of the cases.
    receiveDamaged(server, examples, {8510, 8513, 8522, 8530, 8552, 8555, 8562, 10051, 10053, 10055});
}

TEST_F(RepliesFuzz, OfContactsAndShares) {
    enterGame(gameServer());
    // Allows popups, so that what the replies open is tried too. handle() closes them again.
    CommonManage::shared().popupsAllowed = true;
    const Fields contact{7, "Nam", i8(1), i16(20), i8(2), i8(1), 0, i8(1), i8(3), 0, i8(6), i8(1), 90};
    const Fields who{7, "Nam", i8(3)};
    receiveDamaged(gameServer(), {{6502, {i16(2), contact, contact}}, {6506, {who, i8(125)}}, {6515, {who, 77}}},
                   {5064, 6502, 6504, 6507, 6511, 6512, 6513});
}

TEST_F(RepliesFuzz, OfCards) {
    enterGame(gameServer());
    constexpr int kBox = 25231;
    // The popup is made for the same box that the held items in the examples name, so replies that
    // are still readable concern it.
    const auto listeningPopup = make<CardSkillOpenBoxView>(kBox);
    const Fields cards{2, 101, 3, 702, 1}, groups{1, i16(2), i16(1), 101, i16(2), 702, 0}, held{i16(1), kBox, 3};
    const std::vector<Example> examples{{13401, {cards, groups, held, 30, 10, 25}},
                                        {13403, groups},
                                        {13407, {i8(1), i16(1)}},
                                        {13409, {cards, groups}},
                                        {13412, {0, 2, 101, 1, i8(0), 501, 2, i8(1)}}};
    receiveDamaged(gameServer(), examples, {13401, 13405, 13413});
}

// They wait in their queue for a window, which hands them on.
TEST_F(RepliesFuzz, OfPractice) {
    // Nothing goes over a link here: the bytes are damaged and handed straight to the parser,
    // which makes 500 rounds cheap.
    for (Fuzz fuzz(500); fuzz.goesOn();) {
        PackageUnit awards(7521, fuzz.damaged(Fields{i16(2), i16(1), i16(3)}.bytes));
        PracticeNetwork::shared().parseAttributesAwards(awards);
        PackageUnit titles(7523, fuzz.damaged(Fields{1001, i16(2), i16(1001), i16(1003)}.bytes));
        PracticeNetwork::shared().parseTitleAwards(titles);
    }
}

// A link that brings what is no packet ends, and the next one is as good as ever.
TEST_F(RepliesFuzz, OverTheLink) {
    auto& server = gameServer();
    NetWork::setCenterServer({});
    auto& client = NetWork::shared();
    const std::string packets = Reply{5050, "http://news"}.packet() + Reply{5016, i16(7)}.packet();
    for (Fuzz fuzz(20); fuzz.goesOn();) {
        client.createConnect(ServerKind::game, "127.0.0.1", server.port());
        settle();
        // Here the whole bytes are damaged, with the headers and not just the fields, so the
        // client may find no packet in them at all.
        server.pushBytes(fuzz.damaged(packets));
        server.dropLinks();
        // The link ends in either case, by the damage or because the server drops it. Waiting for
        // that keeps the old link from running into the next round.
        ASSERT_TRUE(waitUntil([&] { return !client.isConnected(); }));
        // Runs what was left for the main thread by the link that just ended, before a new one is
        // made.
        runMainThreadCalls();
    }
}

// Without the replies that name an address, which could be anybody's once it is damaged.
TEST_F(RepliesFuzz, AtTheLogin) {
    scene().add(make<ChannelLoginDelegate>(LoginChannel::ZoriRiza));
    const Fields list{i8(1), i8(2), i16(1), "Harbour", i8(0), i8(3), i8(0), i16(2), "Lighthouse", i8(1), i8(1), i8(0)};
    receiveDamaged(centerServer(), {{5, {i8(125)}}, {13, list}, {260, {"Lan"}}, {9010, {i8(1)}}},
                   {5, 13, 260, 5018, 5019, 9010});
    // A good list must still be shown after the damaged ones, so the name of its first entry has
    // to be on the screen.
    centerServer().push({13, list});
    handle(1);
    EXPECT_TRUE(find("Harbour"));
}

TEST_F(RepliesFuzz, OfMaintenance) {
    scene().add(make<LoginControl>());
    // The notice is held by name to live through the test, so both it and the login screen are
    // there while the replies come.
    const auto notice = make<MaintainNoticeView>(MaintainType::maintenance, 1);
    receiveDamaged(centerServer(), {{3015, {i8(1), i8(2)}}, {3013, {"Soon", 60}}}, {3013, 3015, 9010});
}

TEST_F(RepliesFuzz, OfOtherPublishersPayments) {
    enterGame(gameServer());
    const std::vector<Example> examples{{5041, {i8(1), "order", 20, "extra"}},
                                        {3651, {i8(1), "a", "b"}},
                                        {3917, {"http%3A"}},
                                        {3025, {i16(6002)}},
                                        {5003, {i8(125), 4, 600, 20}}};
    const Ref<ChargeStrategy> strategies[] = {make<ChargeStrategyTYV>(), make<ChargeStrategyGoogleTR>(),
                                              make<ChargeStrategyBrev>()};
    for (const auto& strategy : strategies) {
        // Each strategy is set before its replies come, as the same examples go to all three: 3 *
        // 300 = 900 replies.
        ChargeManager::shared().setStrategy(strategy);
        receiveDamaged(gameServer(), examples, {3025, 3027, 3651, 3917, 5003, 5041});
    }
}

TEST_F(RepliesFuzz, AtTheRoleScreens) {
    enterGame(gameServer());
    const Fields own = ServerPlayer().record(), other = ServerPlayer::other(2001).otherRecord();
    const Fields roles{i8(2), 2001, other, 2002, other};
    for (Fuzz fuzz(30); fuzz.goesOn();) {
        // First the lists that open a screen are damaged, and they go straight to it. Below, the
        // screens open with a good list and only the replies that follow are damaged.
        PackageUnit list(16, fuzz.damaged(roles.bytes));
        openEntrance(Entrance::roleSelection, list, 1001);
    }
    for (const auto screen : {Entrance::roleCreation, Entrance::roleSelection}) {
        // Built anew for each screen, because reading a packet moves its position.
        PackageUnit list(16, roles.bytes);
        openEntrance(screen, list, 1001);
        receiveDamaged(gameServer(), {{16, {i8(0), own}}, {18, {i8(1), own}}, {209, {2001}}, {2010, {"Lan"}}},
                       {16, 18, 209, 2010});
    }
}

}  // namespace
}  // namespace game
