#pragma once

#include "engine/base/Callback.h"
#include "smithy/forge/SmithyPageLogic.h"

namespace game {

enum class SmithyLogicEvent {
    rebuilt,  // a new page, or new lists for it
    changed,  // the cells, their values or the state of automatic operation
    began,    // a request has left
    result,   // new lists, with what the result names in the cells
};

// The smithy behind its window: the open page, what lies in its cells, and the operations that run on them.
class SmithyLogic : public Object {
  public:
    static constexpr int kMostAutoCount = 299;

    SmithyLogic(SmithyPage page, SmithyOwner owner);

    Callback<SmithyLogicEvent> onEvent;

    SmithyPage page() const { return mPage; }
    SmithyOwner owner() const { return mOwner; }
    const SmithyPageData& data() const { return mData; }
    const SmithyValues& values() const { return mValues; }

    // The open one keeps its cells.
    void setSmithyPage(SmithyPage page);
    // In place of what lies there; null empties the cell.
    void put(int cell, SmithyEntry* entry);
    // Sends, asks first, or tells why not. Nothing while an earlier one is pending, from whichever window.
    void executeOperation();

    // ---- automatic operation: strengthening until it succeeds, fusion so many times

    // Asks to start it, or stops it.
    void autoOperate();
    void stopAuto();
    // The window has shown a result: the next step follows, if there is one.
    void continueAutoOperate();
    bool isAutoRunning() const { return mIsAutoRunning; }
    // The cells have been filled again, and the next step is about to be sent.
    bool isRefilled() const { return isScheduled<&SmithyLogic::executeNextStep>(); }
    int autoCount() const { return mAutoCount; }
    // Wraps at both ends.
    void changeAutoCount(int step);

  private:
    void rebuildPage();
    void verifyPageData();
    bool canExecute() const;
    // The refusal, if any.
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
    std::vector<Ref<SmithyEntry>> mAutoCells;  // as they were at the start; null where nothing is to be refilled
    std::string mReason;                       // why it has ended
};

}  // namespace game
