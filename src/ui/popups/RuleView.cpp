/*
 * Builds popups for rules, with one scrolling text or with two in the same picture. Both name a
 * picture for the close button, so closeButton() is not null when it is moved.
 */
#include "ui/popups/RuleView.h"

#include "ui/text/ScrollTextView.h"

namespace game {

namespace {

constexpr const char* kCloseButton = "ic_back_big_nor_2.png";

void addRules(Node& content, std::string_view text, Point at, float height) {
    const TextStyle style{.size = 18, .color = ScrollTextView::kTextColor, .align = Align::left};
    // The width follows the frame: a content 700 wide gives a text 640 wide.
    content.add(make<ScrollTextView>(text, Size{content.size().width - 60, height}, style), {.at = at});
}

}  // namespace

RuleView::RuleView(std::string_view rules) : FramedPopup({.picture = "bg_rule.png", .closeButton = kCloseButton}) {
    addRules(content(), rules, {35, 35}, 320);
    closeButton()->setScale(0.8f);
    closeButton()->setPosition({content().size().width - 5, content().size().height - 10});
}

RuleDescriptionView::RuleDescriptionView(std::string_view rules, std::string_view description)
    : FramedPopup({.picture = "bg_rule_des.png", .closeButton = kCloseButton}) {
    // Points count from the frame's lower left corner, so 245 puts the rules above the description
    // at 24.
    addRules(content(), rules, {35, 245}, 160);
    addRules(content(), description, {35, 24}, 160);
    closeButton()->setAnchor({0.5f, 0.5f});
    closeButton()->setPosition({672, 490});
}

}  // namespace game
