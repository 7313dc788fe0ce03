/*
 * Draws the background, a bar with its percentage, and two lines for size and speed. The
 * constructor leaves the bar hidden and the texts empty. showProgress() and showSpeed() then fill
 * them independently, so the speed line stays empty until a first speed has been measured.
 */
#include "session/updates/ResourceUpdateView.h"

#include <fmt/core.h>

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/platform/ZeqPlatform.h"
#include "engine/scene/Sprite.h"
#include "ui/text/CCLabelShadowEx.h"

namespace game {

namespace {

// One step is a tenth of a percent, as fine as the percentage beside the bar.
constexpr int kBarSteps = 1000;
constexpr Point kBarPlace{640, 160};

// 512,000 bytes give "500.00K" and 1,572,864 give "1.50M". M is the largest unit, so 2,048 M stays
// in M.
std::string formatBytes(double bytes) {
    const double kilobytes = bytes / 1024;
    return kilobytes < 1024 ? fmt::format("{:.2f}K", kilobytes) : fmt::format("{:.2f}M", kilobytes / 1024);
}

}  // namespace

ResourceUpdateView::ResourceUpdateView() {
    add(make<Sprite>("Game_Logo.jpg"), {.at = Point{size().width / 2, size().height / 2}});
    const ResPath images("UI/Common");
    mBar = &add(make<ProgressView>("res_download_bar_bg.png", "res_download_bar.png"),
                {.at = kBarPlace, .anchor = Point{0.5f, 0.5f}});
    mBar->setMaxValue(kBarSteps);
    mBar->setVisible(false);
    mPercentage = &add(make<Label>("", TextStyle{.size = 26}), {.at = kBarPlace});
    mSize = &addFigure(100);
    mSpeed = &addFigure(60);
}

// Anchored at the left middle, so a text that gets longer grows to the right and its start stays
// in place.
Label& ResourceUpdateView::addFigure(float height) {
    auto label = make<CCLabelShadowEx>("", TextStyle{.size = 26, .color = {243, 208, 145}});
    label->setShadowColor(kBlack);
    return add(label, {.at = Point{555, height}, .anchor = Point{0, 0.5f}});
}

void ResourceUpdateView::showProgress(const ResourceUpdateManager::Progress& progress) {
    const auto present = static_cast<double>(progress.present), total = static_cast<double>(progress.total);
    // With 300 of 1,200 bytes the share is 0.25, which gives step 250 and "25.0%". A total of 0
    // counts as complete, which also avoids a division by zero.
    const double share = progress.total > 0 ? present / total : 1;
    mBar->setVisible(true);
    mBar->setCurValue(static_cast<int>(kBarSteps * share));
    mPercentage->setText(fmt::format("{} ({:.1f}%)", text("TXT_LOGIN_ANZHUO_TISHI2"), 100 * share));
    mSize->setText(
        fmt::format("{}: {} / {}", text("TXT_LOGIN_ANZHUO_TISHI4"), formatBytes(present), formatBytes(total)));
}

void ResourceUpdateView::showSpeed(double bytesPerSecond) {
    mSpeed->setText(fmt::format("{}: {} / s", text("TXT_LOGIN_ANZHUO_TISHI3"), formatBytes(bytesPerSecond)));
}

void ResourceUpdateView::openServiceCentre() {
    ZeqPlatform::visitWeb(ZeqPlatform::kServiceCentre);
}

}  // namespace game
