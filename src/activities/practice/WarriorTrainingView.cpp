/*
 * Shows the player's trained attributes, the current master and the progress, and offers three
 * kinds of training and a change of the master. The window keeps no training data of its own: it
 * reads WarriorTrainingMgr and the player's record, sends requests through the manager, and
 * redraws when the manager's or the bag's queue reports something. Item trainings and the change
 * pass through holdsOrOffers, while the diamond training first asks for consent to its price and
 * checks the conditions again after that.
 */
#include "activities/practice/WarriorTrainingView.h"

#include <fmt/format.h>

#include <cmath>

#include "actors/players/PlayerManage.h"
#include "actors/tables/PlayerBasicInfoConfig.h"
#include "bag/PackManage.h"
#include "bag/buying/BuyView.h"
#include "core/Colors.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "engine/input/TableView.h"
#include "engine/scene/Sprite.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/ScrollTextView.h"
#include "ui/text/SpriteText.h"
#include "ui/widgets/ProgressView.h"

namespace game {

namespace {

using TrainingKind = WarriorTrainingMgr::Kind;
using TrainingItem = WarriorTrainingMgr::Item;

// What the window shows for one attribute type. cap points to a member of PlayerBasicInfo, so one
// row of the table serves all player levels.
struct Master {
    const char* attribute;
    int PlayerBasicInfo::*cap;
    const char *about, *picture;
};

// In the order of kAttributeTypes.
constexpr Master kMasters[] = {
    {"TXT_MENU_TIPS_HP", &PlayerBasicInfo::lifeMax, "TXT_VIP_XUNLIAN_JINGLING10", "shengming.png"},
    {"TXT_MENU_CRIT", &PlayerBasicInfo::criticalMax, "TXT_VIP_XUNLIAN_JINGLING11", "kuangye.png"},
    {"TXT_PACKAGE_DMG", &PlayerBasicInfo::damageMax, "TXT_VIP_XUNLIAN_JINGLING8", "shoulie.png"},
    {"TXT_PACKAGE_DTR", &PlayerBasicInfo::decrDamageMax, "TXT_VIP_XUNLIAN_JINGLING9", "shouhu.png"},
    {"TXT_PACKAGE_ATK", &PlayerBasicInfo::phyAttackMax, "TXT_VIP_XUNLIAN_JINGLING1", "yongqi.png"},
    {"TXT_PACKAGE_MTK", &PlayerBasicInfo::magicAttackMax, "TXT_VIP_XUNLIAN_JINGLING2", "huiyao.png"},
    {"TXT_PACKAGE_DEF", &PlayerBasicInfo::phyDefMax, "TXT_VIP_XUNLIAN_JINGLING3", "jinji.png"},
    {"TXT_PACKAGE_MDEF", &PlayerBasicInfo::magicDefMax, "TXT_VIP_XUNLIAN_JINGLING4", "fuwen.png"},
    {"TXT_PACKAGE_LUCK", &PlayerBasicInfo::luckMax, "TXT_VIP_XUNLIAN_JINGLING5", "xingyun.png"},
    {"TXT_PACKAGE_RES", &PlayerBasicInfo::tenacityMax, "TXT_VIP_XUNLIAN_JINGLING6", "jianyi.png"},
    {"TXT_PACKAGE_AGI", &PlayerBasicInfo::talentMax, "TXT_VIP_XUNLIAN_JINGLING7", "fengxing.png"},
};

// A type that this version doesn't know is shown as the first.
int shownType(int type) {
    return type < std::ssize(kMasters) ? type : 0;
}

const PlayerBasicInfo& ownLevelInfo() {
    // Looked up at each call, so base values, caps and the needed points follow the player's
    // level.
    return PlayerBasicInfoConfig::shared().levels[ownPlayer().level];
}

// In single precision: in double precision the rounding up would at times give one diamond more.
float diamondTrainingCost() {
    // Widened before subtracting, so the difference can't overflow.
    const auto missing = std::int64_t{ownLevelInfo().trainingExp} - WarriorTrainingMgr::shared().trainingExp;
    const float cost = static_cast<float>(missing) * toFloat(ServerSwitches::getValueByKey("TrainingExpToPoint"));
    // At a rate of 0.25, 101 missing points cost 25.25, so 26 diamonds; with more points than
    // needed the product is negative and the cost 0.
    return std::max(0.f, std::ceil(cost));
}

// Whether the player holds the item; if not, the buy window offers it. Also false while a request is pending, which may
// be using up the last item.
bool holdsOrOffers(TrainingItem item) {
    if (WarriorTrainingMgr::shared().isTraining()) return false;
    if (WarriorTrainingMgr::heldCount(item) > 0) return true;
    // The purchase doesn't continue the training; the player has to press the button again.
    BuyView::offer(WarriorTrainingMgr::sidOf(item));
    return false;
}

}  // namespace

WarriorTrainingView::WarriorTrainingView()
    : FramedPopup({.title = "training_title.png",
                   .picture = "training_bg.png",
                   .closeButton = "ic_back_big_nor_2.png",
                   .folders = {"UI/WarriorTraining", "UI/Common", "UI/Icon"}}) {
    const ResPath pictures = images();
    content().add(make<Sprite>("training_info_text.png"), {.at = {197, 510}});
    mAttributes = &content().add(make<TableView>(Size{314, 252}, 21, slot<&WarriorTrainingView::fillRow>(this)),
                                 {.at = {40, 232}});
    content().add(make<ScrollTextView>(text("TXT_VIP_XUNLIAN_DSP"), Size{306, 160}), {.at = {44, 42}});
    addMaster();
    addTrainings();
    // Shows what the manager still holds from earlier replies; item counts, master and progress
    // wait for updateData.
    showState();

    observe<&WarriorTrainingView::updateData>(WarriorTrainingMgr::kQueue);
    // A change in the bag alters the item counts, and no training reply need come with it.
    observe<&WarriorTrainingView::updateData>(PackManage::kQueue);
    // Sent after subscribing, so the report of the reply finds the window listening.
    WarriorTrainingMgr::shared().requestTrainingInfoFromServer();
}

void WarriorTrainingView::addMaster() {
    content().add(make<Sprite>("training_choose_text.png"), {.at = {622, 510}});
    // This picture stays until the first updateData puts that of the current master in its place.
    mMaster = &content().add(make<Sprite>("shouhu.png"), {.at = {530, 405}});
    mMasterText = &content().add(make<ScrollTextView>("", Size{415, 68}), {.at = {415, 246}});
    addButton("btn_trainingchange_nor.png", {.at = {745, 405}}, slot<&WarriorTrainingView::changeMaster>(this));
}

void WarriorTrainingView::addTrainings() {
    content().add(make<Sprite>("training_complete_text.png"), {.at = {622, 202}});
    mProgress = &content().add(
        make<ProgressView>("training_progress_bg.png", "training_progress_bar.png", ProgressView::Text::fixed),
        {.at = {622, 168}, .anchor = {0.5f, 0.5f}});
    mProgress->setDisplayText(text("TXT_VIP_XUNLIAN_DIANSHU"));
    addButton("btn_trainingcommon_nor.png", {.at = {468, 116}},
              slot(this, [this] { trainWithItem(TrainingKind::normal, TrainingItem::normal); }));
    mSenior = &addButton({"btn_trainingsenior_nor.png", {}, "btn_trainingsenior_dis.png"}, {.at = {622, 116}},
                         slot(this, [this] { trainWithItem(TrainingKind::senior, TrainingItem::senior); }));
    mDiamonds = &addButton({"btn_trainingdevil_nor.png", {}, "btn_trainingdevil_dis.png"}, {.at = {776, 116}},
                           slot<&WarriorTrainingView::offerDiamondTraining>(this));
    mNormalCount = &addItemCount("jianba.png", {468, 72});
    mSeniorCount = &addItemCount("gaojijianba.png", {622, 72});
    mAllowance = &content().add(make<Label>("", TextStyle{.size = 16, .color = kPopupTextColor}), {.at = {622, 44}});
}

Label& WarriorTrainingView::addItemCount(const char* icon, Point at) {
    content().add(make<Sprite>(icon), {.at = at, .anchor = {1, 0.5f}}).scaleTo({34, 0});
    // The icon ends at the given point and the count begins 4 to the right of it.
    return content().add(make<Label>(), {.at = at + Point{4, 0}, .anchor = {0, 0.5f}});
}

void WarriorTrainingView::updateData() {
    const auto& training = WarriorTrainingMgr::shared();
    const ResPath pictures = images();
    mNormalCount->setText(std::to_string(WarriorTrainingMgr::heldCount(TrainingItem::normal)));
    mSeniorCount->setText(std::to_string(WarriorTrainingMgr::heldCount(TrainingItem::senior)));
    const Master& master = kMasters[shownType(training.masterType)];
    mMaster->show(master.picture);
    mMasterText->setContent(text(master.about));
    const int needed = ownLevelInfo().trainingExp;
    mProgress->setMaxValue(needed);
    mProgress->setCurValue(training.trainingExp);
    mProgress->setDisplayText(fmt::format("{}: {}/{}", text("TXT_VIP_XUNLIAN_DIANSHU"), training.trainingExp, needed));
    showState();
}

// What the window shows already before the server has answered.
void WarriorTrainingView::showState() {
    const auto& training = WarriorTrainingMgr::shared();
    mAllowance->setText(fill(text("TXT_VIP_XUNLIAN_TIP"), {{"/d", training.seniorAllowance}}));
    // After a request without an answer the manager sets both allowances to 0 and posts its queue,
    // so these two buttons stay disabled until a state arrives.
    mSenior->setEnabled(training.seniorAllowance > 0);
    mDiamonds->setEnabled(training.diamondAllowance > 0);
    mAttributes->reload(training.attributeTypes.size());
}

void WarriorTrainingView::fillRow(TableCell& cell) {
    const int told = WarriorTrainingMgr::shared().attributeTypes[static_cast<std::size_t>(cell.row())];
    const int type = shownType(told);
    // One member pointer reads both the base value from the level table and the trained value from
    // the player's record.
    const auto value = kAttributeTypes[type].value;
    const int base = ownLevelInfo().*value, cap = ownLevelInfo().*kMasters[type].cap;
    // An unknown type borrows the name and base of type 0 but not its trained value, which belongs
    // to another attribute.
    const int trained = type == told ? ownPlayer().training.*value : 0;
    const float y = cell.size().height / 2;

    cell.add(make<ColorLayer>(cell.row() % 2 ? Color{99, 30, 42} : Color{63, 9, 19}, 255, cell.size()));
    cell.add(make<Label>(text(kMasters[type].attribute) + ":", TextStyle{.size = 18, .color = kPopupTextColor}),
             {.at = {4, y}, .anchor = {0, 0.5f}});
    cell.add(make<SpriteText>("font_attribute_1", std::to_string(base)), {.at = {178, y}, .anchor = {1, 0.5f}});
    cell.add(make<SpriteText>("font_attribute_2", fmt::format("+ {}", trained)), {.at = {182, y}, .anchor = {0, 0.5f}});
    // The cap limits the trained part alone, and the number in brackets is the highest total. With
    // base 100 and cap 50, 30 trained points show 100, + 30 and (150); from 50 on it says (MAX).
    cell.add(make<SpriteText>("font_attribute_1", trained < cap ? fmt::format("({})", cap + base) : "(MAX)"),
             {.at = {312, y}, .anchor = {1, 0.5f}});
}

void WarriorTrainingView::changeMaster() {
    if (holdsOrOffers(TrainingItem::change)) WarriorTrainingMgr::shared().requestChangeAttributeFromServer();
}

void WarriorTrainingView::trainWithItem(TrainingKind kind, TrainingItem item) {
    // The senior allowance isn't looked at here; showState disables that button when it is 0.
    if (holdsOrOffers(item)) WarriorTrainingMgr::shared().requestTrainingByType(kind);
}

void WarriorTrainingView::offerDiamondTraining() {
    // The price depends on the training points, which the pending reply may change.
    if (WarriorTrainingMgr::shared().isTraining()) return;
    const float cost = diamondTrainingCost();
    AlertView::ask(
        Alert{.message = fill(text("TXT_VIP_XUNLIAN_XIAOHAOZUANSHI"), {{"/d", fmt::format("{:.0f}", cost)}})},
        slot(this, [this, cost] { trainWithDiamonds(cost); }));
}

void WarriorTrainingView::trainWithDiamonds(float agreedCost) {
    const auto& training = WarriorTrainingMgr::shared();
    // The question may have stood open for a while, so what was true when it appeared is checked
    // again.
    if (training.isTraining() || training.diamondAllowance < 1) return;
    // Both costs are whole numbers from the same calculation, so an exact comparison works. If 75
    // was agreed and the price is now 60, a new question names 60.
    if (diamondTrainingCost() != agreedCost) return offerDiamondTraining();
    if (static_cast<float>(ownPlayer().diamonds.amount) < agreedCost)
        return PopHintBaseView::showMessage(text("TXT_CHAT_WARN_POINT_NOT_ENOUGH"));
    WarriorTrainingMgr::shared().requestTrainingByType(TrainingKind::diamonds);
}

}  // namespace game
