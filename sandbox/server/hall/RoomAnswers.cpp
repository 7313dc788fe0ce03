// The room that the player is in: how he gets there, what he and the bots do in it, and its fights.

#include <algorithm>

#include "core/scenes/SceneNumbers.h"
#include "sandbox/server/battle/Match.h"
#include "sandbox/server/hall/StageProgress.h"

namespace game {
namespace {

// In seconds.
constexpr double kBotHesitates = 1.5, kMatchingTime = 3, kRewardTime = 18;
// The own room's number lies above those of the sample rooms, which end at 34, so the two can't be
// mixed up.
constexpr int kOwnRoomId = 48, kFirstStranger = 2101;

Reply roomTip(const char* line) {
    return {5019, line};
}

// A visit holds one room at a time, and begin() puts another in its place. What the bots do is
// planned with later() or after() and dropped if mTurn has moved on by then. Those two call
// shared_from_this(), so the visit must be owned by a shared_ptr, and its constructor can't plan
// anything.
class RoomVisit : public std::enable_shared_from_this<RoomVisit> {
  public:
    explicit RoomVisit(GameServer& server) : mServer(server) {}

    // ---- getting in and out

    Replies create(Request& in) {
        // An empty request asks for the corps' room. Otherwise an open stage decides what the
        // short that follows means: a level or a type of room.
        if (!in.hasMore()) return createForCorps();
        if (mServer.player.openStage != 0) return createForStage(stageLevel(in.readShort()));
        const auto type = static_cast<RoomType>(in.readShort());
        const int bet = type == RoomType::betting ? in.readInt() : 0;
        // The room has to be entered before anything is planned, because entering raises mTurn and
        // would call off what was planned earlier.
        enter({.id = kOwnRoomId, .type = type, .name = mServer.player.name + "'s room", .bet = bet, .owner = own()});
        // One bot comes and stays; another changes sides and leaves again; two more come and stay.
        later(2, [this] { return botEnters(2001); });
        // He doesn't get ready, as he is to change sides and leave soon after.
        later(6, [this] { return botEnters(2002, false); });
        later(7.5, [this] { return changeSide(2002); });
        later(9, [this] { return botLeaves(2002); });
        later(14, [this] { return botEnters(2004); });
        later(16, [this] { return botEnters(2007); });
        return Reply{33, mRoom.packetFor(own())};
    }

    Replies enterTower(Request&) { return createForStage(towerLevel()); }

    // The password is empty here, so a locked room is refused, with 35 and 0.
    Replies joinListed(Request& in) { return join(in.readShort(), ""); }

    Replies joinByNumber(Request& in) {
        // The number is read in a statement of its own, since C++ leaves open in which order
        // arguments are evaluated.
        const int id = in.readShort();
        return join(id, in.readString());
    }

    Replies joinInvited(Request& in) {
        in.readByte();  // the room's type
        return joinListed(in);
    }

    // An invitation to a stage names its level in place of the room's type.
    Replies joinInvitedToStage(Request& in) {
        in.readShort();
        return joinListed(in);
    }

    // The lobby of the stages names no type.
    Replies quickJoin(Request& in) {
        const auto type = in.hasMore() ? static_cast<RoomType>(in.readShort()) : RoomType::stage;
        for (const ServerRoom& room :
             type == RoomType::stage ? sampleRoomsOfStage(mServer.player.openStage) : sampleRooms()) {
            // The first fitting room of the list is taken. freeSeat() is tested for having a
            // value, so seat 0 counts as free too.
            if (room.type == type && room.password.empty() && !room.isFighting && room.freeSeat())
                return join(room.id, "");
        }
        return roomTip("No room has a free seat.");
    }

    Replies leave(Request&) {
        // The scene is found first, because begin({}) wipes the type that it depends on.
        const int scene = mRoom.type == RoomType::skillCards ? 1 : lobby();
        begin({});
        return Reply{87, i8(1), i16(scene)};
    }

    Replies noteGuide(Request&) {
        // The next fight of this room will be the guide's, and ends the stay in it.
        mRoom.isGuided = true;
        return {};
    }

