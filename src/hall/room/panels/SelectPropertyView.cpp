/*
 * Builds a popup with three slots at the top, eight offers in the middle and a text area at the
 * bottom. A tap changes the choice in the SkillManage, and showSlots then draws the slots from
 * there, so the window holds no copy that could differ. Slot frames carry their number from 1 as
 * tag, offer frames their index from 0.
 */
#include "hall/room/panels/SelectPropertyView.h"

#include <fmt/core.h>

#include "actors/players/SkillManage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/base/Notifications.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "engine/system/Sound.h"

namespace game {

namespace {

// The keys of the offered skills' names; that of a description ends in "INTRO".
constexpr const char* kFightItemKeys[] = {
    "TXT_SKILL_ITEM_CURE",    "TXT_SKILL_ITEM_CUREALL",    "TXT_SKILL_ITEM_GUIDE",   "TXT_SKILL_ITEM_ANGRY",
    "TXT_SKILL_ITEM_STEALTH", "TXT_SKILL_ITEM_STEALTHALL", "TXT_SKILL_ITEM_DELIVER", "TXT_SKILL_ITEM_FREEZE"};
// An offer's index reads both lists, so their order must match too; only the length is checked
// here.
static_assert(std::size(kFightItemKeys) == SkillManage::kOfferedSkills.size());

// Tag by which showItemIcon finds the picture that it put into a frame earlier.
constexpr int kFightItemIcon = 1;

Node& addItemPanel(Node& parent, float y, float height) {
    return parent.add(make<NineSlice>("bg_ellipse_6.png", Size{438, height}), {.at = {229, y}, .anchor = {0.5f, 0}});
}

// The background goes to the menu's parent, at the same position as the frame, so both must share
// an origin. The menus have order 1 to lie above these backgrounds, which are added later.
MenuItem& addItemFrame(Menu& menu, Point at, int tag, Callback<MenuItem&> onTap) {
    menu.parent()->add(make<NineSlice>("bg_ellipse_7.png", Size{80, 80}), {.at = at});
    return menu.addItem({"skillFrameNor.png", "skillFrameStd.png"}, {.at = at, .tag = tag}, std::move(onTap));
}

void showItemIcon(MenuItem& frame, int skill) {
    // The old picture goes first, so a frame holds one at most and stays bare for kNone.
    if (Node* old = frame.childWithTag(kFightItemIcon)) old->remove();
    if (skill == SkillManage::kNone) return;
    frame.add(makeFrom<Sprite>("UI/Skill", fmt::format("SkillIcon_{}.png", skill)),
              {.at = Rect({}, frame.size()).centre(), .tag = kFightItemIcon});
}

// Adds a line of text that begins below `above`.
Label& addItemText(Node& panel, std::string_view line, TextStyle style, Point above) {
    style.align = Align::left;
    return panel.add(make<Label>(line, style), {.at = {above.x, above.y - 5}, .anchor = {0, 1}});
}

// Clears the panel, so it has to run before the other lines are added. The label is returned for
// placing the next line under it.
Label& showItemHeading(Node& panel, std::string_view heading) {
    panel.removeChildren();
    return addItemText(panel, heading, {.color = {255, 229, 233}, .box = {428, 0}}, {5, panel.size().height});
}

}  // namespace

SelectPropertyView::SelectPropertyView()
    : FramedPopup({.size = {458, 523},
                   .title = "txt_select_property.png",
                   .picture = "alarmview_bg_2.png",
                   .closeButton = "btn_back_small_nor.png",
                   .folders = {"UI/Lobby/inRoom", "UI/Skill"}}),
      mTexts(&addItemPanel(content(), 12, 130)) {
    const ResPath pictures = images();
    title()->setPosition({229, 521});
    addSlots();
    addOffers();
    showPrompt();
    onWillDismiss = slot(this, [] { post(kDismissed); });
}

void SelectPropertyView::addSlots() {
    auto& frames = addItemPanel(content(), 357, 116).add(make<Menu>(), {.order = 1});
    int number = 0;
    for (MenuItem*& frame : mSlots) {
        ++number;
        // The centres are 73, 219 and 365: three columns of 146 fill the panel's width of 438.
        frame = &addItemFrame(frames, {static_cast<float>(number * 146 - 73), 58}, number,
                              slot<&SelectPropertyView::empty>(this));
    }
    showSlots();
}

void SelectPropertyView::addOffers() {
    auto& frames = addItemPanel(content(), 148, 202).add(make<Menu>(), {.order = 1});
    int offer = 0;
    for (const int skill : SkillManage::kOfferedSkills) {
        // Four offers to a row, by whole-number division: offer 5 gets column 1 and row 1, so it
        // stands at (165, 150).
        const Point at{static_cast<float>(offer % 4 * 110 + 55), static_cast<float>(offer / 4 * 100 + 50)};
        // The index is raised only after `at` was computed, so position and tag belong to the same
        // offer.
        showItemIcon(addItemFrame(frames, at, offer++, slot<&SelectPropertyView::choose>(this)), skill);
    }
}

void SelectPropertyView::choose(MenuItem& offer) {
    Sound::shared().playEffect("sfx_mail_operate.ogg");
    describe(offer.tag());
    // The SkillManage gets the index of the offer, not the number of the skill.
    SkillManage::shared().addFightSkill(offer.tag());
    showSlots();
}

void SelectPropertyView::empty(MenuItem& slot) {
    showPrompt();
    SkillManage::shared().removeFightSkill(slot.tag());
    showSlots();
}

void SelectPropertyView::showSlots() {
    for (MenuItem* frame : mSlots) showItemIcon(*frame, SkillManage::shared().getSkillFromBtn(frame->tag()));
}

void SelectPropertyView::showPrompt() {
    showItemHeading(*mTexts, text("TXT_SKILL_ITEM_CHOOSE"));
}

void SelectPropertyView::describe(int offer) {
    const std::string key = kFightItemKeys[offer];
    const int energy = SkillManage::getSkillMana(SkillManage::kOfferedSkills[static_cast<std::size_t>(offer)]);
    // Each line hangs from the lower edge of the one above. The cost shares its height with the
    // line before it and starts where that one's width ends.
    const float belowName = showItemHeading(*mTexts, text(key)).boundingBox().y;
    const Label& use = addItemText(*mTexts, text("TXT_SKILL_ITEM_USE"), {.size = 16}, {5, belowName});
    const Label& cost = addItemText(*mTexts, fmt::format(" {} sp", energy), {.size = 16, .color = {251, 243, 158}},
                                    {5 + use.size().width, belowName});
    addItemText(*mTexts, text(key + "INTRO"), {.size = 16, .box = {428, 0}}, {5, cost.boundingBox().y});
}

}  // namespace game
