/*
 * Offers two picture buttons, one for the announcement board and one for the running events, and
 * closes itself when a choice leads on. FlexibleManage's list decides whether the events button
 * carries an animated marker and whether a tap opens the events window or just shows a message.
 */
#include "activities/news/FlexibleChooseView.h"

#include "activities/news/AnnounceView.h"
#include "activities/news/FlexibleView.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/Label.h"
#include "ui/animation/AnimationView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

FlexibleChooseView::FlexibleChooseView()
    : FramedPopup({.size = {520, 320},
                   .picture = "FlexibleChooseBg.png",
                   .closeButton = {},
                   .folders = {"UI/Announce", "UI/Common", "UI/Vip", "UI/NewPlayerLead"}}) {
    const ResPath pictures = images();
    addButton("btn_chat_close_nor.png", {.at = {515, 315}, .anchor = {1, 1}}, slot<&FlexibleChooseView::dismiss>(this));
    addChoice(150, "btn_announcement.png", "TXT_CHAT_1_NOTICE", slot<&FlexibleChooseView::openBoard>(this));
    auto& events =
        addChoice(370, "btn_activity.png", "TXT_CHAT_2_NOTICE", slot<&FlexibleChooseView::openActivities>(this));
    // With no events the popup is complete here; the button stays, but without the marker.
    if (!FlexibleManage::shared().FlexibleListIsNotNil()) return;
    const auto marker = make<AnimationView>(loadSheet("UI/Announce", "ui_active_indicator"), 0, Play::looping);
    marker->setSize({54, 54});
    // The marker is a child of the button, so its place counts from the button's corner: the full
    // width and height are the top right.
    events.add(marker, {.at = {events.size().width, events.size().height}, .anchor = {0.8f, 0.8f}, .order = 1});
}

MenuItem& FlexibleChooseView::addChoice(float x, const char* picture, const char* caption, Callback<MenuItem&> onTap) {
    content().add(make<Label>(text(caption)), {.at = {x, 56}});
    return addButton(picture, {.at = {x, 160}}, std::move(onTap));
}

void FlexibleChooseView::openBoard() {
    dismiss();
    make<AnnounceView>()->show();
}

void FlexibleChooseView::openActivities() {
    // Asked again at the tap, since the list may have changed after the popup was built. Without
    // events the popup stays open.
    if (!FlexibleManage::shared().FlexibleListIsNotNil())
        return PopHintBaseView::showMessage(text("TXT_TREA_1_NEWACTIVITY"));
    dismiss();
    make<FlexibleView>()->show();
}

}  // namespace game
