/*
 * Lays out popups about one held item and turns a press of the OK button into at most one request.
 * The press goes through complaint(), which can keep the popup open, then through a check against
 * the bag, then to the subclass's send(). Unless there is a complaint, the popup closes whether or
 * not anything was sent.
 */
#include "bag/popups/PackPopViewBase.h"

#include "bag/PackManage.h"
#include "engine/scene/NineSlice.h"
#include "ui/buttons/TextRow.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

void PackPopViewBase::show() {
    if (!PackManage::shared().isPending(*mHeld)) FramedPopup::show();
}

Node& PackPopViewBase::addPanel(float height) {
    const ResPath pictures = images();
    return content().add(make<NineSlice>("bg_ellipse_3.png", Size{content().size().width - 24, height}),
                         {.at = {12, 72}, .anchor = {0, 0}});
}

MenuItem& PackPopViewBase::addOkButton(std::string_view caption) {
    const ResPath pictures = images();
    return addOkButton(textButton("com_btn_normal_nor.png", caption), {content().size().width / 2, 36});
}

MenuItem& PackPopViewBase::addOkButton(const Looks& looks, Point centre) {
    return addButton(looks, {.at = centre}, slot<&PackPopViewBase::confirm>(this));
}

void PackPopViewBase::confirm() {
    if (const auto hint = complaint(); !hint.empty()) return PopHintBaseView::showMessage(hint);
    const auto& bag = PackManage::shared();
    // mHeld was taken when the popup was built, so the bag is asked again.
    if (usesOnePiece() ? bag.hasStill(*mHeld, 1) : bag.isStillThere(*mHeld)) send(mHeld->pack, mHeld->position);
    dismiss();
}

}  // namespace game
