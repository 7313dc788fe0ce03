#pragma once

#include "core/network/QueueKeeper.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class PracticePage;

// The practice window: the practice tasks and what they have brought, on four pages. It reads the practice replies;
// while it is closed, they wait in their queue.
class PracticeView : public QueueKeeper<FramedPopup> {
  public:
    enum Tab { kNormalTab, kActivityTab, kAwardsTab, kTitlesTab };

    explicit PracticeView(Tab tab = kNormalTab);

  private:
    void loadPageContent(int page);
    Ref<PracticePage> makePage(int page);
    void readAwards(PackageUnit& in);
    void readTitles(PackageUnit& in);
    void tasksChanged();

    PracticePage* mPage = nullptr;
    int mCategory = 0;  // of the title wall; kept while another page is shown
};

}  // namespace game
