#pragma once

#include <chrono>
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
#include "core/network/PackageUnit.h"
#include "core/network/PacketBuffer.h"
#include "core/network/SendablePack.h"

namespace game {

// What arrived: `command` is the request's own number, the fields are read as in any packet.
struct Request : PackageUnit {
    int module = 0;  // 0 for the few requests with a single number
};

using Reply = SendablePack;

struct Replies : std::vector<Reply> {
    using vector::vector;
    Replies(Reply one) : vector{std::move(one)} {}
};

// A stand-in for one of the game's servers: a table of requests and answers, on loopback and on a thread of its own.
//   server.answer(7016, Reply(7017).writeByte(0));
//   server.answer(7008, [](Request& in) { return Reply(7009).writeInt(in.readInt()); });
class Server {
  public:
    using Answer = std::function<Replies(Request&)>;

    // Any free port with 0.
    explicit Server(int port = 0);
    ~Server();

    int port() const { return mPort; }

    // A later answer to the same request takes the place of the earlier one. Functions run on the server's thread, one
    // at a time, and may change the table and push; no reply is an answer, too.
    void answer(int request, Answer answer);
    void answer(int request, Reply reply);
    // Unasked, to everybody who is connected.
    void push(const Reply& reply) { pushBytes(reply.packet()); }
    void pushBytes(std::string_view bytes);

    // All requests of this number so far, the oldest first.
    std::vector<Request> received(int request) const;

    // ---- on demand it misbehaves

    void setDelay(std::chrono::milliseconds delay);
    // Later packets leave in pieces of so many bytes, a moment apart; 0 means whole again.
    void setPieceSize(std::size_t bytes);
    void dropLinks();

    // Whether the client has got all that was sent to it, and this server has answered all that the client sent.
    bool isQuiet(const Connection& client) const;

  private:
    using Time = std::chrono::steady_clock::time_point;
    struct Link {
        Descriptor socket;
        int port = 0;  // of the client
        PacketBuffer arrived;
        std::uint64_t packetsIn = 0, packetsOut = 0;
    };
    struct Piece {
        Time due;
        std::weak_ptr<Link> link;
        std::string bytes;
        bool endsPacket;
    };

    void run();
    void accept();
    // False when the client has gone.
    bool receive(const std::shared_ptr<Link>& link);
    void handle(const std::shared_ptr<Link>& link, PackageUnit unit);
    void send(const std::shared_ptr<Link>& link, std::string_view bytes);
    void sendDue();
    void wake();

    Descriptor mListener, mWake;
    int mPort = 0;

    mutable std::recursive_mutex mLock;  // of all that follows
    std::map<int, Answer> mAnswers;
    std::vector<Request> mReceived;
    std::vector<std::shared_ptr<Link>> mLinks;
    std::deque<Piece> mPieces;
    std::chrono::milliseconds mDelay{0};
    std::size_t mPieceSize = 0;
    bool mEnds = false;

    std::thread mThread;
};

}  // namespace game
