/*
 * Shows a price and a countdown, and tells the server what has been decided. The constructor gives
 * the two buttons to the owner alone but starts the one-second tick for everybody, so the
 * countdown can end in decline() without a button. Declining sends a message and closes the popup,
 * while paying leaves it open.
 */
#include "battle/reward/PayPveView.h"

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/scene/FontLabel.h"
#include "engine/scene/NineSlice.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/text/ColoredText.h"
#include "ui/text/Sentence.h"
#include "ui/text/SpriteText.h"

namespace game {

PayPveView::PayPveView(bool isOwner, int price, std::string_view ownerName)
    : FramedPopup({.size = {500, 390}, .closeButton = {}}) {
    const ResPath images("UI/Common", "UI/FightReward");
    content().add(make<NineSlice>("bg_ellipse_5.png"), {.at = {20, 80}, .anchor = {0, 0}}).setSize({460, 200});
    content().add(make<FontLabel>(text("TXT_LOGIN_PROMPT"), "ui_bmfont_24_nor.fnt"),
                  {.at = {250, 376}, .anchor = {0.5f, 1}});
    content().add(make<Sentence>(fill(text("TXT_PVE_PROMPT_CHOOSE_RE_FIGHT"), {{"/s", ownerName}}),
                                 TextStyle{.size = 24, .color = colorOfCode(1, kWhite)}),
                  {.at = {250, 286}, .anchor = {0.5f, 0}});
    mCountdown = &content().add(make<SpriteText>("fontTimeNum", std::to_string(mSecondsLeft)),
                                {.at = {250, 198}, .anchor = {0.5f, 0}});
    content().add(make<Sentence>(fill(text("TXT_PVE_RE_FIGHTING_COST"), {{"/s", price}})),
                  {.at = {250, 132}, .anchor = {0.5f, 0}});
    if (isOwner) {
        addButton("btn_pve_pay_nor.png", {.at = {300, 12}, .anchor = {0, 0}}, slot<&PayPveView::pay>(this));
        addButton("btn_pve_discard_nor.png", {.at = {80, 12}, .anchor = {0, 0}}, slot<&PayPveView::decline>(this));
    }
    schedule<&PayPveView::tick>(1);
}

void PayPveView::tick() {
    // The countdown stands still while the payment is pending, so it can't decline what the owner
    // is just paying for. If the popup outlives the request, counting goes on from the same
    // number.
    if (mPayment->isPending()) return;
    // Zero stays visible for one second: the fifteenth tick shows 0, and the sixteenth declines.
    if (mSecondsLeft == 0) return decline();
    mCountdown->setText(std::to_string(--mSecondsLeft));
}

void PayPveView::pay() {
    mPayment->send(SendablePack(3006, 117));
    LoadingPopView::showWhile(mPayment);
}

void PayPveView::decline() {
    SendablePack(3006, 183).send();
    dismiss();
}

}  // namespace game
