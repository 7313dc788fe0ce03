/*
 * Shows the roles of an account as a row of cards and lets the player enter with one or delete it.
 * A tap makes a card the chosen one, and the buttons send its tag with the account to the server.
 * The handlers registered in the constructor take the answers: an entry goes on to openEntrance, a
 * deletion removes the card and lays out the row again. mChosen points to a card in that row, so
 * it must be cleared before its card goes.
 */
#include "login/roles/SelectRoleView.h"

#include "actors/looks/PlayerFigure.h"
#include "actors/players/Player.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/input/Menu.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Label.h"
#include "login/roles/Entrance.h"
#include "ui/Layout.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/SpriteText.h"

namespace game {

// The card of a role. The card has a frame while it is pressed or chosen.
class RoleItemView : public MenuItem {
  public:
    RoleItemView(const Player& role, bool isRed, Callback<MenuItem&> onTap);

  private:
    void showState() override;
    void addLine(std::string_view line, Color color, const Place& place, float widest);

    Node* mFrame = nullptr;
};

RoleItemView::RoleItemView(const Player& role, bool isRed, Callback<MenuItem&> onTap)
    : MenuItem(isRed ? "bg_character_role_item_red.png" : "bg_character_role_item_bule.png", std::move(onTap)) {
    setPressEffect(PressEffect::none);
    add(make<PlayerFigure>(role), {.at = {8, 185}, .order = 1});
    addLine(role.name, {253, 227, 226}, {.at = {96, 230}, .order = 2}, 176);
    if (!role.guildName.empty()) {
        addLine(role.guildName, {255, 240, 240}, {.at = {185, 200}, .anchor = {1, 0.5f}, .order = 2}, 120);
    }
    add(levelText(role.level, ' '), {.at = {35, 200}, .anchor = {0.5f, 0.5f}, .order = 2});
    mFrame = &add(make<Sprite>("btn_charactor_box.png"), {.at = {size().width / 2, size().height / 2}, .order = 10});
    mFrame->setVisible(false);
}

void RoleItemView::addLine(std::string_view line, Color color, const Place& place, float widest) {
    auto& label = add(make<Label>(line, TextStyle{.color = color}), place);
    shrinkToWidth(label, widest);
}

void RoleItemView::showState() {
    MenuItem::showState();
    // The frame is null until the constructor has added it, so an earlier call changes only the
    // base state.
    if (mFrame) mFrame->setVisible(isSelected() || isHighlighted());
}

SelectRoleView::SelectRoleView(const std::vector<Ref<Player>>& roles, int account)
    : QueueKeeper(kLoginQueue, {.interval = 0.1f, .posts = false}), mAccount(account) {
    // 16 and 209 are also the answers that mRequest is made with, so a number changed here must be
    // changed there too.
    on<&SelectRoleView::readEntry>(16);
    on<&SelectRoleView::readStrayCreation>(18);
    on<&SelectRoleView::readDeletion>(209);

    const ResPath images("UI/charactor");
    add(make<Sprite>("bg_character.jpg"), {.at = {0, 0}, .anchor = {0, 0}});
    mStrip = &add(make<ScrollView>(Size{1280, 300}, Direction::horizontal), {.at = {0, 260}});
    add(make<Label>(text("TXT_LOGIN_HEFU_ZHUYI_DSP"), TextStyle{.size = 24, .box = {240, 0}, .align = Align::left}),
        {.at = {30, 250}, .anchor = {0, 1}});
    auto& buttons = add(make<Menu>());
    buttons.addItem("btn_charactor_delete.png", {.at = {436, 100}}, slot<&SelectRoleView::askToDelete>(this));
    buttons.addItem("charactor_button_nor.png", {.at = {844, 100}}, slot<&SelectRoleView::enter>(this));

    mCards = &mStrip->content().add(make<Menu>());
    for (const auto& role : roles) {
        // The count is taken before the card is added: the first card finds 0 and is red, the
        // second finds 1 and is not.
        const bool isRed = mCards->children().size() % 2 == 0;
        mCards->add(make<RoleItemView>(*role, isRed, slot<&SelectRoleView::choose>(this)),
                    {.anchor = {0, 0}, .tag = role->uid});
    }
    updateRoleItems();
}

void SelectRoleView::updateRoleItems() {
    // Two cards bring x to 20 + 2 * 213 = 446. In a strip 1280 wide the margin is then 417, which
    // centres the row, and scrolling is off. Six cards bring x to 1298 and the margin to -9, so
    // the row can be scrolled and starts at its middle.
    float x = 20;
    for (const auto& card : mCards->children()) {
        card->setPosition({x, 22.5f});
        x += 213;
    }
    const float margin = (mStrip->size().width - x) / 2;
    mStrip->content().setSize({x, mStrip->size().height});
    mStrip->setScrollable(margin < 0);
    mStrip->stopScrolling();
    mStrip->setOffset({margin, 0});
}

void SelectRoleView::choose(MenuItem& card) {
    // The old card is cleared first, so that a second tap on the same card leaves it highlighted.
    if (mChosen) mChosen->setHighlighted(false);
    mChosen = &card;
    card.setHighlighted(true);
}

bool SelectRoleView::checkChosen() const {
    if (!mChosen) PopHintBaseView::showMessage(text("TXT_LOGIN_WARN_HAS_NO_SELECT_ROLE"));
    return mChosen != nullptr;
}

void SelectRoleView::enter() {
    if (checkChosen()) sendForChosen(207);
}

void SelectRoleView::askToDelete() {
    // Without a chosen card the player gets the hint; while a request is pending nothing happens
    // at all.
    if (!checkChosen() || mRequest->isPending()) return;
    AlertView::ask({.message = text("TXT_LOGIN_ROLE_DELETE_CONFIRM")}, slot(this, [this] { sendForChosen(208); }));
}

void SelectRoleView::sendForChosen(int request) const {
    // The card may have gone while the player was asked, because an earlier deletion has been answered.
    if (mChosen) mRequest->send(SendablePack(3000, request).writeInt(mAccount).writeInt(mChosen->tag()));
}

void SelectRoleView::readEntry(PackageUnit& in) {
    const auto entrance = static_cast<Entrance>(in.readByte());
    // Other numbers, unknown ones included, are dropped here without a message; only a cut record
    // reaches the alert below.
    if (entrance != Entrance::hall && entrance != Entrance::firstFight) return;
    if (!openEntrance(entrance, in, mAccount)) AlertView::tell(text("TXT_LOGIN_WARN_NOT_LOGIN"));
}

void SelectRoleView::readDeletion(PackageUnit& in) {
    const int uid = in.readInt();
    Node* card = mCards->childWithTag(uid);
    if (!card) return gameLog.error("[CMD_RES_DELETE_ROLE] Error: find uid:{} failed.", uid);
    // Must come before the removal. Otherwise checkChosen would still pass, and sendForChosen
    // would read the tag of a card that is gone.
    if (card == mChosen) mChosen = nullptr;
    // A press may be under way on this very card, so it is given up while the card still exists.
    mCards->dropPress();
    card->remove();
    updateRoleItems();
}

void SelectRoleView::readStrayCreation() {
    gameLog.error("Maybe there has a error....");
}

}  // namespace game
