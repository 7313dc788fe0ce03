/*
 * Shows one centred text that names where the drill works, and an OK button below it. On OK the
 * base class checks that a piece is still held and then calls send(), which uses the drill.
 */
#include "bag/popups/PunchingDescriptionView.h"

#include "bag/PackManage.h"
#include "core/Colors.h"
#include "core/Texts.h"
#include "engine/scene/Label.h"

namespace game {

PunchingDescriptionView::PunchingDescriptionView(PackageProp& drill, std::string_view placeName)
    : PackPopViewBase(drill, {.picture = "bg_punching_description.png",
                              .closeButton = "btn_back_small_nor.png",
                              .folders = {"UI/Smithy"}}) {
    const Point centre = Rect({}, content().size()).centre();
    const TextStyle style{.size = 16, .color = kPopupTextColor, .box = {287, 120}, .vertical = AlignVertical::centre};
    // The key is turned into its text first; the result replaces "/s" in the tip.
    content().add(make<Label>(fill(text("TXT_VIP_PUNCH_TIPS"), {{"/s", text(placeName)}}), style), {.at = centre});
    addOkButton("btn_popview_ok_nor.png", {centre.x, 34}).setScale(0.7f);
}

void PunchingDescriptionView::send(PackType pack, int position) const {
    PackManage::shared().use(pack, position);
}

}  // namespace game
