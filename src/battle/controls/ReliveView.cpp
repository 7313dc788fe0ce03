/*
 * Builds the popup with the price and two buttons, and turns the player's choice into a request.
 * Paying goes through the shared mRevival, while cancelling, closing and an expired countdown all
 * meet in sendNotRelive().
 */
#include "battle/controls/ReliveView.h"

#include <utility>

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"

namespace game {

ReliveView::ReliveView(const Relive& offer, Ref<PendingRequest> revival)
    : FramedPopup({.size = {550, 355}, .title = "txt_relive_fail.png", .picture = "alarmview_bg_2.png"}),
      mOffer(offer),
      mRevival(std::move(revival)) {
    const ResPath images("UI/Common");
    title()->setPosition({275, 352});
    const Size box{530, 195};
    content()
        .add(make<NineSlice>("bg_ellipse_5.png", box), {.at = {275, 93}, .anchor = {0.5f, 0}})
        .add(make<Label>(text("TXT_PVE_YUANDIFUHUO"), TextStyle{.size = 20, .box = {box.width - 20, 0}}),
             {.at = {box.width / 2, box.height / 2}});

    addButton(offer.priceKind == 1 ? "btn_relive_ok_1.png" : "btn_relive_ok_2.png", {.at = {255, 5}, .anchor = {1, 0}},
              slot<&ReliveView::sendRelive>(this))
        .add(make<Label>(std::to_string(offer.price), TextStyle{.size = 20}), {.at = {158, 40}, .anchor = {0, 0.5f}});
    addButton("btn_relive_cancel.png", {.at = {295, 5}, .anchor = {0, 0}}, slot<&ReliveView::sendNotRelive>(this));

    // Without a countdown mCountdown stays null, so showSeconds() must not be called; tick() isn't
    // scheduled either.
    if (!offer.hasCountdown) return;
    mCountdown = &content().add(make<Label>("", TextStyle{.size = 20, .color = {251, 243, 158}}),
                                {.at = {275, 100}, .anchor = {0.5f, 0}});
    showSeconds();
    schedule<&ReliveView::tick>(1);
}

void ReliveView::showSeconds() {
    mCountdown->setText(fill(text("TXT_MENU_INVITE_TIPS"), {{"/s", mOffer.seconds}}));
}

void ReliveView::tick() {
    // Zero is shown for a full second before the offer is declined: an offer of 5 seconds ends on
    // the sixth tick.
    if (mOffer.seconds <= 0) return sendNotRelive();
    --mOffer.seconds;
    showSeconds();
}

void ReliveView::sendRelive() {
    // The popup closes only if the request was accepted for sending; otherwise the offer stays in
    // sight.
    if (mRevival->send(SendablePack(3006, 3733))) dismiss();
}

void ReliveView::sendNotRelive() {
    // An offer without a countdown is dropped silently, since the server waits for no refusal.
    if (mOffer.hasCountdown) SendablePack(3006, 3732).send();
    dismiss();
}

}  // namespace game
