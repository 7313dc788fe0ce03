#pragma once

#include <chrono>
#include <concepts>
#include <cstdint>
#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <string_view>
#include <thread>
#include <vector>

#include "core/network/Connection.h"
#include "sandbox/checks/Damage.h"
#include "sandbox/server/Reply.h"

namespace game {

// What arrived: `command` is the request's own number, the fields are read as in any packet.
struct Request : PackageUnit {
    int module = 0;  // 0 for the few requests with a single number

    // An answer that reads a field has to read them all, or to say so.
    void ignoreRest() { rewind(); }
};

// How a server treats those who connect; as it stands here, well.
struct Manners {
    static constexpr std::size_t kWhole = std::string::npos;

    std::chrono::milliseconds delay{0};  // before anything leaves; a shorter one also holds for what is waiting
    std::size_t pieceSize = kWhole;      // packets leave in pieces of so many bytes, a moment apart
    std::size_t bodySize = kWhole;       // packets end there: their counts promise more than they hold
    // Sends without its pauses, ahead of the requests that are sure to come, and all that is due in one write: real
    // servers often do. HASTY_SERVERS=1 in the environment makes all of them so.
    bool isHasty = testSetting("HASTY_SERVERS", 0) > 0;
    bool accepts = true;  // or else drops every new link at once
    bool reads = true;
    // Gets each reply on the server's thread, and says what is sent in its place.
    std::function<Replies(const Reply&)> garble;
};

// A row of Server::answerBy.
template <class Desk>
struct DeskAnswer {
    template <std::invocable<Desk&, Request&> Member>
    DeskAnswer(int request, Member member) : request(request), give(member) {}
    template <std::invocable<Desk&> Member>
    DeskAnswer(int request, Member member)
        : request(request), give([member](Desk& desk, Request&) { return (desk.*member)(); }) {}

    int request;
    std::function<Replies(Desk&, Request&)> give;
};

// A stand-in for one of the game's servers: a table of requests and answers, on loopback and on a thread of its own.
//   server.answer(7016, {7017, i8(0)});
//   server.answer(7008, [](Request& in) { return Reply{7009, in.readInt(), "Lan"}; });
//   server.push({5004, 50000});
//   server.behave({.pieceSize = 1});
class Server {
  public:
    using Answer = std::function<Replies(Request&)>;
    // As what a request is reported missing that has neither an answer nor is ignored.
    static constexpr std::string_view kUnknownRequest = "answer to request";

    // Any free port with 0.
    explicit Server(int port = 0);
    ~Server();

    int port() const { return mPort; }

    // A later answer to the same request takes the place of the earlier one. Functions run on the server's thread, one
    // at a time, and may call all that stands here.
    void answer(int request, Answer answer);
    void answer(int request, Reply reply);
    // A feature's state answers these requests with its member functions, which may do without the request:
    //   server.answerBy(std::make_shared<Mailbox>(), {{7001, &Mailbox::all}, {7003, &Mailbox::send}});
    template <class Desk>
    void answerBy(const std::shared_ptr<Desk>& desk, std::initializer_list<DeskAnswer<Desk>> answers) {
        for (const DeskAnswer<Desk>& each : answers)
            answer(each.request, [desk, give = each.give](Request& in) { return give(*desk, in); });
    }
    // The request is known, and gets no reply.
    void ignore(int request);
    // Only the next request; later ones are answered as before.
    void answerOnce(int request, Answer answer);
    void answerOnce(int request, Reply reply);
    // For a feature that watches another one's request: these replies come after those of the answer.
    void follow(int request, Answer news);
    // Unasked, to everybody who is connected.
    void push(const Reply& reply);
    // The same for news that read or change what the answers do; they are made between two of those.
    void tell(const std::function<Replies()>& news);
    void pushBytes(std::string_view bytes);
    // Runs like an answer once so many seconds have passed on the Clock, unless the last client has gone by then.
    void after(double seconds, std::function<void()> action);
    // How long the server itself rests where this long is usual; players take their time whatever its manners.
    double pause(double seconds) const { return isHasty() ? 0 : seconds; }
    bool isHasty() const;

    // All requests of this number so far, the oldest first.
    std::vector<Request> received(int request) const;
    // For who measures memory.
    void forgetRequests();

    void behave(Manners manners = {});
    void dropLinks();

    // Whether the client has got all that was sent to it, and this server has answered all that the client sent and
    // done all that is due.
    bool isQuiet(const Connection& client) const;

  protected:
    // No answer runs any more when this returns: before the state goes that the answers use.
    void stop();

  private:
    using Time = std::chrono::steady_clock::time_point;
    struct Link {
        Descriptor socket;
        int port = 0;  // of the client
        PacketBuffer arrived;
        std::uint64_t packetsIn = 0, packetsOut = 0;
    };
    struct Piece {
        Time made;
        std::weak_ptr<Link> link;
        std::string bytes;
        bool endsPacket;
    };

    void run();
    void accept();
    // False when the client has gone.
    bool receive(const std::shared_ptr<Link>& link);
    void handle(const std::shared_ptr<Link>& link, PackageUnit unit);
    void send(const std::shared_ptr<Link>& link, const Reply& reply);
    void sendBytes(const std::shared_ptr<Link>& link, std::string_view bytes);
    void sendDue();
    bool isPieceDue() const;
    void runDueTimers();
    bool isTimerDue() const;
    // In milliseconds; -1 when nothing will be.
    int timeUntilDue() const;
    void wake() const;

    Descriptor mListener, mWake;
    int mPort = 0;

    mutable std::recursive_mutex mLock;  // of all that follows
    std::map<int, Answer> mAnswers, mFollowers;
    std::vector<Request> mReceived;
    std::vector<std::shared_ptr<Link>> mLinks;
    std::deque<Piece> mPieces;
    std::multimap<std::int64_t, std::function<void()>> mTimers;  // by the Clock's microseconds
    Manners mManners;
    bool mEnds = false;

    std::thread mThread;
};

}  // namespace game
