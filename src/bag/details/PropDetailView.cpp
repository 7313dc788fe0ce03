/*
 * Wraps a PropInfoView in a popup, with 5 units of background on each side. The constructor makes
 * the text first, because its height decides whether it goes straight into the popup or onto a
 * scrolling page. `open` makes the popup and shows it; the way of closing kept from the options
 * later decides what `touchBegan` does with a touch beside the content.
 */
#include "bag/details/PropDetailView.h"

#include <algorithm>

#include "bag/details/PropInfoView.h"
#include "engine/input/Menu.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Stage.h"

namespace game {

Ref<PropDetailView> PropDetailView::open(const Prop* item, PropDetailOptions options) {
    if (!item) return nullptr;
    const auto popup = make<PropDetailView>(*item, options);
    popup->show();
    return popup;
}

PropDetailView::PropDetailView(const Prop& item, PropDetailOptions options) : mClosing(options.closing) {
    const auto info = make<PropInfoView>(item, PropInfoOptions{options.preview, options.showTime});
    const Size panelSize{info->size().width + 10, info->size().height + 10};
    Node* page = &content();
    float inset = 0;
    if (panelSize.height > kMaxHeight) {
        // With 700 units of text the panel is 710 high, so the popup stays at 640 and the page
        // inside it becomes 716 high.
        inset = 3;
        centerConetentView({panelSize.width + 2 * inset, kMaxHeight});
        auto& scroll = content().add(make<ScrollView>(content().size()));
        page = &scroll.content();
        page->setSize({scroll.size().width, panelSize.height + 2 * inset});
        scroll.setOffset(scroll.start());
    } else {
        centerConetentView(panelSize);
    }
    page->add(makeTipBackground(panelSize), {.at = {inset, inset}});
    page->add(info, {.at = {inset + 5, inset + 5}});
    if (mClosing == DetailClosing::backButton) {
        const Point corner{page->size().width - 5, page->size().height - 5};
        page->add(make<Menu>())
            .addItem("btn_back_normal_nor.png", {.at = corner, .anchor = {1, 1}}, slot<&PropDetailView::dismiss>(this));
    }
}

void PropDetailView::setShowPosition(Point corner) {
    const Size window = Stage::size(), own = content().size();
    // The bound of 0 is applied last, so a popup larger than the window starts at 0.
    content().setPosition({std::max(0.0f, std::min(corner.x, window.width - own.width)),
                           std::max(0.0f, std::min(corner.y, window.height - own.height))});
}

bool PropDetailView::touchBegan(const Touch& touch) {
    return mClosing == DetailClosing::backButton || TipPopup::touchBegan(touch);
}

}  // namespace game
