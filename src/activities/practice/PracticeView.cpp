/*
 * Runs the practice window: a row of tabs, one page at a time below it, and the replies for that
 * page. Choosing a tab replaces the page by a new one. Each reply is first parsed into
 * PracticeNetwork and then announced to the current page, which reads it from there; a page that
 * has no use for it inherits an empty handler.
 */
#include "activities/practice/PracticeView.h"

#include "activities/practice/AwardSheetPage.h"
#include "activities/practice/PracticeNetwork.h"
#include "activities/practice/PracticeTaskPage.h"
#include "activities/practice/TitleWallPage.h"
#include "activities/tasks/TaskManage.h"
#include "engine/draw/Texture.h"
#include "ui/buttons/MutexButtonGroup.h"

namespace game {

namespace {

// The index of a row is the page number handed to loadPageContent, so the rows have to follow the
// Tab enum.
constexpr const char* kPracticeTabs[][2] = {{"btn_normalpractice_nor.png", "btn_normalpractice_sel.png"},
                                            {"btn_activityachievement_nor.png", "btn_activityachievement_sel.png"},
                                            {"btn_accumulateaward_nor.png", "btn_accumulateaward_sel.png"},
                                            {"btn_exploitwall_nor.png", "btn_exploitwall_sel.png"}};

}  // namespace

PracticeView::PracticeView(Tab tab)
    : QueueKeeper(
          "PRACTICE_RECV_BUFFER_IDENTIFY", {.interval = 0.05f, .posts = false},
          PopupFrame{.picture = "bg_practice.png", .folders = {kPracticeFolders.begin(), kPracticeFolders.end()}}) {
    const ResPath images = practiceImages();
    auto& tabs = content().add(make<MutexButtonGroup>(slot<&PracticeView::loadPageContent>(this)), {.at = {30, 434}});
    for (int page = 0; const auto& [normal, selected] : kPracticeTabs) tabs.appendButton(normal, selected, page++);
    if (const auto& categories = PracticeTitleManage::shared().categories; !categories.empty())
        mCategory = categories.begin()->sid;
    tabs.setSelect(tab);
    // The page exists before the handlers below are registered, as these use mPage without a null
    // check.
    loadPageContent(tab);

    on<&PracticeView::readAwards>(PracticeNetwork::kBonuses);
    on<&PracticeView::readTitles>(PracticeNetwork::kTitles);
    observe<&PracticeView::tasksChanged>(TaskManage::kPracticeTasksChanged);
}

void PracticeView::loadPageContent(int page) {
    const ResPath images = practiceImages();
    // The old page is still attached here, so the pictures it shows are in use and stay cached for
    // this switch.
    TextureCache::shared().dropUnused();
    if (mPage) mPage->remove();
    mPage = &content().add(makePage(page), {.at = {22, 26}});
}

Ref<PracticePage> PracticeView::makePage(int page) {
    constexpr int kNormalTasks = 2, kActivityTasks = 3;
    if (page == kAwardsTab) return make<AwardSheetPage>();
    if (page == kTitlesTab) return make<TitleWallPage>(mCategory);
    return make<PracticeTaskPage>(page == kActivityTab ? kActivityTasks : kNormalTasks);
}

void PracticeView::readAwards(PackageUnit& in) {
    PracticeNetwork::shared().parseAttributesAwards(in);
    mPage->awardsChanged();
}

void PracticeView::readTitles(PackageUnit& in) {
    PracticeNetwork::shared().parseTitleAwards(in);
    mPage->titlesChanged();
}

void PracticeView::tasksChanged() {
    mPage->tasksChanged();
}

}  // namespace game
