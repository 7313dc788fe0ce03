/*
 * Lists what founding a guild takes, asks for its name and sends the request. The conditions come
 * from server switches, read once for the list and again when the player confirms. found() then
 * tests name, level, item or diamonds, and gold in this order, and the first failure ends it with
 * the popup still open.
 */
#include "guild/screens/CreateUnionView.h"

#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "bag/buying/Wallet.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "engine/input/EditBox.h"
#include "engine/scene/Sprite.h"
#include "guild/UnionLook.h"
#include "guild/UnionManage.h"
#include "ui/Layout.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/TextRules.h"

namespace game {

namespace {

int foundingNeed(std::string_view serverSwitch) {
    return toInt(ServerSwitches::getValueByKey(serverSwitch));
}

// The initializers read the switches each time an object is made, so found() tests the values of
// that moment, not the ones displayed earlier.
struct FoundingNeeds {
    int level = foundingNeed("createUnionNeedPlayerLevel");
    int gold = foundingNeed("createUnionNeedMoney");
    // The founder needs one of these two.
    int diamonds = foundingNeed("createUnionNeedPoint");
    int item = foundingNeed("createUnionNeedProp");
};

}  // namespace

CreateUnionView::CreateUnionView() : FramedPopup(unionFrame({500, 450}, "TXT_UNION_CREATE")) {
    constexpr std::size_t kLongestName = 12;
    const ResPath images(kUnionImages);
    content().add(make<Label>(text("TXT_UNION_INPUTNAME")), {.at = {42, 370}, .anchor = {0, 0.5f}});
    mName = &content().add(make<EditBox>("com_editbox_bg.png", Size{420, 44}), {.at = {250, 328}});
    // The limit counts bytes, not characters: 12 plain ASCII letters fit, but only four characters
    // that take three bytes each.
    mName->setRule(atMostBytes(kLongestName));
    addRequirements();
    addButton(confirmButton(), {.at = {250, 54}}, slot<&CreateUnionView::found>(this));
}

void CreateUnionView::addRequirements() {
    const FoundingNeeds needs;
    // Filling the mark with nothing leaves just the wording, whose leading blanks are trimmed. A
    // text "/d Gold" and a need of 500 thus become "500 Gold".
    const std::string gold = fill(text("TXT_TASK_REWARD_GOLD"), {{"/d", ""}});
    const std::string lines[] = {fill(text("TXT_UNION_PROMPT_CREATE_NEED"), {{"/s", needs.diamonds}}),
                                 std::to_string(needs.gold) + " " + std::string(_my_ltrim(gold)),
                                 fill(text("TXT_UNION_LEVELREQUIRE"), {{"/d", needs.level}})};
    Node& panel = addPanel(content(), "com_editbox_bg.png", {{40, 100}, {420, 190}});
    panel.add(make<Sprite>("union_flower.png"), {.at = {34, 156}});
    panel.add(make<Label>(text("TXT_UNION_CREATEREQUIRE") + ":", TextStyle{.size = 24}),
              {.at = {62, 156}, .anchor = {0, 0.5f}});
    // The three lines stand at 112, 74 and 36. A fourth would be at -2, below the panel's edge.
    float y = 112;
    for (const std::string& line : lines) {
        panel.add(make<Sprite>("union_mark.png"), {.at = {34, y}});
        panel.add(fittedLabel(line, 345), {.at = {62, y}, .anchor = {0, 0.5f}});
        y -= 38;
    }
}

void CreateUnionView::found() {
    const FoundingNeeds needs;
    const Player& player = ownPlayer();
    if (mName->text().empty()) return PopHintBaseView::showMessage(text("TXT_UNION_INPUTNAME"));
    if (player.level < needs.level) {
        // Other screens fill in this text's level at "/s", so both marks are filled.
        return PopHintBaseView::showMessage(
            fill(text("TXT_UNION_LEVEL_MATCH"), {{"/d", needs.level}, {"/s", needs.level}}));
    }
    const bool hasItem = PackManage::shared().findProp(needs.item, PackType::items);
    // The item alone is enough. Diamonds are checked only when it is missing, so an owner of the
    // item is not stopped for lack of them.
    if (!hasItem && !Wallet::checkFunds(BuyType::point, needs.diamonds)) return;
    if (player.gold.amount < needs.gold) return PopHintBaseView::showMessage(text("TXT_UNION_GOLDNOTENOUGH"));
    UnionManage::shared().createUnion(mName->text());
    // Closes without waiting for the answer. The name has to be read before this, since its field
    // belongs to the popup.
    dismiss();
}

}  // namespace game
