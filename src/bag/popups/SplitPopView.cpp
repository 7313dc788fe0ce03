/*
 * Asks for a quantity in an edit box and splits that many pieces off a stack. The box's rule
 * limits what can be typed, complaint() checks the number against the stack when OK is pressed,
 * and send() reads the same text again for the request.
 */
#include "bag/popups/SplitPopView.h"

#include "bag/PackManage.h"
#include "core/Colors.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "engine/input/EditBox.h"
#include "engine/scene/FontLabel.h"
#include "ui/text/TextRules.h"

namespace game {

SplitPopView::SplitPopView(PackageProp& stack)
    : PackPopViewBase(stack, {.size = {502, 262}, .title = "TXT_PACKAGE_SPLIT", .folders = {"UI/Pack"}}) {
    const ResPath pictures = images();
    Node& panel = addPanel(122);
    panel.add(make<FontLabel>(text("TXT_MALL_QUANTITY"), "ui_bmfont_30_nor.fnt"),
              {.at = {170, 78}, .anchor = {1, 0.5f}});
    mQuantity =
        &panel.add(make<EditBox>("bg_ellipse_5.png", Size{254, 70}, TextStyle{.size = 22, .color = kPopupTextColor}),
                   {.at = {180, 78}, .anchor = {0, 0.5f}});
    // The text is cut after all other letters have been dropped, so that these don't count.
    mQuantity->setRule([](std::string_view typed) { return onlyDigits(typed).substr(0, 3); });
    panel.add(make<FontLabel>(text("TXT_PACKAGE_POINT_SPLIT"), "ui_bmfont_24_nor.fnt"), {.at = {239, 22}});
    addOkButton();
}

std::string SplitPopView::complaint() const {
    const int quantity = toInt(mQuantity->text());
    if (quantity < 1) return fill(text("TXT_PACKAGE_WARN_SPLIT"), {{"/s", 1}});
    // At least one piece has to stay behind: from a stack of 5, 4 can be split off, while 5 brings
    // the hint.
    return quantity < item().count ? "" : text("TXT_PACKAGE_WARN_SPLIT_NOT_ENOUGH");
}

void SplitPopView::send(PackType pack, int position) const {
    PackManage::shared().sendSplit(pack, position, toInt(mQuantity->text()));
}

}  // namespace game
