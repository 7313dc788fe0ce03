/*
 * Lets the player set a quantity limited by the stack's size; the OK button alone stores it, so
 * closing the box in another way leaves the choice at 0.
 */
#include "smithy/quenching/SplitNoticeBox.h"

#include "ui/widgets/AlterQuantityWidget.h"

namespace game {

SplitNoticeBox::SplitNoticeBox(int stackCount)
    : FramedPopup({.size = {298, 213}, .picture = "quench_split_box_bg.png", .folders = {"UI/Quenching"}}) {
    auto& quantity = content().add(make<AlterQuantityWidget>(), {.at = {28, 92}, .anchor = {0, 0}});
    quantity.setMax(stackCount);
    addButton("btn_popview_ok_nor.png", {.at = {149, 48}}, slot(this, [this, &quantity] {
                  mChosen = quantity.count();
                  dismiss();
              }));
}

}  // namespace game
