/*
 * Shows a scrolling row of three channel buttons and sends the tapped one to the server. The
 * answer can arrive in two ways: listen finds it at the head of the scene's queue, or a
 * SceneController among the siblings hands it over. Both end in readAnswer, which closes the
 * popup.
 */
#include "activities/news/TrChannelGiftView.h"

#include <fmt/format.h>

#include "core/SearchPaths.h"
#include "core/network/NetWork.h"
#include "core/scenes/SceneController.h"
#include "engine/input/ScrollView.h"
#include "ui/buttons/CCButtonEx.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr int kChannelGiftAnswer = 13102;

}  // namespace

TrChannelGiftView::TrChannelGiftView()
    : FramedPopup({.picture = "channelgift_bg.png", .closeButton = {}}),
      mChoice(make<PendingRequest>(kChannelGiftAnswer)) {
    constexpr int kChannels = 3;
    constexpr float kStep = 236;
    const ResPath images("UI/Common");
    auto& row = content().add(make<ScrollView>(Size{666, 150}, Direction::horizontal),
                              {.at = {content().size().width / 2 - 356, 30}});
    // The width is 236 * 3 - 24 = 684, a little more than the view's 666, so the row can be
    // scrolled by 18.
    row.content().setSize({kStep * kChannels - 24, 150});
    for (int channel = 1; channel <= kChannels; ++channel) {
        // Channels count from 1 in the picture names and in the packet, but positions count from
        // 0: the buttons stand at x = 55, 291 and 527.
        row.content().add(make<CCButtonEx>(fmt::format("channelgift_cbtn_{}.png", channel), -1,
                                           slot(this, [this, channel] { choose(channel); })),
                          {.at = {55 + kStep * static_cast<float>(channel - 1), 20}, .anchor = {0, 0}});
    }
    schedule<&TrChannelGiftView::listen>();
}

// The scene's controller polls the same queue. It may take the answer first, so it has to hand it over.
void TrChannelGiftView::show() {
    FramedPopup::show();
    // The controller is sought among the siblings, so without a parent there is none to ask.
    if (!parent()) return;
    for (const auto& node : parent()->children()) {
        if (auto* controller = dynamic_cast<SceneController*>(&*node))
            controller->handOver(kChannelGiftAnswer, slot<&TrChannelGiftView::readAnswer>(this));
    }
}

void TrChannelGiftView::choose(int channel) {
    mChoice->send(SendablePack(2510, 13101).writeByte(channel));
    LoadingPopView::showWhile(mChoice);
}

// The queue belongs to the scene, so all other packets stay in it.
void TrChannelGiftView::listen() {
    auto in = NetWork::shared().getUnitForBuf(kSceneQueue);
    // Only the head of the queue is looked at. If the answer stands behind another packet, it is
    // found once that one has been taken by its own reader.
    if (!in || in->command != kChannelGiftAnswer) return;
    NetWork::shared().deleteUnitForBuf(kSceneQueue);
    readAnswer(*in);
}

void TrChannelGiftView::readAnswer(PackageUnit& in) {
    // The byte has to be read before isCut can tell whether it was there. A zero or a cut packet
    // gives the message; success closes the popup without a word.
    if (in.readByte() == 0 || in.isCut()) PopHintBaseView::showMessage("Sorry, error occurred.");
    dismiss();
}

}  // namespace game