    // ---- seats and settings

    Replies closeSeat(Request& in) { return setClosed(in.readByte(), true); }
    Replies openSeat(Request& in) { return setClosed(in.readByte(), false); }
    // botLeaves() does nothing for the own player or for someone who isn't in the room.
    Replies kick(Request& in) { return botLeaves(in.readInt()); }
    Replies changeOwnSide(Request&) { return changeSide(own()); }
    Replies chooseMap(Request& in) { return Reply{174, i16(mRoom.map = in.readShort())}; }

    Replies invite(Request& in) {
        // The uid is read now, into the capture. The bot stays away if by then the seats are taken
        // or he is already there.
        later(kBotHesitates, [this, uid = in.readInt()] { return botEnters(uid); });
        return {};
    }

    // A matched room has one side only: the players on the other side have to leave.
    Replies switchType(Request& in) {
        const int type = in.readByte();
        Replies news;
        // If the player has no seat, the empty optional compares as less than any number, and
        // nothing is moved.
        if (mRoom.seatOf(own()) >= ServerRoom::kSeatsOfSide) news = changeSide(own());
        // side() gives a copy of the uids, so that seats can be emptied during the loop. The own
        // player is among them only if changeSide() found him no seat on the first side.
        for (const int uid : mRoom.side(1)) {
            if (uid == own()) return roomTip("There is no seat for you on the other side.");
            news = std::move(news) + botLeaves(uid);
        }
        mRoom.type = static_cast<RoomType>(type);
        for (auto& seat : mRoom.seats) seat.isClosed = false;
        return news + Reply{172, i8(type)};
    }

    // ---- the start

    Replies getReady(Request&) {
        // This is for a guest: the owner, a bot, starts after a moment if everybody is ready by
        // then. If somebody isn't, nothing starts.
        later(kBotHesitates, [this] { return mRoom.areGuestsReady() ? start() : Replies(); });
        return setReady(own(), true);
    }

    Replies cancelReady(Request&) { return mRoom.isFighting ? Replies() : setReady(own(), false); }
    Replies askToStart(Request&) { return start(); }
    // The one button serves both: the owner starts the fight, a guest reports ready.
    Replies attack(Request& in) { return mRoom.owner == own() ? start() : getReady(in); }

    Replies cancelStart(Request&) {
        // Once the match exists it is too late to cancel. Before that, raising mTurn calls off the
        // fight that startFight() planned.
        if (!mMatch.expired()) return {};
        ++mTurn;
        mRoom.isFighting = false;
        return Reply{133};
    }

    // ---- the tower, and entries to the stages

    Replies towerRecord(Request&) { return mStages.towerRecord(); }
    Replies resetTower(Request&) { return mStages.resetTower(); }
    Replies entries(Request& in) { return mStages.entries(in.readInt()); }
    Replies sellEntries(Request& in) { return mStages.sellEntries(in, mServer.player); }

    // ---- a team for a stage

    Replies seekTeam(Request&) {
        later(kMatchingTime, [] { return Reply{13004, i8(0), i16(static_cast<int>(kMatchingTime))}; });
        later(2 * kMatchingTime, [this] {
            // The stranger has to be seated before the team is counted and listed, and his entry
            // is also told before it.
            const Replies entry = botEnters(kFirstStranger);
            Reply team{13005, i8(sizeOf(mRoom.side(0)))};
            for (const int uid : mRoom.side(0)) team.add(uid);
            return entry + team;
        });
        return Reply{13001, i8(1)};
    }

    Replies stopSeekingTeam(Request&) {
        // This calls off whatever else is planned in the room as well, such as a bot getting
        // ready.
        ++mTurn;
        return Reply{13003};
    }

  private:
    int own() const { return mServer.player.uid; }
    // In a stage's room the map holds the level's sid. In others this is null, and callers have to
    // check for it.
    const StageLevel* playedLevel() const { return mRoom.isStage() ? stageLevel(mRoom.map) : nullptr; }
    int lobby() const {
        if (mRoom.type == RoomType::corpsCup) return kTeamCupScene;
        return mRoom.isStage() ? kStageLobbyScene : kArenaScene;
    }

