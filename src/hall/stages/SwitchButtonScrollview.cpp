#include "hall/stages/SwitchButtonScrollview.h"

#include <algorithm>
#include <utility>

#include "core/SearchPaths.h"
#include "engine/input/Menu.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Action.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"

namespace game {

namespace {

constexpr const char* kDifficultyTab = "bg_difficult_nor.png";

}  // namespace

SwitchButtonScrollview::SwitchButtonScrollview(std::vector<std::string> titles, float widest, int stage,
                                               Callback<int> onIndexChange)
    : mTitles(std::move(titles)), mStage(stage), mOnIndexChange(std::move(onIndexChange)) {
    const ResPath images("UI/Common", "UI/map/task_lobby", "UI/Mall");
    const Size picture = make<Sprite>(kDifficultyTab)->size();
    mTab = {picture.width + 2, picture.height + 4};
    const float length = static_cast<float>(mTitles.size()) * mTab.width;
    setSize({std::min(length, widest), mTab.height});
    add(make<NineSlice>("bg_ellipse_16.png", size()), {.anchor = {0, 0}});
    mStrip = &add(make<ScrollView>(size(), Direction::horizontal), {.order = 1});
    mStrip->content().setSize({length + mTab.width / 2, mTab.height});
    addTabs();
    mMarker = &mStrip->content().add(make<Sprite>("bg_difficult_sel.png"), {.at = middleOf(0)});
}

void SwitchButtonScrollview::addTabs() {
    auto& tabs = mStrip->content().add(make<Menu>());
    for (int tab = 0; const std::string& title : mTitles) {
        tabs.addItem(captioned(kDifficultyTab, make<Label>(title)), {.at = middleOf(tab), .anchor = {0.5f, 0.5f}},
                     slot(this, [this, tab] { didClickMenuBtn(tab); }));
        if (tab > 0) {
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

}  // namespace game
