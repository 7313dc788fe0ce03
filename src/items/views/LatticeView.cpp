#include "items/views/LatticeView.h"

#include "items/views/GoodsPictures.h"

namespace game {

LatticeView::LatticeView(std::string_view background, std::string_view lock, std::string_view highlight) {
    setSize(add(GoodsPictures::sprite(background), {.at = {0, 0}, .anchor = {0, 0}}).size());
    mLock = addInMiddle(lock);
    mHighlight = addInMiddle(highlight);
}

Node* LatticeView::addInMiddle(std::string_view picture) {
    if (picture.empty()) return nullptr;
    return &add(GoodsPictures::sprite(picture), {.at = {size().width / 2, size().height / 2}});
}

void LatticeView::setLock(bool locked) {
    if (mLock) mLock->setVisible(locked);
}

void LatticeView::setHighlight(bool highlighted) {
    if (mHighlight) mHighlight->setVisible(highlighted);
}

}  // namespace game