    // Every change of room goes through here, so nothing planned for the old room can reach the
    // new one. A running match isn't ended by this, only forgotten.
    void begin(ServerRoom room) {
        ++mTurn;
        mRoom = std::move(room);
        mMatch.reset();
    }

    void enter(ServerRoom room) {
        // Callers make sure that there is a free seat; value() throws if not. In a new, empty room
        // the player gets the first side.
        room.seat(room.freeSeat().value()).uid = own();
        // The open stage is used up by entering, so the next room he creates is an ordinary one
        // again.
        mServer.player.openStage = 0;
        begin(std::move(room));
    }

    Replies createForCorps() {
        enter({.id = kOwnRoomId, .type = RoomType::corpsCup, .name = mServer.player.teamName, .owner = own()});
        later(2, [this] { return botEnters(mServer.player.teamMate); });
        return Reply{33, mRoom.packetFor(own())};
    }

    Replies createForStage(const StageLevel* level) {
        if (!level) return roomTip("There is no such stage.");
        enter({.id = kOwnRoomId,
               .type = level->roomType,
               .name = mServer.player.name + "'s room",
               .map = level->sid,
               .owner = own()});
        // The tower and the stages for one get no companion.
        if (level->roomType == RoomType::stage || level->roomType == RoomType::stageForTwo)
            later(2, [this] { return botEnters(2002); });
        return Reply{33, mRoom.packetFor(own())};
    }

    Replies join(int id, std::string_view password) {
        // The number alone tells which list to search, as the rooms of the stages begin at
        // kFirstStageRoom.
        const auto& rooms = id < kFirstStageRoom ? sampleRooms() : sampleStageRooms();
        const auto room = std::ranges::find(rooms, id, &ServerRoom::id);
        if (room == rooms.end()) return roomTip("There is no such room.");
        if (room->isFighting || !room->freeSeat()) return roomTip("This room has no free seat.");
        if (room->password != password) return Reply{35, i8(0), i16(id)};
        // The room is copied, bots and all, so the samples stay as they were for the next visit.
        enter(*room);
        return Reply{35, i8(1), mRoom.packetFor(own())};
    }

    Replies setClosed(int seat, bool closed) {
        // A seat that is taken can't be closed or opened, and neither can one past the room's end.
        if (seat >= mRoom.seatCount() || mRoom.seat(seat).uid != 0) return {};
        mRoom.seat(seat).isClosed = closed;
        return Reply{closed ? 120 : 131, i8(seat)};
    }

    Replies setReady(int uid, bool ready) {
        const auto seat = mRoom.seatOf(uid);
        // The owner has no ready state: he starts the fight, and areGuestsReady() passes over him.
        if (!seat || uid == mRoom.owner) return {};
        mRoom.seat(*seat).isReady = ready;
        return Reply{ready ? 38 : 67, uid};
    }

    Replies changeSide(int uid) {
        const auto from = mRoom.seatOf(uid);
        const auto to = from ? mRoom.freeSeatOn(*from < ServerRoom::kSeatsOfSide ? 1 : 0) : std::nullopt;
        if (!to) return {};
        // The whole seats are swapped, so a player who was ready stays ready on the other side.
        std::swap(mRoom.seat(*from), mRoom.seat(*to));
        return Reply{178, uid, i8(*to)};
    }

    Replies botEnters(int uid, bool getsReady = true) {
        const auto seat = mRoom.freeSeat();
        // This also makes a second invitation of the same player harmless.
        if (!seat || mRoom.seatOf(uid)) return {};
        mRoom.seat(*seat).uid = uid;
        if (getsReady) botGetsReady(uid, kBotHesitates);
        return Reply{36, i8(*seat), uid, ServerPlayer::other(uid).otherRecord()};
    }

