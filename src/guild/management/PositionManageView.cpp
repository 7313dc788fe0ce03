/*
 * Shows the guild's positions next to a column of permission marks, and offers a small popup to
 * rename a position. A tap on a position calls setPermission(), which changes the highlight and
 * the marks without asking the server. Renaming and resigning are sent through UnionManage; the
 * popup that sends them closes at once, and the names shown here change only when a kPositions
 * reply is reported.
 */
#include "guild/management/PositionManageView.h"

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/base/Characters.h"
#include "engine/input/EditBox.h"
#include "engine/scene/Sprite.h"
#include "guild/UnionLook.h"
#include "guild/UnionManage.h"
#include "guild/UnionRights.h"
#include "guild/management/PositionRows.h"
#include "ui/popups/AlertView.h"
#include "ui/text/TextRules.h"

namespace game {

PositionManageView::PositionManageView() : FramedPopup(unionFrame({}, {}, "union_manage_bg.png")) {
    const ResPath images(kUnionImages);
    for (std::size_t row = 0; row < mPositions.size(); ++row) {
        const int position = positionInRow(row);
        const Point at = positionRowAt(row);
        mPositions[row] = &addButton({make<NineSlice>("shadow_background.png", kPositionRow),
                                      make<NineSlice>("union_highlight.png", kPositionRow)},
                                     {.at = at}, slot(this, [this, position] { setPermission(position); }));
        // The name is fetched at the tap, so the popup starts with the one known then. The right,
        // however, is asked only once, while this view is built.
        addButton(
            {"btn_modify_nor.png", {}, "btn_modify_dis.png"}, {.at = {272, at.y}},
            slot(this,
                 [position] { make<PositionPopView>(UnionManage::shared().postName(position), position)->show(); }))
            .setEnabled(hasUnionRight(UnionRight::renamePositions));
        mMarks[row] = &content().add(make<Sprite>(), {.at = {356, at.y}});
    }
    // The names have a node of their own, so that setPositionText() can replace them without
    // touching the buttons.
    mNames = &content().add(make<Node>(), {.order = 2});
    addButton({"btn_departure_nor.png", {}, "btn_departure_dis.png"},
              {.at = {content().size().width / 2, 8}, .anchor = {0.5f, 0}},
              slot<&PositionManageView::askAboutResigning>(this))
        .setEnabled(hasUnionRight(UnionRight::resign));
    setPositionText();
    // Also gives the marks their first picture; until then they are empty sprites.
    setPermission(kChairman);
    observe<&PositionManageView::unionResponds>(UnionManage::kQueue);
}

// The queue is posted for other replies, too, so the command has to be checked.
void PositionManageView::unionResponds() {
    if (UnionManage::shared().lastCommand() == UnionManage::kPositions) setPositionText();
}

void PositionManageView::setPositionText() {
    mNames->removeChildren();
    mNames->add(positionNames());
}

void PositionManageView::setPermission(int position) {
    // For each row, whose permission the picture names: the lowest position that has this permission.
    constexpr int kLowestPermitted[] = {4, 3, 3, 2, 1};
    // A row stands for a position on the left and for an unrelated permission on the right, so the
    // table above needs as many entries as there are positions. For position 3, row 0 stays
    // unchecked and rows 1 to 4 are checked. This is for display only: hasUnionRight() does not
    // use these numbers.
    for (std::size_t row = 0; row < mPositions.size(); ++row) {
        mPositions[row]->setHighlighted(positionInRow(row) == position);
        mMarks[row]->show(position >= kLowestPermitted[row] ? "checkbox_check.png" : "checkbox_uncheck.png");
    }
}

void PositionManageView::askAboutResigning() {
    AlertView::ask(text("TXT_UNION_PROMPT_RESIGN"), slot(this, [this] {
                       UnionManage::shared().sendResignation();
                       dismiss();
                   }));
}

PositionPopView::PositionPopView(std::string_view name, int position)
    : FramedPopup(unionFrame({460, 200}, "union_positionname_text.png")) {
    constexpr std::size_t kLongestName = 12;
    const ResPath images(kUnionImages);
    auto& box = content().add(make<EditBox>("com_editbox_bg.png", Size{420, 44}), {.at = {230, 106}});
    box.setText(name);
    // What the player types becomes capitals. The letters that were there before stay as they are.
    box.setRule([&box](std::string_view typed) {
        // With "Ab" in the box and "Abcd" typed, the first two letters are kept and the rest
        // becomes "CD". When text is deleted, typed is the shorter one, and nothing is left to
        // capitalize. The limit counts bytes, not letters.
        const auto kept = std::min(typed.size(), box.text().size());
        return atMostBytes(kLongestName)(std::string(typed.substr(0, kept)) + capitalized(typed.substr(kept)));
    });
    addButton(confirmButton(), {.at = {230, 44}}, slot(this, [this, &box, position] {
                  UnionManage::shared().sendAlterPositionName(position, box.text());
                  dismiss();
              }));
}

}  // namespace game
