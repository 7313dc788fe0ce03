#pragma once

#include <string>

#include "core/network/QueueKeeper.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class CountdownLabel;
class ScrollTextView;

enum class MaintainType { maintenance, updateRequired, updateOffered };

// Why the player can't enter, or should update first. It fetches the text itself.
class MaintainNoticeView : public QueueKeeper<FramedPopup> {
  public:
    // The login may go on.
    static constexpr const char* kEnded = "event_on_maintain_end";
    // The maintenance should be over by now.
    static constexpr const char* kTimeIsUp = "event_request_serverlist";

    // The server is -1 when all of them are meant.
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

    // Else it answers the question that was asked before a server was chosen.
    bool isOfServer = false;
    int status = 0;

    // With -1 while no server is chosen.
    static void request(int server);
    void read(PackageUnit& in);
    // Ends the player's wait and shows the notice, where the status has one.
    bool showNotice(int chosenServer) const;
};

}  // namespace game
