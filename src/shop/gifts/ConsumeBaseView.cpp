#include "shop/gifts/ConsumeBaseView.h"

#include "engine/input/Menu.h"
#include "engine/input/ScrollView.h"
#include "ui/lists/PageScrollLayer.h"

namespace game {

ConsumeBaseView::ConsumeBaseView(std::vector<Ref<GiftsItem>> items)
    : mItems(std::move(items)), mPages(add(make<PageScrollLayer>(GiftsItem::kSize))) {
    const auto strip = make<Node>();
    float x = 0;
    for (const auto& item : mItems) {
        strip->add(item, {.at = {x, 0}});
        x += GiftsItem::kSize.width;
    }
    mPages.addContent(strip, static_cast<int>(mItems.size()));
    // The pages get a touch before cells and buttons do, so that a swipe that begins on one of these turns pages, too.
    mPages.setEatPriority(0, kListTouches);
    mPages.onPageChanged(slot<&ConsumeBaseView::onPageChanged>(this));

    // The arrows get a touch before the pages do. Otherwise a quick second tap would turn the moving page back.
    auto& arrows = add(make<Menu>(kDropDownTouches));
    mLeft = &arrows.addItem("btn_consume_left_nor.png", {.at = {0, 250}, .anchor = {0, 0.5f}},
                            slot<&PageScrollLayer::scroll2PrePage>(&mPages));
    mRight = &arrows.addItem("btn_consume_right_nor.png", {.at = {GiftsItem::kSize.width, 250}, .anchor = {1, 0.5f}},
                             slot<&PageScrollLayer::scroll2NextPage>(&mPages));
    onPageChanged();
}

void ConsumeBaseView::scrollToNextPage() {
    mPages.scroll2NextPage();
}

void ConsumeBaseView::onSetVisible(bool visible) {
    setVisible(visible);
    mPages.setScrollEnabled(visible);
}

void ConsumeBaseView::onPageChanged() {
    mLeft->setVisible(mPages.currentPage() > 0);
    mRight->setVisible(mPages.currentPage() + 1 < mPages.pageCount());
}

}  // namespace game
