/*
 * Builds two bars of icons from the configuration rows that are open, then shows, hides and
 * animates single icons by name. Both bars are filled by addBar, but each has its own layout, run
 * at the end of the constructor and again when an icon's visibility changes. The vectors in Bar
 * fix the order in which lineUp places the icons. Pictures are named without their folder, so code
 * that loads them first puts a ResPath in scope.
 */
#include "hall/town/GameHallBtnManager.h"

#include <fmt/core.h>

#include <algorithm>

#include "core/SearchPaths.h"
#include "engine/input/Menu.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Stage.h"

namespace game {

namespace {

constexpr const char* kIconFolder = "UI/Vip";
constexpr int kIconBarTouches = -191, kIconTouches = -190;
constexpr Size kLeftBar{96, 510};
constexpr float kLeftIconStep = 80, kTopIconStep = 83;
constexpr int kLeftIconsInView = 6;
constexpr int kMostIconFrames = 99;  // their numbers have two digits

std::string iconPicture(const std::string& prefix, int number) {
    return fmt::format("{}{:02}.png", prefix, number);
}

Ref<CCMenuItemSpriteEx> makeHallIcon(const ButtonConfig& row) {
    const ResPath images(kIconFolder);
    const auto icon = make<CCMenuItemSpriteEx>(iconPicture(row.imageName, 1));
    icon->btnName = row.name;
    icon->setVisible(row.startsVisible);
    if (row.isAnimated) {
        std::vector<std::string> frames;
        // A row that asks for 120 frames gets 99, and one that asks for 3 gets the numbers 01, 02
        // and 03.
        for (int i = 1; i <= std::min(row.animateMaxIndex, kMostIconFrames); ++i) {
            frames.push_back(iconPicture(row.animateImageName, i));
        }
        icon->setAnimateArr(std::move(frames));
    }
    return icon;
}

// The lowest order first; equal ones as in the table.
std::vector<const ButtonConfig*> openRowsOf(IconBar bar) {
    auto rows = ButtonConfigManager::shared().allValidButtons();
    std::erase_if(rows, [bar](const ButtonConfig* row) { return row->bar != bar; });
    std::ranges::stable_sort(rows, {}, &ButtonConfig::order);
    return rows;
}

}  // namespace

GameHallBtnManager::GameHallBtnManager(const Callback<std::string>& onTap) {
    addBar(mLeft, openRowsOf(IconBar::left), onTap);
    addBar(mTop, openRowsOf(IconBar::topRight), onTap);
    // lineUp goes from left to right, so this puts the icon with the lowest order at the right
    // end. It has to come before layOutTopBar.
    std::ranges::reverse(mTop.icons);
    mTop.view->setScrollable(false);
    layOutLeftBar();
    layOutTopBar();
}

void GameHallBtnManager::addBar(Bar& bar, const std::vector<const ButtonConfig*>& rows,
                                const Callback<std::string>& onTap) {
    // Both bars start with the left one's size and place; layOutTopBar then gives the top one its
    // own.
    bar.view = &add(make<ScrollView>(kLeftBar), {.at = {10, 96}, .anchor = {0, 0}});
    bar.view->takeTouches(kIconBarTouches);
    bar.menu = &bar.view->content().add(make<Menu>(kIconTouches));
    for (const ButtonConfig* row : rows) {
        auto& icon = bar.menu->add(makeHallIcon(*row), {.anchor = {0, 0}});
        // The callback is copied, since the reference need not outlive the constructor.
        icon.onTap(slot(this, [onTap, name = row->name] { onTap(name); }));
        bar.icons.push_back(&icon);
    }
}

int GameHallBtnManager::Bar::lineUp(Point step) const {
    int count = 0;
    for (auto* icon : icons) {
        // A hidden icon takes up no place. With a step of 80 and the middle one of three hidden,
        // the others stand at 0 and 80, and the result is 2.
        if (icon->isVisible()) icon->setPosition(step * static_cast<float>(count++));
    }
    return count;
}

void GameHallBtnManager::layOutLeftBar() {
    const int count = mLeft.lineUp({0, kLeftIconStep});
    ScrollView& view = *mLeft.view;
    view.content().setSize({kLeftBar.width, kLeftIconStep * static_cast<float>(count)});
    // Six icons need 480 of the 510 units and stay put; seven need 560 and scroll.
    view.setScrollable(count > kLeftIconsInView);
    view.setOffset(view.start());
}

void GameHallBtnManager::layOutTopBar() {
    const Size bar{kTopIconStep * static_cast<float>(mTop.lineUp({kTopIconStep, 0})), kTopIconStep};
    ScrollView& view = *mTop.view;
    view.content().setSize(bar);
    view.setSize(bar);
    // Five visible icons make a bar 415 wide, which on a stage 1280 wide starts at 855 and ends 10
    // short of the edge.
    view.setPosition({Stage::size().width - bar.width - 10, Stage::size().height - bar.height - 10});
}

CCMenuItemSpriteEx* GameHallBtnManager::buttonWithButtonName(std::string_view name) const {
    for (const Bar* bar : {&mLeft, &mTop}) {
        const auto found = std::ranges::find(bar->icons, name, &CCMenuItemSpriteEx::btnName);
        if (found != bar->icons.end()) return *found;
    }
    return nullptr;
}

bool GameHallBtnManager::isButtonShow(std::string_view name) const {
    const auto* icon = buttonWithButtonName(name);
    return icon && icon->isVisible();
}

void GameHallBtnManager::showOrHiddenBtnWithName(std::string_view name, bool show) {
    auto* icon = buttonWithButtonName(name);
    // Stopping here when nothing changes also spares the left bar a layout, which would set its
    // scrolling back to the start.
    if (!icon || icon->isVisible() == show) return;
    icon->setVisible(show);
    icon->parent() == mLeft.menu ? layOutLeftBar() : layOutTopBar();
}

void GameHallBtnManager::changeBtnAnimateStateWithName(std::string_view name, bool on) {
    auto* icon = buttonWithButtonName(name);
    if (!icon) return;
    const ResPath images(kIconFolder);
    on ? icon->startAnimate() : icon->stopAnimate();
}

}  // namespace game
