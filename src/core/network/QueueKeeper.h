#pragma once

#include <string>
#include <unordered_map>
#include <utility>

#include "core/Log.h"
#include "core/network/NetWork.h"
#include "engine/base/Callback.h"
#include "engine/base/Missing.h"
#include "engine/base/Notifications.h"

namespace game {

struct Polling {
    float interval = 0.2f;
    // Whether the notification named after the queue is posted after each packet that was handled.
    bool posts = true;
    // Whether packets that no function is named for count as handled, too.
    bool takesAll = false;
};

// The owner of a receive queue: takes one packet a poll, hands it to the function of its command and posts the
// notification named after the queue, with itself as the object. What no function is named for is dropped, unless the
// polling says otherwise.
//   class MailControl : public Keeper<MailControl, QueueKeeper<>> { ... };
//   MailControl::MailControl() : Keeper("mailRecvBuffer") {
//       on<&MailControl::readMailboxes>(7002);
//       on<&MailControl::readSendResult>(7004);
//   }
// The controller of a scene is a QueueKeeper<Layer>, mostly a SceneController: it stops polling when its scene is
// replaced. A window that reads its queue only while it is open is a QueueKeeper<FramedPopup>:
//   ExperienceView::ExperienceView() : QueueKeeper("experienceRecvBuffer", {}, PopupFrame{.title = "TXT_..."}) { ... }
template <class Base = Object>
class QueueKeeper : public Base {
  public:
    // The command of the packet that was handled last, for the views; 0 before the first one and after a cut one.
    int lastCommand() const { return mLastCommand; }

    // Gives a reply of this queue to another reader, who may stand in a folder that this one must not include:
    //   PackManage::shared().handOver(8561, slot<&QuenchingManager::parseQuenchingResult>(this));
    void handOver(int command, Callback<PackageUnit&> reader) { handlerOf(command) = std::move(reader); }

  protected:
    template <class... Arguments>
    explicit QueueKeeper(std::string queue, Polling polling = {}, Arguments&&... forBase)
        : Base(std::forward<Arguments>(forBase)...), mQueue(std::move(queue)), mPolling(polling) {
        this->template schedule<&QueueKeeper::poll>(polling.interval);
    }

    // The function may take the packet (PackageUnit&).
    template <auto Function>
    void on(int command) {
        handlerOf(command) = slot<Function>(static_cast<detail::MemberClass<Function>*>(this));
    }

    // The function takes what the reader gives. A packet that is cut short changes nothing, and the views don't hear
    // of it.
    //   on<&GameRoomControl::rename, &PackageUnit::readString>(167);
    template <auto Function, auto Read>
    void on(int command) {
        handlerOf(command) = slot(this, [this](PackageUnit& in) {
            auto record = readWhole(in, Read);
            if (!record) return setLastCommand(0);
            (static_cast<detail::MemberClass<Function>*>(this)->*Function)(std::move(*record));
        });
    }

    // While this is false, the replies wait in the queue.
    virtual bool isReady() const { return true; }

    // For a reply that the views are to treat like another one.
    void setLastCommand(int command) { mLastCommand = command; }

  private:
    // The place of the command's handler. A command that the routing table files elsewhere, or nowhere, never arrives.
    Callback<PackageUnit&>& handlerOf(int command) {
        if (!isRouted(mQueue, command)) reportMissing("route to " + mQueue + " for reply", std::to_string(command));
        return mHandlers[command];
    }

    void poll() {
        if (!isReady()) return;
        auto unit = NetWork::shared().getUnitForBuf(mQueue);
        if (!unit) return;
        // Deleted before the call, since the called function may empty the queue.
        NetWork::shared().deleteUnitForBuf(mQueue);
        const auto handler = mHandlers.find(unit->command);
        const bool isNamed = handler != mHandlers.end();
        if (!isNamed && !mPolling.takesAll) return gameLog.debug("{}: nobody handles {}", mQueue, unit->command);
        mLastCommand = unit->command;
        if (isNamed) handler->second(*unit);
        if (mPolling.posts && mLastCommand != 0) post(mQueue, this);
    }

    std::string mQueue;
    Polling mPolling;
    int mLastCommand = 0;
    std::unordered_map<int, Callback<PackageUnit&>> mHandlers;
};

}  // namespace game
