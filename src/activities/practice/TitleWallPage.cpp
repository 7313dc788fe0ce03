/*
 * Shows the categories as a grid on the left and the titles of the chosen one as a list on the
 * right, with one button to put a title on or take it off. showCategory and titlesChanged refill
 * the list, and showUseButton fits the button to the chosen row. Ownership and the worn title are
 * read anew at each drawing from PracticeNetwork and the player's record, so a reload is enough to
 * show a change in them.
 */
#include "activities/practice/TitleWallPage.h"

#include "activities/practice/PracticeNetwork.h"
#include "actors/looks/Decorations.h"
#include "actors/players/PlayerManage.h"
#include "core/Colors.h"
#include "engine/input/Menu.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "ui/lists/ListView.h"

namespace game {

namespace {

bool isWorn(const PracticeTitle& title) {
    return ownPlayer().wornTitle == title.sid;
}

const char* possessionMark(const PracticeTitle& title) {
    // A title put on here is owned as well, so this has to be asked first.
    if (isWorn(title)) return "mall_v11_hasbeenused.png";
    return PracticeNetwork::shared().isPossessTitle(title.sid) ? "mall_v11_possess.png" : "mall_v11_nothave.png";
}

}  // namespace

TitleWallPage::TitleWallPage(int& category) : mCategory(category) {
    add(make<Sprite>("img_practice_page4_left_bg.png"), {.at = {280, 202}});
    add(make<Sprite>("img_practice_page4_right_bg.png"), {.at = {731, 202}});
    addCategories();
    mCaption = &add(make<Sprite>(), {.at = {731, 372}});
    mList = &add(make<ListView>(Size{316, 276}, 94, slot<&TitleWallPage::fillRow>(this)), {.at = {573, 72}});
    mList->setMark("practice_title_highlight.png", {0, 0});
    mList->onChoose(slot<&TitleWallPage::showUseButton>(this));
    mUse = &add(make<Menu>()).addItem("mall_v11_use.png", {.at = {731, 38}}, slot<&TitleWallPage::onBtnUse>(this));
    // Uses the caption, the list, the category buttons and mUse, so all of them have to exist by
    // now.
    showCategory(mCategory);
    // Until the reply comes, the page shows the titles known from an earlier one.
    PracticeNetwork::shared().sendGetTitleAwards();
}

void TitleWallPage::addCategories() {
    constexpr int kColumns = 4;
    constexpr Size kView{540, 384}, kStep{134, 146};
    const auto& categories = PracticeTitleManage::shared().categories;
    // The rows are rounded up and the last gap of 16 is left out: 9 categories make (9 + 3) / 4 =
    // 3 rows and a height of 3 * 146 - 16 = 422. No categories give -16, which becomes 0 below.
    const float height = kStep.height * static_cast<float>((categories.size() + kColumns - 1) / kColumns) - 16;
    auto& grid = add(make<ScrollView>(kView), {.at = {10, 10}});
    grid.content().setSize({kView.width, std::max(0.f, height)});
    grid.setOffset(grid.start());
    auto& menu = grid.content().add(make<Menu>());
    for (int i = 0; const FightCategory& category : categories) {
        // y grows upwards, so rows are counted down from the top: with a height of 422, the
        // category at index 5 stands at x 144 and y 276.
        const Point corner{10 + kStep.width * static_cast<float>(i % kColumns),
                           height - kStep.height * static_cast<float>(i / kColumns)};
        ++i;
        auto& button = menu.addItem({"practice_itembg_nor.png", "practice_itembg_sel.png"},
                                    {.at = corner, .anchor = {0, 1}, .tag = category.sid},
                                    slot(this, [this, sid = category.sid] { showCategory(sid); }));
        const float middle = button.size().width / 2;
        button.add(make<Sprite>(category.icon), {.at = {middle, 78}, .order = 1});
        button.add(make<Label>(category.name, TextStyle{.size = 14, .color = kPopupTextColor}),
                   {.at = {middle, 20}, .order = 1});
        mCategoryButtons.push_back(&button);
    }
}

void TitleWallPage::showCategory(int sid) {
    const ResPath images = practiceImages();
    mCategory = sid;
    for (MenuItem* button : mCategoryButtons) button->setHighlighted(button->tag() == sid);
    if (const auto* category = PracticeTitleManage::shared().getFightCategoryBySid(sid))
        mCaption->show(category->caption);
    // Must come before titlesChanged, which keeps the old category's titles as long as a row is
    // chosen.
    mList->choose(ListView::kNoRow);
    titlesChanged();
    mList->setOffset(mList->start());
}

void TitleWallPage::titlesChanged() {
    // Titles that the player gets move up in the list, but not while a row is chosen: it has to keep its title.
    if (mList->chosenRow() == ListView::kNoRow) {
        mTitles = PracticeNetwork::shared().filterPracticeTitleByCategory(mCategory);
        std::ranges::reverse(mTitles);
    }
    mList->reload(mTitles.size());
    showUseButton();
}

void TitleWallPage::fillRow(TableCell& cell) {
    constexpr Point kMiddle{158, 47};
    const ResPath images = practiceImages();
    const PracticeTitle& title = mTitles[static_cast<std::size_t>(cell.row())];
    cell.add(make<Sprite>("practice_titleitembg.png"), {.at = kMiddle, .order = -2});
    cell.add(makePracticeBadge(title, 1), {.at = kMiddle});
    cell.add(make<Sprite>(possessionMark(title)), {.at = {308, 88}, .anchor = {1, 1}});
}

const PracticeTitle* TitleWallPage::usableTitle() const {
    if (mList->chosenRow() == ListView::kNoRow) return nullptr;
    // The pointer leads into mTitles and holds only until that list is filled again.
    const PracticeTitle& title = mTitles[static_cast<std::size_t>(mList->chosenRow())];
    return PracticeNetwork::shared().isPossessTitle(title.sid) ? &title : nullptr;
}

void TitleWallPage::showUseButton() {
    const ResPath images = practiceImages();
    const PracticeTitle* title = usableTitle();
    mUse->setLooks(
        {title && isWorn(*title) ? "mall_v11_remove_title.png" : "mall_v11_use.png", {}, "mall_v11_use_dis.png"});
    mUse->setEnabled(title != nullptr);
}

void TitleWallPage::onBtnUse() {
    if (const PracticeTitle* title = usableTitle())
        PracticeNetwork::shared().sendSetTitle(isWorn(*title) ? 0 : title->sid);
    // sendSetTitle has already changed the player's record, so the marks and the button turn at
    // once; the row stays chosen.
    titlesChanged();
}

}  // namespace game
