/*
 * Builds the list of actions for one guild member and runs the one that is tapped. The constructor
 * gets pairs of caption and callback from entriesFor, sizes its panel to them and makes one menu
 * item for each. An officers' action takes a detour through askAbout, which puts a question first
 * and leaves the sending to the question's callback. The callbacks hold copies of the member's
 * data, so they depend neither on the caller's object nor on the row that was tapped.
 */
#include "guild/screens/UnionContextMenu.h"

#include <algorithm>
#include <functional>

#include "core/Texts.h"
#include "engine/input/Menu.h"
#include "engine/scene/Label.h"
#include "guild/UnionManage.h"
#include "guild/UnionRights.h"
#include "social/ShownName.h"
#include "social/friends/OptionDialogView.h"
#include "ui/Layout.h"
#include "ui/buttons/TextRow.h"
#include "ui/popups/AlertView.h"

namespace game {

namespace {

constexpr int kContextMenuTouches = -129;

constexpr std::pair<const char*, PlayerOption> kForEverybody[] = {
    {"TXT_CHAT_EVENT_LOOK", PlayerOption::profile},          {"TXT_CHAT_EVENT_ADD", PlayerOption::addFriend},
    {"TXT_CHAT_EVENT_TPFRIEND", PlayerOption::addTemporary}, {"TXT_CHAT_EVENT_POST", PlayerOption::mail},
    {"TXT_CHAT_EVENT_WHISPER", PlayerOption::privateChat},   {"TXT_CHAT_EVENT_BLACK", PlayerOption::block}};

struct OfficersAction {
    UnionRight right;
    const char *caption, *question;
    void (*send)(int playerId);
};

constexpr OfficersAction kForOfficers[] = {
    {UnionRight::promote, "TXT_UNION_POSITIONUP", "TXT_UNION_QUEDING_SHENGZHI",
     [](int id) { UnionManage::shared().sendAlterPosition(true, id); }},
    {UnionRight::demote, "TXT_UNION_POSITIONDOWN", "TXT_UNION_QUEDING_JIANGZHI",
     [](int id) { UnionManage::shared().sendAlterPosition(false, id); }},
    {UnionRight::expel, "TXT_UNION_FIRE", "TXT_UNION_QUEDING_KAICHU",
     [](int id) { UnionManage::shared().sendKickOut(id); }},
    {UnionRight::handOver, "TXT_UNION_PROMPT_TRANSFER", "TXT_UNION_QUEDINGZHUANRANG",
     [](int id) { UnionManage::shared().sendShiftChairman(id); }}};

void askAbout(const UnionHero& member, const OfficersAction& action) {
    AlertView::ask(fill(text(action.question), {{"/s", shownName(member.name)}}),
                   slot(&UnionManage::shared(), [id = member.playerId, send = action.send] {
                       // The guild can change while the question stands open. The id is therefore
                       // looked up again among the present members, and nothing is sent for one
                       // who is no longer there.
                       if (std::ranges::count(UnionMembers::shared().unionHeros, id, &Hero::playerId) > 0) send(id);
                   }));
}

struct ContextEntry {
    std::string caption;
    std::function<void()> act;
};

std::vector<ContextEntry> entriesFor(const UnionHero& member) {
    std::vector<ContextEntry> entries;
    for (const auto& entry : kForEverybody) {
        entries.push_back(
            {text(entry.first), [member, option = entry.second] { OptionDialogView::act(option, member); }});
    }
    for (const OfficersAction& action : kForOfficers) {
        // The right is judged against this member's position, so the number of entries differs
        // from member to member, and the panel's height with it.
        if (!hasUnionRight(action.right, member.position)) continue;
        entries.push_back({text(action.caption), [member, action] { askAbout(member, action); }});
    }
    return entries;
}

}  // namespace

UnionContextMenu::UnionContextMenu(const UnionHero& member) {
    constexpr float kGap = 8;
    const TextStyle normal{.font = "Helvetica", .size = 24};
    const TextStyle pressed{.font = "Helvetica", .size = 24, .color = {255, 127, 0}};
    const auto entries = entriesFor(member);
    Size button;
    // All rows share one size, that of the widest and the tallest caption. Captions 120 and 150
    // wide give buttons 214 wide.
    for (const ContextEntry& entry : entries) {
        const Size title = Label::measure(entry.caption, normal);
        button = {std::max(button.width, title.width + 64), std::max(button.height, title.height + kGap)};
    }
    setSize({button.width, static_cast<float>(entries.size()) * button.height + kGap});
    addPanel(*this, "common_pop_bg.png", {{}, size()});

    takeTouches(kContextMenuTouches, false);
    auto& menu = add(make<Menu>(kContextMenuTouches - 1));
    // The panel is one gap taller than its rows, and half of that stays free at either end. With 6
    // rows of 40 the panel is 248 high, the first row hangs from 244 and the last one ends at 4.
    float top = size().height - kGap / 2;
    for (const ContextEntry& entry : entries) {
        menu.addItem({textRow(button, entry.caption, normal), textRow(button, entry.caption, pressed)},
                     {.at = {0, top}, .anchor = {0, 1}}, slot(this, [this, act = entry.act] {
                         // remove() comes last, because it can take away the menu that holds this
                         // callback.
                         act();
                         remove();
                     }));
        top -= button.height;
    }
}

bool UnionContextMenu::touchBegan(const Touch&) {
    remove();
    return false;
}

}  // namespace game