    void botGetsReady(int uid, double seconds) {
        // setReady() looks for the seat anew, so a bot who has left meanwhile is passed over.
        later(seconds, [this, uid] { return setReady(uid, true); });
    }

    Replies botLeaves(int uid) {
        const auto seat = mRoom.seatOf(uid);
        if (!seat || uid == own()) return {};
        // The seat is reset as a whole; otherwise the next one to sit there would already be
        // ready.
        mRoom.seat(*seat) = {};
        return Reply{129, uid, mRoom.owner};
    }

    Replies start() {
        if (mRoom.isFighting || !mRoom.seatOf(own())) return {};
        const bool lacksFoes = mRoom.hasTwoSides() && (mRoom.side(0).empty() || mRoom.side(1).empty());
        if (lacksFoes || !mRoom.areGuestsReady())
            return {Reply{41, i8(0)}, roomTip("Not everybody is there and ready.")};
        // The entry comes after the other checks, so that a start refused by them doesn't touch
        // it.
        if (playedLevel() && !mStages.takeEntry(*playedLevel()))
            return {Reply{41, i8(0)}, roomTip("You have no entry left for this stage.")};
        return startFight();
    }

    Replies startFight() {
        // Bots who were still to come, leave or get ready no longer do so once the fight is
        // agreed.
        ++mTurn;
        mRoom.isFighting = true;
        const Reply agreed{41, i8(1), i8(static_cast<int>(mRoom.type))};
        // When the opponents are known, 41 itself is the signal and the fight begins at once.
        // Otherwise the search takes its time, can be cancelled meanwhile, and ends with 49.
        if (mRoom.hasTwoSides() || mRoom.isStage()) return fight(agreed);
        later(kMatchingTime, [this] { return fight({49, i8(1)}); });
        return Reply(agreed).add(i8(0));
    }

    // The signal takes the game into the fight, and so has to come before the match's roster.
    Replies fight(const Reply& signal) {
        const int ownSide = mRoom.seatOf(own()).value() / ServerRoom::kSeatsOfSide;
        MatchPlan plan{
            .seed = ++mFights, .roomType = mRoom.type, .friends = mRoom.side(ownSide), .foes = mRoom.side(1 - ownSide)};
        plan.nextScene = lobby();
        if (mRoom.isStage()) {
            // Fighting again skips start(), so neither readiness nor an entry is asked for. If the
            // player has left, his seat is gone and nothing happens.
            plan.refight = [visit = shared_from_this()] {
                if (visit->mRoom.seatOf(visit->own())) visit->startFight();
            };
        }
        if (mRoom.type == RoomType::corpsCup) plan.ending = 11033;
        mRoom.isStage() ? planStage(plan, mRoom.map) : planPlayersFight(plan);
        // The own player is taken out only now, because planPlayersFight() counts him: alone in
        // the room he has one friend on the list, himself, and so gets one foe.
        std::erase(plan.friends, own());
        if (mRoom.isGuided) planGuidedFight(plan);
        mServer.push(signal);
        mMatch = Match::start(mServer, std::move(plan)).weak_from_this();
        // The guide's room is given up at once. In others the number of 151 requests so far is
        // kept, and one more of them means that the player deserted.
        mRoom.isGuided ? begin({}) : awaitEnd(mServer.received(151).size());
        return {};
    }

    // The guide's fight is short, and ends in the hall, where the guide goes on.
    static void planGuidedFight(MatchPlan& plan) {
        plan.hp = plan.stage > 0 ? 0 : 1000;
        plan.ending = 217;
        plan.nextScene = 1;
    }

    void planPlayersFight(MatchPlan& plan) const {
        // Without a chosen map, the fights alternate between two: the first, with mFights at 1, is
        // on map 2, the second on map 1.
        plan.map = mRoom.map > 0 ? mRoom.map : 1 + static_cast<int>(mFights % 2);
        plan.foesWereInRoom = mRoom.hasTwoSides();
        // Some players have the same name and looks: none of them fights against his own double.
        const auto nameOf = [](int uid) { return ServerPlayer::other(uid).name; };
        // Rooms with two sides bring their own foes. Elsewhere strangers are added until both
        // teams are equally large, leaving out those who share a name with a friend.
        for (int uid = kFirstStranger; !plan.foesWereInRoom && plan.foes.size() < plan.friends.size(); ++uid) {
            if (std::ranges::count(plan.friends, nameOf(uid), nameOf) == 0) plan.foes.push_back(uid);
        }
    }

