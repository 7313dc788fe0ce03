/*
 * Shows one page of a wide content node by setting a scroll view's offset to a multiple of the
 * page width. The scroll view follows the finger, and this layer gets the same touch and glides to
 * the nearest page when it ends. Until addContent() has brought pages, setPage() and the end of a
 * touch do nothing.
 */
#include "ui/lists/PageScrollLayer.h"

#include <algorithm>
#include <utility>

namespace game {

PageScrollLayer::PageScrollLayer(Size pageSize)
    : mMask(add(make<PriorityMaskLayer>(pageSize, 0))),
      mScroll(add(make<ScrollView>(pageSize, Direction::horizontal))) {
    setSize(pageSize);
    takeTouches(0, false);
}

void PageScrollLayer::addContent(Ref<Node> content, int pageCount) {
    if (!content || pageCount <= 0) return;
    content->setSize({size().width * static_cast<float>(pageCount), size().height});
    mScroll.setContent(std::move(content));
    mPageCount = pageCount;
    setPage(0);
}

void PageScrollLayer::setPage(int page) {
    if (page < 0 || page >= mPageCount) return;
    // Jumps without a glide and does not call the receiver of onPageChanged().
    mCurrentPage = page;
    mScroll.setOffset({-size().width * static_cast<float>(page), 0});
}

void PageScrollLayer::scrollToPage(int page) {
    // The page is not checked here, so callers keep it between 0 and mPageCount - 1. It becomes
    // the current page before the glide is over.
    mCurrentPage = page;
    mScroll.scrollTo({-size().width * static_cast<float>(page), 0});
    mOnPageChanged();
}

void PageScrollLayer::scroll2PrePage() {
    if (mCurrentPage > 0) scrollToPage(mCurrentPage - 1);
}

void PageScrollLayer::scroll2NextPage() {
    if (mCurrentPage + 1 < mPageCount) scrollToPage(mCurrentPage + 1);
}

void PageScrollLayer::setEatPriority(int mask, int number) {
    mMask.setTouchNumber(mask);
    mScroll.setTouchNumber(number);
    setTouchNumber(number);
}

void PageScrollLayer::setScrollEnabled(bool enabled) {
    enabled ? mScroll.takeTouches() : mScroll.ignoreTouches();
}

void PageScrollLayer::touchEnded(const Touch&) {
    // The scroll view has got the end of this touch first and may be gliding: scrollToPage() ends that.
    const float nearest = (size().width / 2 - mScroll.offset().x) / size().width;
    // The receiver is called even when the page stays the same.
    if (mPageCount > 0) scrollToPage(std::clamp(static_cast<int>(nearest), 0, mPageCount - 1));
}

}  // namespace game
