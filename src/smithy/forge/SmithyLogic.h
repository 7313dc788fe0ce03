#pragma once

#include "engine/base/Callback.h"
#include "smithy/forge/SmithyPageLogic.h"

namespace game {

enum class SmithyLogicEvent {
    rebuilt,  // there is a new page, or it has new lists
    changed,  // the cells, their values or the state of automatic operation have changed
    began,    // a request has been sent
    result,   // the server's result is in the cells, and there are new lists
};

// What happens in the smithy, without its window: the open page, the items in its cells, and the running operation.
class SmithyLogic : public Object {
  public:
    static constexpr int kMostAutoCount = 299;

    SmithyLogic(SmithyPage page, SmithyOwner owner);

    Callback<SmithyLogicEvent> onEvent;

    SmithyPage page() const { return mPage; }
    SmithyOwner owner() const { return mOwner; }
    const SmithyPageData& data() const { return mData; }
    const SmithyValues& values() const { return mValues; }

    // Opens a page with empty cells. The page that is open already keeps its cells.
    void setSmithyPage(SmithyPage page);
    // Puts the entry into the cell, in place of what lies there; null empties the cell.
    void put(int cell, SmithyEntry* entry);
    // Sends the page's request, asks the player first, or tells him why it can't be sent. Does nothing while an earlier
    // operation is pending, whichever window has sent it.
    void executeOperation();

    // ---- automatic operation: strengthens until it succeeds, or fuses autoCount() times

    // Asks the player whether to start the automatic operation, or stops it when it is running.
    void autoOperate();
    void stopAuto();
    // To be called when the window has shown a result: begins the next step, if there is one.
    void continueAutoOperate();
    bool isAutoRunning() const { return mIsAutoRunning; }
    // Whether the cells have been filled again for the next step, which is about to be sent.
    bool isRefilled() const { return isScheduled<&SmithyLogic::executeNextStep>(); }
    int autoCount() const { return mAutoCount; }
    // Goes on at the other end when it passes 1 or the largest count.
    void changeAutoCount(int step);

  private:
    void rebuildPage();
    void verifyPageData();
    bool canExecute() const;
    // Sends the request or asks the player first. Returns a hint when neither is possible.
    std::string execute();
    void ask(std::string_view question, std::function<void()> onOk);
    void send(const SmithyOrder& order);

    void packResponds();
    void commonResponds();
    void takeResult();
    void hearEnd(Object* ended);

    void startAuto();
    bool refill();
    void executeNextStep();
    void endAuto(std::string reason);
    void tellReason();

    SmithyPage mPage;
    SmithyOwner mOwner;
    SmithyPageData mData;
    Ref<SmithyPageLogic> mRule;
    SmithyValues mValues;

    bool mIsAutoRunning = false;
    int mAutoCount = 1;
    std::vector<Ref<SmithyEntry>> mAutoCells;  // the cells at the start; null where nothing is to be refilled
    std::string mReason;                       // why the automatic operation has ended
};

}  // namespace game
