/*
 * Asks for a new name in an edit box whose title, tip, length limit and hint come from one row of
 * a table, picked by the card's type. The constructor builds the box from that row, complaint()
 * looks the row up again on OK, and send() passes the typed text along with the use of the card.
 */
#include "bag/popups/RenameView.h"

#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "core/Colors.h"
#include "core/Texts.h"
#include "engine/input/EditBox.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "ui/buttons/TextRow.h"

namespace game {

namespace {

// What differs between the kinds of renaming: title is a picture, while tip and emptyHint are keys
// of texts.
struct Renaming {
    const char *title, *tip, *emptyHint;
    int longest;  // in characters
    std::string (*presentName)(const Player&);
};

// Gives an empty name when no pet is worn, so the edit box then has an empty placeholder.
std::string nameOfFightingPet(const Player& player) {
    const Prop* pet = player.getEquipment(WearType::pet);
    return pet ? pet->name() : "";
}

// In the order of RenameType.
constexpr Renaming kRenamings[] = {
    {"pack_rolerename_text.png", "TXT_LOGIN_SHURU_MINGZI", "TXT_LOGIN_ROLE_NAME_NOT_EXIST", 12,
     [](const Player& player) { return player.name; }},
    {"pack_unionrename_text.png", "TXT_LOGIN_SHURU_GONGHUIMINGZI", "TXT_UNION_INPUTNAME", 16,
     [](const Player& player) { return player.guildName; }},
    {"pack_petrename_text.png", "TXT_VIP_PET_NAME", "TXT_VIP_PET_NO_NAME", 12, nameOfFightingPet},
    {"txt_corps_rename_card.png", "TXT_TREA_PVPCUPCORPS_GAIMIN", "TXT_UNION_INPUTNAME", 18,
     [](const Player& player) { return player.teamName; }},
};

const Renaming& renamingOf(RenameType type) {
    const auto index = static_cast<std::size_t>(type);
    // A number outside the table falls back to row 0. The cast makes a negative one huge, so a
    // single comparison covers both ends: 4 and -1 both give the role's row.
    return kRenamings[index < std::size(kRenamings) ? index : 0];
}

}  // namespace

RenameView::RenameView(PackageProp& card, RenameType type)
    : PackPopViewBase(card, {.size = {410, 220}, .picture = "alarmview_bg_3.png", .folders = {"UI/Pack", "UI/Mall"}}),
      mType(type) {
    const ResPath pictures = images();
    const Renaming& renaming = renamingOf(type);
    const TextStyle style{.color = kPopupTextColor, .align = Align::left};
    content().add(make<Sprite>(renaming.title), {.at = {205, 195}});
    content().add(make<Label>(text(renaming.tip), style), {.at = {20, 130}, .anchor = {0, 0}});
    mName =
        &content().add(make<EditBox>("com_editbox_bg.png", Size{370, 50}, style), {.at = {20, 70}, .anchor = {0, 0}});
    mName->setPlaceholder(renaming.presentName(ownPlayer()), kPopupTextColor);
    mName->setMaxLength(renaming.longest);
    addOkButton(textButton("btn_revert_image_nor.png", kConfirm, "ui_bmfont_24_nor.fnt"), {205, 35});
}

std::string RenameView::complaint() const {
    return mName->text().empty() ? text(renamingOf(mType).emptyHint) : "";
}

void RenameView::send(PackType pack, int position) const {
    PackManage::shared().sendUseProp(pack, position, {mName->text()});
}

}  // namespace game
