/*
 * Shows the player's contacts in a popup with tabs and sections that fold, and opens a menu for a
 * tapped contact. The table kContactTabs decides which lists a tab has: showTab picks the tab,
 * reload counts the rows of its sections, and fillCell builds a cell from the same table and the
 * lists of FriendControl. A section number must therefore mean the same list in all of them. When
 * the contacts change, only reload runs, so the tab and the chosen contact stay.
 */
#include "social/friends/FriendView.h"

#include <fmt/core.h>

#include "core/ServerSwitches.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "social/ShownName.h"
#include "social/friends/AddFriendView.h"
#include "social/friends/ContactOptions.h"
#include "ui/Layout.h"
#include "ui/buttons/MutexButtonGroup.h"
#include "ui/text/SpriteText.h"

namespace game {

namespace {

constexpr Size kContactRow{298, 50};
constexpr float kContactHeader = 60, kContactNameWidth = 155;

struct ContactSection {
    ContactList list;
    const char *folded, *unfolded;
    // Applied whenever the tab is opened, so folds made by the player are not kept across a change
    // of tab.
    bool startsOpen = true;
};

struct ContactTab {
    const char *normal, *selected;
    std::vector<ContactSection> sections;
};

// The place in this table is the tab's number, and the place in a tab is the section's number. A
// list that reload may leave out has to come last in its tab, or the sections after it would be
// shown under the wrong number.
const ContactTab kContactTabs[] = {
    {"btn_tab_my_friend_nor.png",
     "btn_tab_my_friend_sel.png",
     {{ContactList::recent, "group_recent_fold.png", "group_recent_exp.png", false},
      {ContactList::friends, "group_friend_fold.png", "group_friend_exp.png"},
      {ContactList::temporary, "group_t_friend_fold.png", "group_t_friend_exp.png", false}}},
    {"btn_tab_my_union_nor.png",
     "btn_tab_my_union_sel.png",
     {{ContactList::guild, "ic_my_union.png", "ic_my_union.png"}}},
    {"btn_relationship_nor.png",
     "btn_relationship_sel.png",
     {{ContactList::masters, "group_master_fold.png", "group_master_exp.png"},
      {ContactList::apprentices, "group_apprentice_fold.png", "group_apprentice_exp.png"},
      {ContactList::partners, "group_marry_fold.png", "group_marry_exp.png"}}},
    {"btn_tab_blacklist_nor.png",
     "btn_tab_blacklist_sel.png",
     {{ContactList::blacklist, "ic_my_blacklist.png", "ic_my_blacklist.png"}}},
};

Color contactColor(const Friend& contact) {
    // Being offline counts first, so a VIP who is offline is grey as well.
    if (!contact.isOnline) return {182, 182, 182};
    return contact.isVip() ? Color{255, 215, 74} : Color{251, 222, 226};
}

const char* sexIcon(const Friend& contact) {
    // Any value other than 1 gets the female icon.
    if (contact.sex == 1) return contact.isOnline ? "ic_male.png" : "ic_male_dis.png";
    return contact.isOnline ? "ic_female.png" : "ic_female_dis.png";
}

Ref<Node> getListItemView(const Friend& contact, int index) {
    const auto row = make<ColorLayer>(index % 2 ? Color{103, 83, 84} : Color{81, 65, 65}, 255, kContactRow);
    const auto at = [](float x) { return Place{.at = {x, kContactRow.height / 2}, .anchor = {0, 0.5f}}; };
    row->add(contact.isOnline ? levelText(contact.level)
                              : make<SpriteText>("fontPlayerLevelDis", fmt::format("{:02}", contact.level)),
             at(10));
    auto& name = row->add(make<Label>(shownName(contact.name), TextStyle{.color = contactColor(contact)}), at(60));
    // The name begins at 60 and may take 155, so it ends at 215 at the latest, just before the sex
    // icon at 220.
    shrinkToWidth(name, kContactNameWidth);
    row->add(make<Sprite>(sexIcon(contact)), at(220));
    return row;
}

}  // namespace

FriendView::FriendView()
    : FramedPopup({.size = {500, 594}, .title = "txt_list_of_social.png", .folders = {"UI/Friends", "UI/Common"}}) {
    const ResPath pictures = images();
    auto& tabs = content().add(make<MutexButtonGroup>(slot(this,
                                                           [this](int tab) {
                                                               // Choosing the open tab again does nothing.
                                                               // Otherwise showTab would scroll to the top, reset
                                                               // the folds and forget the chosen contact.
                                                               if (tab != mTab) showTab(tab);
                                                           })),
                               {.at = {30, 482}});
    // showTab uses the tab's number as an index into kContactTabs, so the tags count from 0 in the
    // table's order.
    for (int tag = 0; const ContactTab& tab : kContactTabs) tabs.appendButton(tab.normal, tab.selected, tag++);

    content().add(make<NineSlice>("bg_ellipse_3.png", Size{456, 400}), {.at = {250, 284}});
    content().add(make<NineSlice>("bg_ellipse_5.png", Size{318, 384}), {.at = {250, 284}});
    mList = &content().add(make<TableViewAdapter>(Size{kContactRow.width, 368},
                                                  TableViewAdapter::Lengths{kContactHeader, kContactRow.height},
                                                  slot<&FriendView::fillCell>(this)),
                           {.at = {101, 100}});
    mList->onCell(slot<&FriendView::chooseContact>(this));

    for (const auto relation : {EPlayerRelationType::friends, EPlayerRelationType::blacklist}) {
        const bool isFriend = relation == EPlayerRelationType::friends;
        addButton(AddFriendView::buttonLooks(relation), {.at = {isFriend ? 145.0f : 355.0f, 48}},
                  slot(this, [relation, isFriend] {
                      gameLog.debug("{}", isFriend ? "add friend......." : "add blanck.......");
                      make<AddFriendView>(relation)->show();
                  }));
    }
    observe<&FriendView::reload>(FriendControl::kContactsChanged);
    // Called directly, because mTab is 0 already and the handler of the tabs would ignore tab 0.
    // It needs mList, which is set above.
    showTab(0);
}

void FriendView::showTab(int tab) {
    // The list is emptied first: so no row of the old tab is asked for on the new tab, and the new tab begins at its
    // top.
    mList->reloadData({});
    mList->table().setOffset(mList->table().start());
    mTab = tab;
    // The choice holds a section number, which would mean another list on the new tab.
    mChosen.reset();
    for (int index = 0; const auto& section : kContactTabs[tab].sections) {
        mList->setSectionState(index++, section.startsOpen);
    }
    reload();
}

void FriendView::reload() {
    std::vector<std::size_t> rows;
    for (const ContactSection& section : kContactTabs[mTab].sections) {
        // Partners are the third section of their tab, so masters and apprentices keep the numbers
        // 0 and 1 without them.
        if (section.list == ContactList::partners && ServerSwitches::openMarryLevel() <= 0) continue;
        // An empty list still adds its 0, which keeps the numbers in step. Two masters, no
        // apprentice and one partner give {2, 0, 1}.
        rows.push_back(FriendControl::shared().contacts(section.list).size());
    }
    mList->reloadData(rows);
}

void FriendView::fillCell(TableCell& cell, IndexPath path) {
    const ContactSection& section = kContactTabs[mTab].sections[path.section];
    if (path.isHeader()) {
        cell.add(make<Sprite>(mList->isSectionOpen(path.section) ? section.unfolded : section.folded),
                 {.at = {kContactRow.width / 2, kContactHeader / 2}});
        return;
    }
    const auto& contacts = FriendControl::shared().contacts(section.list);
    // The number of rows comes from the last reload, while the list is read now and may be
    // shorter. Such a row stays without a contact.
    if (path.row >= std::ssize(contacts)) return;
    const Friend& contact = contacts[path.row];
    cell.add(getListItemView(contact, path.row));
    // The row keeps its contact, because a tap means the contact that the row shows, wherever it stands in the list by
    // then.
    cell.setUserObject(box(contact));
    // A cell that is built anew gets its mark back here. The section is compared too, because one
    // player can stand in two lists, such as recent and friends, and only the tapped row is
    // marked.
    if (mChosen == std::pair(path.section, contact.playerId)) highlight(cell);
}

void FriendView::chooseContact(TableCell& cell, IndexPath path) {
    const Friend* contact = unbox<Friend>(cell.userObject());
    // fillCell gives a header no contact, so a tap on one opens no menu.
    if (!contact) return;
    mChosen = {path.section, contact->playerId};
    highlight(cell);
    FriendControl::shared().setSelectedPerson(*contact);

    Point at = cell.toWindow({kContactRow.width + 20, 0});
    // The direction is settled before at.y is changed. A row at y 270 lies below 300, so its menu
    // grows upwards, and its lower edge is then raised by 50 to 320, the top of the row. Asked
    // again with 320, anchorAt would answer downwards. A menu that grows downwards starts at the
    // row's lower edge, so neither covers the height of the row.
    const Point anchor = OptionDialogView::anchorAt(at);
    if (OptionDialogView::growsUpAt(at)) at.y += kContactRow.height;
    const ContactList list = kContactTabs[mTab].sections[path.section].list;
    make<OptionDialogView>(*contact, contactOptions(list, contact->level), at, anchor)->show();
}

void FriendView::highlight(TableCell& cell) {
    const ResPath pictures = images();
    // The mark belongs to the cell and is only watched from here, so it may already have gone with
    // its cell.
    if (mHighlight) mHighlight->remove();
    mHighlight = &cell.add(make<NineSlice>("ic_frinds_item_select.png", kContactRow), {.at = {0, 0}, .anchor = {0, 0}});
}

}  // namespace game
