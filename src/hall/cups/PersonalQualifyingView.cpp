/*
 * Builds the solo cup's screen from the ranking, the card and the menu, then fills the card as its
 * controller hands over a player, a score or a queue time. Presses leave through one callback that
 * carries the button's enum value, and the same value is the tag by which a button is found again.
 * Player info and score both ask the ranking whether its chosen row is masked, so the choice must
 * be settled before they are shown.
 */
#include "hall/cups/PersonalQualifyingView.h"

#include "actors/players/PlayerManage.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "engine/input/Menu.h"
#include "hall/cups/CupRanking.h"
#include "hall/rankings/RankingParts.h"
#include "items/model/PropManage.h"
#include "items/views/GoodsView.h"
#include "smithy/skills/RefiningGrids.h"

namespace game {
namespace {

constexpr const char *kSoloCupPictures = "UI/PersonalQualifying", *kStars = "***";
// The order counts: showIcons fills these from left to right and puts the pet into the last one.
constexpr SoloCupButton kCardIcons[] = {SoloCupButton::firstSkill, SoloCupButton::secondSkill, SoloCupButton::pet};

constexpr Color kSoloWins{0, 255, 0}, kSoloLosses{255, 0, 0};
// clang-format off
constexpr CardLine kSoloScoreLines[] = {
    {{160, 232}}, {{160, 199}},
    {{364, 232}, 85, kSoloWins}, {{563, 233}, 85, kSoloLosses}, {{364, 200}}, {{563, 200}},
    {{96, 112}, 65}, {{248, 112}, 45}, {{132, 80}},
    {{364, 112}, 85, kSoloWins}, {{563, 112}, 85, kSoloLosses}, {{364, 80}}, {{563, 80}}};
// clang-format on

// The switch's name says the opposite of what it does.
bool showsCombatPower() {
    // Any value but 0 shows the number on the card and also makes the details button visible.
    return toInt(ServerSwitches::getValueByKey("pvpcup_Fighting_off")) != 0;
}

}  // namespace

PersonalQualifyingView::PersonalQualifyingView(Callback<SoloCupButton> onButton, Callback<> onRank)
    : mOnButton(std::move(onButton)), mRanking(&add(make<CupRanking>(Cup::solo, std::move(onRank)))) {
    // Stands before both init calls, which name their pictures without a folder.
    const ResPath images("UI/Common", kSoloCupPictures, "UI/Vip");
    initRightUI();
    initMenu();
}

void PersonalQualifyingView::initRightUI() {
    auto& card = add(make<Sprite>("bg_Personal_Info.png"), {.at = {605, 100}, .anchor = {0, 0}});
    mVip = &card.add(make<Sprite>("vip1_small.png"), {.at = {306, 464}});
    mName = &addCardLine(card, {{100, 472}, 180});
    mTitle = &addCardLine(card, {{100, 444}, 180});
    mLevel = &addCardLine(card, {{442, 472}});
    mCombat = &addCardLine(card, {{442, 444}});
    mStealthNote = &addCardLine(card, {{442, 414}, 210, kMaskedColor});
    mScore = &card.add(make<CupScoreLabels>(kSoloScoreLines));
    mCupTime = &addCardLine(card, {{205, 163}, 440});
    mQueueTime = &addCardLine(card, {{card.size().width / 2 - 27, 26}, 290}, {0.5f, 0.5f});
}

void PersonalQualifyingView::initMenu() {
    mMenu = &add(make<Menu>());
    // The tag lets button() find the item later, so no member is kept for each button.
    const auto addButton = [this](SoloCupButton which, const Looks& looks, Point at) -> MenuItem& {
        return mMenu->addItem(looks, {.at = at, .tag = static_cast<int>(which)},
                              slot(this, [this, which] { mOnButton(which); }));
    };
    addButton(SoloCupButton::back, "ic_back_big_nor.png", {1280, 720}).setAnchor({1, 1});
    addButton(SoloCupButton::rules, "btn_Personal_Qualifying_Rule.png", {590, 608}).setAnchor({1, 0});
    // Hidden until showPlayerInfo puts somebody else on the card.
    addButton(SoloCupButton::ownCard, "btn_my_info.png", {1170, 414}).setVisible(false);
    // Visibility is settled once, here; showPlayerInfo only enables or disables the button.
    addButton(SoloCupButton::details, {"btn_Personal_Info.png", {}, "btn_Personal_Info_dis.png"}, {1170, 466})
        .setVisible(showsCombatPower());
    addButton(SoloCupButton::fightItems, "btn_my_property.png", {688, 130});
    addButton(SoloCupButton::queue, "btn_start_qualifying.png", {1180, 130});
    // exchange hands out the old x and stores the next, so the icons stand at 690, 800 and 910.
    for (float x = 690; const SoloCupButton icon : kCardIcons)
        addButton(icon, "icon_wu.png", {std::exchange(x, x + 110), 445});
}

MenuItem& PersonalQualifyingView::button(SoloCupButton which) const {
    // The result is dereferenced unchecked, so each value of SoloCupButton needs its button from
    // initMenu.
    return *mMenu->childWithTag<MenuItem>(static_cast<int>(which));
}

// ---- the card

bool PersonalQualifyingView::isMasked() const {
    // With no row chosen the card is not masked.
    return mRanking->chosen() && mRanking->chosen()->isMasked();
}

// The Ref keeps the player alive for shownPlayer(), also while the card shows stars. The buttons
// and the VIP picture are set before the masked case returns, so nothing of the previous card is
// left on them.
void PersonalQualifyingView::showPlayerInfo(Player& player) {
    mPlayer = &player;
    button(SoloCupButton::ownCard).setVisible(player.uid != ownPlayer().uid);
    button(SoloCupButton::details).setEnabled(!isMasked());
    mVip->setVisible(!isMasked() && player.getIsVip());
    if (isMasked()) return showMaskedCard();

    const ResPath images("UI/Icon");
    mVip->show(player.getVipSmallIcon());
    mName->show(player.name);
    mLevel->show(std::to_string(player.level));
    mCombat->show(showsCombatPower() ? std::to_string(player.totals.combat) : kStars);
    showTitle(player);
    showIcons(player);
}

// The null icons bring back the empty picture, and the false disables them, so no skill or pet can
// be opened from here.
void PersonalQualifyingView::showMaskedCard() {
    for (ColumnLabel* label : {mName, mTitle, mLevel, mCombat}) label->show(kStars);
    for (const SoloCupButton icon : kCardIcons) showIcon(icon, nullptr, false);
}

void PersonalQualifyingView::showTitle(const Player& player) {
    const std::string title = player.getCurrentTitle();
    mTitle->show(title.empty() ? text("TXT_UNION_GERENPAIWEI_3") : title);
}

void PersonalQualifyingView::showIcons(const Player& player) {
    std::vector<Ref<Node>> icons;
    if (const auto* weapon = player.getEquipment<Weapon>(WearType::weapon)) {
        for (const int sid : weapon->refinedSkills) {
            // Ids of 0 or less and unknown skills are passed over without leaving a gap: if only
            // the second id is valid, its picture comes first.
            const EquipSkill* skill = sid > 0 ? PropManage::shared().equipmentSkillWithSkillID(sid) : nullptr;
            if (skill) icons.push_back(makeSkillPicture(skill));
        }
    }
    // Brings the list to exactly three entries, padding with null. One skill and a pet give skill,
    // null, pet.
    icons.resize(std::size(kCardIcons));
    if (const Prop* pet = player.getEquipment(WearType::pet)) icons.back() = make<GoodsView>(pet);
    // On the player's own card an empty icon can still be pressed; on another's it is disabled.
    for (std::size_t i = 0; i < icons.size(); ++i) showIcon(kCardIcons[i], icons[i], player.uid == ownPlayer().uid);
}

void PersonalQualifyingView::showIcon(SoloCupButton which, const Ref<Node>& icon, bool opensEmpty) {
    const ResPath images("UI/Common", kSoloCupPictures, "UI/Vip");
    button(which).setLooks(icon ? Look(icon) : Look("icon_wu.png"));
    button(which).setEnabled(icon || opensEmpty);
}

void PersonalQualifyingView::showPlayerScore(const CupScore& score, bool isOwn) {
    // An empty text removes the note that an earlier score may have left.
    mStealthNote->show(isOwn && score.stealth != 0 ? text("TXT_PVPRANK_GERENPAIWEI_02") : "");
    isMasked() ? mScore->showEverywhere(kStars) : mScore->show(score);
}

void PersonalQualifyingView::showCupTime(std::string_view time) {
    mCupTime->show(time);
}

void PersonalQualifyingView::showQueue(std::optional<int> seconds) {
    const ResPath images(kSoloCupPictures, "UI/Vip");
    // One button both joins and cancels. A wait of 0 seconds still counts as queued, because the
    // optional is tested and not its number.
    button(SoloCupButton::queue).setLooks(seconds ? "btn_cancel_qualifying.png" : "btn_start_qualifying.png");
    // The player can't go back while he is queued; he has to cancel first.
    button(SoloCupButton::back).setEnabled(!seconds);
    mQueueTime->show(seconds ? fill(text("TXT_UNION_GERENPAIWEI_4"), {{"/s", *seconds}}) : "");
}

}  // namespace game
