/*
 * Builds a small menu from a list of options and carries out the chosen one on its own copy of the
 * player. The constructor sizes and places the window and adds an item for each option that has a
 * label. An item calls choose, which closes the menu, hands the option to act and then reports it
 * through optionTouchUpInside. A touch outside the window only closes it.
 */
#include "social/friends/OptionDialogView.h"

#include <algorithm>

#include "core/SearchPaths.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "engine/input/Menu.h"
#include "engine/scene/Stage.h"
#include "session/guide/GuideManage.h"
#include "social/chat/ChatChannelView.h"
#include "social/chat/ChattingManager.h"
#include "social/friends/FriendControl.h"
#include "social/mail/SendMailAndPackView.h"
#include "social/profile/RoleOtherInfoView.h"
#include "ui/Layout.h"
#include "ui/buttons/TextRow.h"

namespace game {

namespace {

constexpr Size kOptionRow{185, 40};
constexpr int kGuidesPlayer = -1;

Looks optionLooks(std::string_view label) {
    const TextStyle normal{.size = 22}, pressed{.size = 22, .color = {255, 127, 0}};
    // Both looks share the height measured with the normal style, so an item keeps its size while
    // pressed.
    const Size size{kOptionRow.width, Label::measure(label, normal).height};
    return {textRow(size, label, normal), textRow(size, label, pressed)};
}

}  // namespace

OptionDialogView::OptionDialogView(std::optional<Hero> player, const PlayerOptions& options, Point at, Point anchor)
    : PopViewBase({.dimmed = false}), mPlayer(std::move(player)) {
    const ResPath images("UI/Common");
    const Size window = Stage::size();
    const Size size{kOptionRow.width, static_cast<float>(options.size()) * kOptionRow.height + 20};
    content().setSize(size);
    // Three options give a height of 3 * 40 + 20 = 140. With at.y 500 and an anchor of 1, the
    // lower edge lies at 360. If the window is smaller than the menu, the outer max wins and the
    // menu starts at 0.
    content().setPosition({std::max(0.0f, std::min(at.x - anchor.x * size.width, window.width - size.width)),
                           std::max(0.0f, std::min(at.y - anchor.y * size.height, window.height - size.height))});
    addPanel(content(), "bg_stretch_dialog_2.png", {{}, size});

    auto& menu = content().add(make<Menu>(menuPriority()));
    // Empty pieces must be kept, because a label is found by its option's number: block is 8 and
    // needs the ninth piece, whatever stands before it.
    const auto labels = splitString(text("TXT_CHAT_EVENT_ALL"), "/s", EmptyPieces::keep);
    float top = size.height - 15;
    for (const PlayerOption option : options) {
        const auto code = static_cast<std::size_t>(option);
        // An option without a label gets no item, and top stays where it is, so the next one
        // closes up.
        if (code >= labels.size()) continue;
        menu.addItem(optionLooks(labels[code]), {.at = {size.width / 2, top}, .anchor = {0.5f, 1}},
                     slot(this, [this, option] { choose(option); }));
        top -= kOptionRow.height;
    }
}

bool OptionDialogView::touchBegan(const Touch& touch) {
    if (!content().covers(touch.now)) dismiss();
    return true;
}

void OptionDialogView::choose(PlayerOption option) {
    dismiss();
    // Without a player nothing is carried out here, and the callback below is all that happens.
    if (mPlayer) act(option, *mPlayer);
    if (isGuideMode && option == PlayerOption::addFriend && mPlayer && mPlayer->playerId == kGuidesPlayer) {
        GuideManage::shared().getNextGuideLayer();
    }
    optionTouchUpInside(option);
}

void OptionDialogView::act(PlayerOption option, const Hero& player) {
    auto& contacts = FriendControl::shared();
    const auto addAs = [&](EPlayerRelationType type) {
        contacts.requestAddFriends(player.playerId, player.name, type);
    };
    switch (option) {
        case PlayerOption::profile:
            return make<RoleOtherInfoView>(player.playerId)->show();
        case PlayerOption::addFriend:
            return addAs(EPlayerRelationType::friends);
        case PlayerOption::addTemporary:
            return addAs(EPlayerRelationType::temporary);
        case PlayerOption::mail:
            return make<SendMailAndPackView>(player.name)->show();
        case PlayerOption::privateChat:
            ChattingManager::shared().privateTarget = Hero{.name = player.name};
            ChatChannelView::shared().setPrivateType();
            return ChatChannelView::shared().show();
        case PlayerOption::block:
            return addAs(EPlayerRelationType::blacklist);
        case PlayerOption::remove:
            return contacts.requestDeleteFriends(player.playerId);
        case PlayerOption::takeMaster:
        case PlayerOption::takeApprentice:
            return contacts.sendTakeMaster(player.playerId);
        case PlayerOption::endApprenticeship:
            return contacts.sendLiftingRelationship(player.playerId);
        default:
            // kickOut ends here without effect; choose still reports it to the owner of the menu.
            break;
    }
}

}  // namespace game
