/*
 * Provides the two dialogs of a share: the choice of a platform and the editing of the text. A
 * button only stores the answer in a member and dismisses the view; the onWillDismiss handler then
 * posts what is stored. So closing the view in another way still gives an answer, namely the
 * initial "none" or "not confirmed".
 */
#include "social/sharing/ShareViews.h"

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/base/Notifications.h"
#include "engine/input/TextField.h"
#include "ui/Layout.h"

namespace game {

namespace {

constexpr Size kSharePanel{600, 400};

void addShareTitle(Node& panel, std::string_view key) {
    panel.add(make<Label>(text(key), TextStyle{.size = 30}), {.at = {300, 375}});
}

}  // namespace

SocialListView::SocialListView(std::span<const SocialPlatformItem> platforms) : FramedPopup({.size = kSharePanel}) {
    const ResPath images("UI/Common");
    addPanel(content(), "bg_ellipse_1.png", {10, 10, 580, 320});
    addShareTitle(content(), "TXT_SHARE_SHARE_YOUJIANG");
    for (int index = 0; const SocialPlatformItem& platform : platforms) {
        // Four icons to a row, rows going down: index 5 is at (228, 130).
        const Point at{static_cast<float>(index % 4 * 130 + 98), static_cast<float>(240 - index / 4 * 110)};
        // The id is copied into the callback, which runs long after the loop.
        addButton(platform.icon, {.at = at}, slot(this, [this, id = platform.id] {
                      mChosen = id;
                      dismiss();
                  }));
        ++index;
    }
    onWillDismiss = slot(this, [this] { post(kAnswered, box(mChosen)); });
}

SocialContentView::SocialContentView(std::string_view suggestion, const Look& confirmation)
    : FramedPopup({.size = kSharePanel}) {
    const ResPath images("UI/Common");
    addPanel(content(), "bg_ellipse_3.png", {10, 70, 580, 260});
    addPanel(content(), "bg_ellipse_5.png", {20, 80, 560, 210});
    addShareTitle(content(), "TXT_SHARE_SHARE_TITLE_UPGRADE");
    content().add(make<Label>(text("TXT_SHARE_REWARD_POLICY"), TextStyle{.align = Align::left}),
                  {.at = {20, 310}, .anchor = {0, 0.5f}});
    addButton(confirmation, {.at = {300, 35}}, slot(this, [this] {
                  mIsConfirmed = true;
                  dismiss();
              }));
    mField = &content().add(make<TextField>(Size{520, 200}, TextStyle{.size = 22, .align = Align::left}),
                            {.at = {40, 85}, .anchor = {0, 0}});
    mField->setText(suggestion);
    // The text is read at closing time, so it includes the player's edits. It is sent along even
    // without a confirmation, so receivers must check isConfirmed.
    onWillDismiss = slot(this, [this] { post(kAnswered, box(SCVData{mIsConfirmed, mField->text()})); });
}

bool SocialContentView::touchBegan(const Touch& touch) {
    mField->covers(touch.now) ? mField->openKeyboard() : mField->closeKeyboard();
    // The view takes the touch in either case, also when it only closes the keyboard.
    return true;
}

}  // namespace game
