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

// A request that has arrived. `command` is the request's own number, and the fields are read as in any packet.
struct Request : PackageUnit {
    int module = 0;  // 0 for the few requests with a single number

    // An answer that reads some of the fields has to read them all or to call this; else the test fails.
    void ignoreRest() { rewind(); }
};

// How a server behaves towards its clients. As it stands here, it behaves well.
struct Manners {
    static constexpr std::size_t kWhole = std::string::npos;

    std::chrono::milliseconds delay{0};  // before a packet leaves; a new delay also holds for packets that wait
    std::size_t pieceSize = kWhole;      // packets leave in pieces of so many bytes, a moment apart
    std::size_t bodySize = kWhole;       // packets end after so many bytes: their counts promise more than they hold
    // A hasty server makes no pauses, answers requests that are sure to come before they come, and sends all that is
    // due in one write: real servers often do. HASTY_SERVERS=1 in the environment makes all servers hasty.
    bool isHasty = testSetting("HASTY_SERVERS", 0) > 0;
    bool accepts = true;  // false: drops every new link at once
    bool reads = true;    // false: leaves all requests unread
    // Called with each reply, on the server's thread. Returns what is sent in its place.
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
    // How a request is reported that has no answer and is not ignored.
    static constexpr std::string_view kUnknownRequest = "answer to request";

    // With port 0 the server takes any free one.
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
    // Answers only the next such request. Later ones are answered as before.
    void answerOnce(int request, Answer answer);
    void answerOnce(int request, Reply reply);
    // For a feature that watches another one's request: these replies come after those of the answer.
    void follow(int request, Answer news);
    // Sends a reply unasked to every client.
    void push(const Reply& reply);
    // The same for news that read or change the state of the answers: `news` is called between two answers.
    void tell(const std::function<Replies()>& news);
    void pushBytes(std::string_view bytes);
    // Calls `action` between two answers, when so many seconds have passed on the Clock. Not when the last client has
    // gone by then.
    void after(double seconds, std::function<void()> action);
    // How long a pause is that the server itself makes: 0 when it is hasty. Not for the pauses that players make.
    double pause(double seconds) const { return isHasty() ? 0 : seconds; }
    bool isHasty() const;

    // All requests of this number so far, the oldest first.
    std::vector<Request> received(int request) const;
    // Forgets what received() returns, so that it doesn't count when memory is measured.
    void forgetRequests();

    void behave(Manners manners = {});
    void dropLinks();

    // Whether the client has got all that was sent to it, and this server has answered all that the client sent and
    // done all that is due.
    bool isQuiet(const Connection& client) const;

  protected:
    // When this returns, no answer runs any more. To be called before the state is destroyed that the answers use.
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
    // In milliseconds; -1 when nothing waits to be sent or called.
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
