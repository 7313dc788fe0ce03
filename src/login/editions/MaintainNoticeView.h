#pragma once

#include <string>

#include "core/network/QueueKeeper.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class CountdownLabel;
class ScrollTextView;

enum class MaintainType { maintenance, updateRequired, updateOffered };

// Tells the player why the server can't be entered, or that there is an update. It asks the server for the text by
// itself.
class MaintainNoticeView : public QueueKeeper<FramedPopup> {
  public:
    // Posted when the login may go on.
    static constexpr const char* kEnded = "event_on_maintain_end";
    // Posted when the countdown has ended, so that the maintenance should be over.
    static constexpr const char* kTimeIsUp = "event_request_serverlist";

    // Takes the server's id, or -1 when all servers are meant.
    MaintainNoticeView(MaintainType type, int server);

  private:
    void requestNoticeContent() const;
    void readNotice(PackageUnit& in);
    void onCountDownEnd();
    void refresh();
    void loginGame();
    void versionUpdate() const;
    void quit();

    MaintainType mType;
    int mServer;
    bool mIsTimeUp = false;
    std::string mUpdateAddress;
    ScrollTextView* mNotice;
    CountdownLabel* mCountdown;
};

// What the center server says about maintenance, by the reply kReply.
struct MaintainState {
    static constexpr int kReply = 3015;

    // Whether this is about the chosen server. False: it answers the question that was asked before one was chosen.
    bool isOfServer = false;
    int status = 0;

    // Asks for the state. Takes the id of the chosen server, or -1 when none is chosen.
    static void request(int server);
    void read(PackageUnit& in);
    // Ends the player's wait and shows the notice. False, and nothing happens, when the status has no notice.
    bool showNotice(int chosenServer) const;
};

}  // namespace game
