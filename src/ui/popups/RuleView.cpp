#include "ui/popups/RuleView.h"

#include "core/SearchPaths.h"
#include "engine/input/Menu.h"
#include "ui/widgets/ScrollTextView.h"

namespace game {

RuleView::RuleView(std::string_view rules) {
    setBackground("bg_rule.png");
    addText(rules, {35, 35}, 320);
    const Size size = content().size();
    addCloseItem({.at = Point{size.width - 5, size.height - 10}, .anchor = Point{1, 1}}).setScale(0.8f);
}

RuleView::RuleView(std::string_view rules, std::string_view description) {
    setBackground("bg_rule_des.png");
    addText(rules, {35, 245}, 160);
    addText(description, {35, 24}, 160);
    addCloseItem({.at = Point{672, 490}});
}

void RuleView::setBackground(std::string_view image) {
    const ResPath images("UI/Common");
    const auto background = make<Sprite>(image);
    centerConetentView(background->size());
    content().add(background, {.at = Point{}, .anchor = Point{}});
}

void RuleView::addText(std::string_view text, Point at, float height) {
    const Size size{content().size().width - 60, height};
    const TextStyle style{.size = 18, .color = ScrollTextView::kTextColor, .align = Align::left};
    content().add(make<ScrollTextView>(text, size, style), {.at = at}).setPriority(touchNumber() - 1);
}

MenuItem& RuleView::addCloseItem(const Place& place) {
    const ResPath images("UI/Common");
    return content()
        .add(make<Menu>(touchNumber() - 1))
        .addItem("ic_back_big_nor_2.png", place, slot<&PopViewBase::dismiss>(this));
}

}  // namespace game
