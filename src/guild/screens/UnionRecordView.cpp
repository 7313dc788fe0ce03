/*
 * Lists the player's guild records on two tabs and sends the player's answers to them. The
 * constructor builds both pages, selects one, fills them from UnionManage and then listens to its
 * queue. A kRecords reply copies and reloads both pages, whichever is visible. The row buttons
 * only send requests or open a mail; they leave the rows as they are until the records are read
 * again.
 */
#include "guild/screens/UnionRecordView.h"

#include "core/SearchPaths.h"
#include "guild/UnionLook.h"
#include "guild/UnionManage.h"
#include "social/mail/SendMailAndPackView.h"
#include "ui/Layout.h"
#include "ui/buttons/MutexButtonGroup.h"
#include "ui/buttons/TextRow.h"

namespace game {

UnionRecordView::UnionRecordView(Tab tab) : FramedPopup(unionFrame({600, 400}, "TXT_MENU_JI_LU")) {
    const ResPath images(kUnionImages);
    addPanel(content(), "com_editbox_bg.png", {{6, 6}, {588, 284}});
    mTabs = &content().add(make<MutexButtonGroup>(slot<&UnionRecordView::showTab>(this)), {.at = {20, 290}});
    addPage(invitations, "TXT_UNION_INVITEHISTORY");
    addPage(applications, "TXT_UNION_APPLYHISTORY");
    // Both pages must have been added by now, since showTab touches the button and the list of
    // each.
    showTab(tab);
    updateRecord();
    observe<&UnionRecordView::unionResponds>(UnionManage::kQueue);
}

void UnionRecordView::addPage(Tab tab, const char* caption) {
    constexpr const char* kFont = "ui_bmfont_24_nor.fnt";
    mTabs->appendButton(textButton("top_button_nor.png", caption, kFont),
                        textButton("top_button_sel.png", caption, kFont), tab);
    // The tab's number is at once the index of its page and the tag of its button. The callback
    // below keeps a reference to the page, which stays valid because mPages is an array inside
    // this view and never moves its elements.
    Page& page = mPages[tab];
    const auto fill = [this, &page](TableCell& cell) {
        fillRow(cell, page.records[static_cast<std::size_t>(cell.row())]);
    };
    page.list = &content().add(make<ListView>(Size{576, 272}, 68, slot(this, fill)), {.at = {12, 12}});
    page.list->setStripes("list_row0_bg.png", "list_row1_bg.png");
}

void UnionRecordView::showTab(int shown) {
    mTabs->setSelect(shown);
    for (const Tab tab : {invitations, applications}) {
        mTabs->childWithTag(tab)->setScale(1, tab == shown ? 1.1f : 1);
        mPages[tab].list->setVisible(tab == shown);
    }
}

void UnionRecordView::fillRow(TableCell& cell, const UnionRecord& record) {
    constexpr float kGap = 10;
    const float middle = cell.size().height / 2;
    auto& buttons = cell.add(make<Menu>());
    // This is the right edge of the next free place, and each button moves it left by its own
    // width and a gap. In a row 576 wide the first button ends at 566; if it is 100 wide, the
    // second ends at 456.
    float right = cell.size().width - kGap;
    const auto addFromTheRight = [&](const char* caption, Callback<MenuItem&> onTap) {
        const Place place{.at = {right, middle}, .anchor = {1, 0.5f}};
        right -=
            buttons.addItem(stretchedButton("button_scaleable.png", caption), place, std::move(onTap)).size().width +
            kGap;
    };
    // The callbacks take the id by value, because updateRecord replaces the records that `record`
    // refers to.
    const int id = record.id;
    if (record.isInvitation) {
        addFromTheRight("TXT_UNION_AGREE", slot(this, [this, id] {
                            UnionManage::shared().sendReply(id, true);
                            dismiss();
                        }));
        addFromTheRight("TXT_UNION_REJECT", slot(this, [id] { UnionManage::shared().sendReply(id, false); }));
    } else {
        addFromTheRight("TXT_MENU_MAIL",
                        slot(this, [name = record.chairmanName] { make<SendMailAndPackView>(name)->show(); }));
        addFromTheRight("TXT_MENU_CEX", slot(this, [id] { UnionManage::shared().sendRevocation(id); }));
    }
    // The name gets what the buttons have left over: it starts at 20 and may reach to `right`,
    // which already lies one gap before the last button.
    cell.add(fittedLabel(record.unionName, right - 2 * kGap, {.size = 20}),
             {.at = {2 * kGap, middle}, .anchor = {0, 0.5f}});
}

void UnionRecordView::unionResponds() {
    if (UnionManage::shared().lastCommand() == UnionManage::kRecords) updateRecord();
}

void UnionRecordView::updateRecord() {
    mPages[invitations].records = UnionManage::shared().recruitRecordArray();
    mPages[applications].records = UnionManage::shared().applyRecordArray();
    for (const Page& page : mPages) page.list->reload(page.records.size());
}

}  // namespace game