    // The game does not say when it is back in the room: the bots get ready once the reward has had its time.
    void awaitEnd(std::size_t desertions) {
        // This looks once a second, through after() and not later(), so pause() has no say in it.
        // Leaving the room raises mTurn and ends the watch.
        after(1, [this, desertions] {
            const auto match = mMatch.lock();
            if (!match || mServer.received(151).size() > desertions) {
                begin({});
            } else if (match->waitsFor() != Match::Wait::over) {
                awaitEnd(desertions);
            } else {
                // The win is counted while the match and the room's level are still known.
                if (playedLevel() && match->isWon()) mStages.countWin(*playedLevel());
                reopen();
            }
            return Replies();
        });
    }

    void reopen() {
        mMatch.reset();
        mRoom.isFighting = false;
        for (auto& seat : mRoom.seats) {
            seat.isReady = false;
            // Empty seats have uid 0, for which setReady() finds no seat, so they need no check
            // here.
            if (seat.uid != own()) botGetsReady(seat.uid, kRewardTime);
        }
    }

    void later(double seconds, std::function<Replies()> news) { after(mServer.pause(seconds), std::move(news)); }

    void after(double seconds, std::function<Replies()> news) {
        // The turn is noted at planning and compared when the time is over. Holding the visit
        // keeps it alive until then, which the news rely on, as they capture a bare this.
        mServer.after(seconds, [visit = shared_from_this(), turn = mTurn, news = std::move(news)] {
            if (turn == visit->mTurn) visit->mServer.tell(news);
        });
    }

    GameServer& mServer;
    ServerRoom mRoom;
    StageProgress mStages;
    // The visit doesn't own the match. When this has expired, either no fight has begun or it is
    // gone.
    std::weak_ptr<const Match> mMatch;
    int mTurn = 0;  // entering, leaving, starting and cancelling call off what was planned before
    std::uint32_t mFights = 0;
};

const GameAnswers roomAnswers([](GameServer& server) {
    const auto visit = std::make_shared<RoomVisit>(server);
    server.answerBy(visit, {{32, &RoomVisit::create},        {34, &RoomVisit::joinListed},
                            {166, &RoomVisit::joinByNumber}, {137, &RoomVisit::joinInvited},
                            {155, &RoomVisit::quickJoin},    {68, &RoomVisit::leave},
                            {119, &RoomVisit::closeSeat},    {130, &RoomVisit::openSeat},
                            {121, &RoomVisit::kick},         {177, &RoomVisit::changeOwnSide},
                            {173, &RoomVisit::chooseMap},    {136, &RoomVisit::invite},
                            {171, &RoomVisit::switchType},   {37, &RoomVisit::getReady},
                            {66, &RoomVisit::cancelReady},   {40, &RoomVisit::askToStart},
                            {132, &RoomVisit::cancelStart},  {8715, &RoomVisit::attack},
                            {13000, &RoomVisit::seekTeam},   {13002, &RoomVisit::stopSeekingTeam},
                            {193, &RoomVisit::enterTower},   {144, &RoomVisit::joinInvitedToStage},
                            {191, &RoomVisit::towerRecord},  {194, &RoomVisit::resetTower},
                            {13006, &RoomVisit::entries},    {13008, &RoomVisit::sellEntries},
                            {250, &RoomVisit::noteGuide}});
    server.answer(163, [](Request& in) { return Reply{167, in.readString()}; });
    server.answer(164, [](Request& in) { return Reply{168, in.readString()}; });
    server.answer(165, {169});
    server.answer(204, {206, i8(0)});
    server.answer(205, {206, i8(1)});
});

}  // namespace
}  // namespace game
