/*
 * Plays a story page by page: setIntroPage() builds a picture with its texts, the end of each text
 * comes back to onTextRevealed(), and after the last one a timer turns the page. A touch takes the
 * same path sooner. mTexts holds bare pointers to children of mPage, so the two are emptied
 * together.
 */
#include "battle/scenes/GamePrelude.h"

#include <fmt/core.h>

#include <algorithm>

#include "battle/scenes/ClipsSprite.h"
#include "core/SearchPaths.h"
#include "core/network/NetWork.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/input/Menu.h"
#include "engine/system/Sound.h"

namespace game {

namespace {

struct StoryText {
    int page;
    Point at;
    bool isWholeAtOnce = false;
};

constexpr int kStoryPages = 5;
// The texts of a page reveal in the order of this table, and their place within the page names the
// file: the second entry of page 0 is txt_instroduce_0_1.png.
constexpr StoryText kStoryTexts[] = {{0, {1000, 130}},      {0, {220, 180}},      {1, {550, 54}},
                                     {1, {230, 320}},       {2, {550, 300}},      {3, {130, 640}, true},
                                     {4, {300, 430}, true}, {4, {225, 560}, true}};

}  // namespace

GamePrelude::GamePrelude() : mPage(&add(make<Node>())) {
    takeTouches(1, false);
    const ResPath images("UI/NewPlayerLead");
    auto& skip =
        add(make<Menu>()).addItem("tip_skip_story.png", {.anchor = {0, 0}}, slot<&GamePrelude::switchScene>(this));
    skip.setPosition({(size().width - skip.size().width) / 2, 40});
    setIntroPage();
}

void GamePrelude::onEnter() {
    Sound::shared().playMusic("bg_roadMap.mp3");
}

void GamePrelude::onLeave() {
    Sound::shared().stopMusic();
}

void GamePrelude::setIntroPage() {
    const ResPath images("UI/NewPlayerLead");
    mTexts.clear();
    mPage->removeChildren();
    mPage->add(make<Sprite>(fmt::format("GameInstroduce_{}.jpg", mPageNumber)), {.anchor = {0, 0}});
    for (const auto& [page, at, isWholeAtOnce] : kStoryTexts) {
        if (page != mPageNumber) continue;
        const std::string file = fmt::format("txt_instroduce_{}_{}.png", page, mTexts.size());
        auto& picture = mPage->add(make<ClipsSprite>(file, slot<&GamePrelude::onTextRevealed>(this)), {.at = at});
        // mTexts is still empty for the page's first text only; the others stay hidden until
        // onTextRevealed() shows them.
        picture.setVisible(mTexts.empty());
        if (isWholeAtOnce) picture.stopClips();
        mTexts.push_back(&picture);
    }
}

ClipsSprite* GamePrelude::revealingText() const {
    const auto found = std::ranges::find_if(mTexts, &ClipsSprite::isRevealing);
    return found == mTexts.end() ? nullptr : *found;
}

void GamePrelude::onTextRevealed() {
    if (ClipsSprite* next = revealingText()) return next->setVisible(true);
    scheduleOnce<&GamePrelude::startNextPage>(3);
}

void GamePrelude::touchEnded(const Touch&) {
    if (ClipsSprite* revealing = revealingText()) return revealing->stopClips();
    startNextPage();
}

void GamePrelude::startNextPage() {
    // A touch can come within the three seconds of the timer, which would otherwise turn the next
    // page too early.
    unschedule<&GamePrelude::startNextPage>();
    ++mPageNumber < kStoryPages ? setIntroPage() : switchScene();
}

void GamePrelude::switchScene() {
    // With the texts gone, another tap would run through startNextPage() and switch a second time.
    ignoreTouches();
    unscheduleAll();
    mTexts.clear();
    mPage->removeChildren();
    TextureCache::shared().dropUnused();
    NetWork::shared().startHeart();
    SceneSwitchSetManage::shared().switchScene(kFirstFightScene);
}

}  // namespace game
