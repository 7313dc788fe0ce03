/*
 * Orders a product by e-mail address, in one or two steps. A bill is ordered as soon as the
 * address is confirmed; for the other kinds a second popup lets the player choose a method first,
 * and the tap there sends the order. The product and the kind travel in the buttons' callbacks,
 * while the address is read from the box on confirmation, so the player's edits count.
 */
#include "bag/buying/editions/ChargeMailView.h"

#include <fmt/core.h>

#include "bag/buying/ChargeManager.h"
#include "core/SearchPaths.h"
#include "core/network/SendablePack.h"

namespace game {

namespace {

struct PaymentMethods {
    // The number comes from the place in `names`, starting at 1, so "netSilver_1.png" has to show
    // the first bank. Reordering the names means renumbering the pictures.
    const char* picture;  // the name of a method's picture, before its number
    std::vector<const char*> names;
};

// Any kind besides cards and banks gets the voucher. A bill doesn't come here, since confirm()
// orders it directly.
PaymentMethods paymentMethodsOf(ChargeMailKind kind) {
    if (kind == ChargeMailKind::cards) {
        return {"dcCard",
                {"visa_br", "mastercard_br", "americanexpress_br", "dinersclub_br", "hipercard_br", "elo_br"}};
    }
    if (kind == ChargeMailKind::banks) {
        return {"netSilver_", {"bancodobrasil_br", "bradesco_br", "caixa_br", "hsbc_br", "itau_br", "santander_br"}};
    }
    return {"adPayment_", {"paysafecard"}};
}

void orderByMail(int request, int product, std::string_view address) {
    ChargeManager::shared().showWaitingView();
    SendablePack(2520, request).writeShort(product).writeString(address).send();
}

}  // namespace

ChargeMailView::ChargeMailView(std::string_view address, int product, ChargeMailKind kind)
    : FramedPopup({.picture = "diban.png", .closeButton = {}, .folders = {"UI/Vip"}}) {
    const ResPath images("UI/Vip");
    const auto [width, height] = content().size();
    mAddress = &content().add(make<EditBox>("bg_ellipse_4.png", Size{400, 52}), {.at = {width / 2, height / 2}});
    mAddress->setText(address);
    addButton("queding.png", {.at = {width / 2 - 110, 50}},
              slot(this, [this, product, kind] { confirm(product, kind); }));
    addButton("btn_popview_cancel_nor.png", {.at = {width / 2 + 110, 50}}, slot<&ChargeMailView::dismiss>(this));
}

void ChargeMailView::confirm(int product, ChargeMailKind kind) {
    // The address box is still read after this, so the view has to live until the handler ends.
    dismiss();
    if (kind == ChargeMailKind::bill) return orderByMail(3910, product, mAddress->text());
    make<ChargeChooseView>(mAddress->text(), product, kind)->show();
}

ChargeChooseView::ChargeChooseView(std::string_view address, int product, ChargeMailKind kind)
    : FramedPopup({.picture = "dcchoosebg.png", .closeButton = "ic_back_big_nor.png", .folders = {"UI/Vip"}}) {
    const ResPath images("UI/Vip");
    const auto [picture, names] = paymentMethodsOf(kind);
    for (int index = 0; const char* name : names) {
        // Three buttons to a row, from the top down. Index 4 is in column 1 of row 1, at x = 140 +
        // 210 = 350 and y = 230 - 130 = 100, and has picture number 5.
        const Point at{static_cast<float>(140 + 210 * (index % 3)), static_cast<float>(230 - 130 * (index / 3))};
        // The address is copied, because the view passed in may be gone when the player taps. The
        // name is a literal, so its pointer outlasts the local list.
        addButton(fmt::format("{}{}.png", picture, ++index), {.at = at},
                  slot(this, [this, name, product, address = std::string(address)] {
                      dismiss();
                      // The order's packet holds only the product and the address, so the strategy
                      // has to pass on the chosen method, and does so first.
                      ChargeManager::shared().strategy().sendDCChargeMode(name);
                      orderByMail(3913, product, address);
                  }));
    }
}

}  // namespace game
