/*
 * Lays out a row of equally wide tabs in a horizontal scroll view and reports the index of a
 * tapped one through the callback. Tabs, separators, marker and stamp are all children of the
 * scrolled content and take their places from mTab, so they move together. The race against the
 * clock is matched to a tab by its title. Its opening and closing renew the stamp, while the jump
 * to its tab happens on entering.
 */
#include "hall/stages/SwitchButtonScrollview.h"

#include <algorithm>
#include <utility>

#include "core/SearchPaths.h"
#include "engine/base/Notifications.h"
#include "engine/input/Menu.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Action.h"
#include "engine/scene/Label.h"
#include "hall/stages/RacedLevel.h"
#include "ui/Layout.h"

namespace game {

namespace {

// The folders with the pictures of the tabs and their panel.
const std::vector<std::string> kDifficultyFolders{"UI/Lobby/room", "UI/map/task_lobby", "UI/Mall"};
constexpr const char* kDifficultyTab = "bg_difficult_nor.png";

}  // namespace

SwitchButtonScrollview::SwitchButtonScrollview(std::vector<std::string> titles, float widest, int stage,
                                               Callback<int> onIndexChange)
    : mTitles(std::move(titles)), mStage(stage), mOnIndexChange(std::move(onIndexChange)) {
    const ResPath images(kDifficultyFolders);
    const Size picture = make<Sprite>(kDifficultyTab)->size();
    mTab = {picture.width + 2, picture.height + 4};
    // The node is no wider than `widest`, while the content keeps its full length plus half a tab.
    // Eight tabs of 100 with a limit of 694 give a node of 694 and a content of 850.
    const float length = static_cast<float>(mTitles.size()) * mTab.width;
    setSize({std::min(length, widest), mTab.height});
    addPanel(*this, "bg_ellipse_16.png", {{}, size()});
    mStrip = &add(make<ScrollView>(size(), Direction::horizontal), {.order = 1});
    mStrip->content().setSize({length + mTab.width / 2, mTab.height});
    addTabs();
    // The marker starts on the first tab without a call of the callback, so the owner has to
    // choose that tab itself.
    mMarker = &mStrip->content().add(make<Sprite>("bg_difficult_sel.png"), {.at = middleOf(0)});
    updateLimiteStamp();
    for (const char* change : {SpeedActionController::kOpened, SpeedActionController::kClosed})
        observe<&SwitchButtonScrollview::updateLimiteStamp>(change);
}

void SwitchButtonScrollview::addTabs() {
    auto& tabs = mStrip->content().add(make<Menu>());
    for (int tab = 0; const std::string& title : mTitles) {
        tabs.addItem(captioned(kDifficultyTab, make<Label>(title)), {.at = middleOf(tab), .anchor = {0.5f, 0.5f}},
                     slot(this, [this, tab] { didClickMenuBtn(tab); }));
        if (tab > 0) {
            // The separator stands on the left edge of its tab, so the first tab has none.
            mStrip->content().add(make<Sprite>("mall_separator.png"),
                                  {.at = middleOf(tab) - Point{mTab.width / 2, 0}, .anchor = {0, 0.5f}});
        }
        ++tab;
    }
}

Point SwitchButtonScrollview::middleOf(int tab) const {
    return {(static_cast<float>(tab) + 0.5f) * mTab.width, mTab.height / 2};
}

void SwitchButtonScrollview::didClickMenuBtn(int tab) {
    constexpr int kSlide = 123;
    mOnIndexChange(tab);
    mMarker->run(moveTo(middleOf(tab), 0.2f), kSlide);
}

// ---- the race

void SwitchButtonScrollview::onEntered() {
    const auto tab = racedTab();
    // The flag is cleared just when this stage has the raced tab. Without one the test stops early
    // and leaves it set.
    if (!tab || !std::exchange(SpeedActionController::shared().jumpToStage, false)) return;
    didClickMenuBtn(*tab);
    // Aims to bring the tab's middle to the middle of the view: at a width of 694, a middle at 550
    // asks for 347 - 550 = -203, which inRange then gets.
    mStrip->setOffset(mStrip->inRange({size().width / 2 - middleOf(*tab).x, 0}));
}

std::optional<int> SwitchButtonScrollview::racedTab() const {
    const PVEConfig* level = openRacedLevel();
    if (!level || level->pveIndex != mStage) return std::nullopt;
    // Found by name and not by level, since one tab may stand for several levels.
    const auto found = std::ranges::find(mTitles, PVEConfigManage::shared().pveDiffcaultTextWithPveSID(level->sId));
    return found == mTitles.end() ? std::nullopt : std::optional(static_cast<int>(found - mTitles.begin()));
}

void SwitchButtonScrollview::updateLimiteStamp() {
    // Taking the old stamp off first lets this run any number of times, and clears it when the
    // race has closed.
    if (Node* old = mStamp.get()) old->remove();
    const auto tab = racedTab();
    if (!tab) return;
    const ResPath images(kDifficultyFolders);
    mStamp =
        &mStrip->content().add(make<Sprite>("time_limited.png"),
                               {.at = {static_cast<float>(*tab) * mTab.width + 1, 2}, .anchor = {0, 0}, .order = 1});
}

}  // namespace game
