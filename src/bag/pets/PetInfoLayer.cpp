/*
 * Shows one pet on a page: figure, name, six rows of values, and a column each for wears and
 * skills. The constructor builds the fixed nodes once; initWithPet() then stores the pet and runs
 * the update methods, which refill their parts or empty them when there is no pet. What a tap
 * needs travels with the nodes: a skill icon carries its texts, a wear cell its item. Taking an
 * item off only sends a request, so the page changes when initWithPet() is called again.
 */
#include "bag/pets/PetInfoLayer.h"

#include <fmt/core.h>

#include <algorithm>

#include "actors/looks/PetSprite.h"
#include "bag/PackManage.h"
#include "bag/details/PropDetailView.h"
#include "bag/details/SkillInfoView.h"
#include "bag/pets/PackPropGrid.h"
#include "bag/pets/PetManager.h"
#include "bag/pets/PetPage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/Sprite.h"
#include "items/model/PropRecords.h"
#include "ui/Layout.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/tiles/BaseContainer.h"
#include "ui/widgets/ProgressView.h"

namespace game {

namespace {

// The value in a row, and which of the pet's natures is added to it.
struct PetStat {
    int Attributes::*value;
    std::size_t nature;
};
// In the order of the rows from the top, so there must be as many entries as mRows has rows. The
// second number is an index into Pet::natures, which has another order: the second row shows
// phyAttack and adds natures[3].
constexpr PetStat kPetStats[] = {{&Attributes::life, 0},   {&Attributes::phyAttack, 3}, {&Attributes::magicAttack, 1},
                                 {&Attributes::phyDef, 4}, {&Attributes::magicDef, 2},  {&Attributes::tenacity, 5}};

// The columns of wears and skills have four cells each. Between the default and the advanced skill there is one for
// each group of passive skills.
constexpr int kColumnCells = 4, kDefaultSkillCell = 0, kAdvancedSkillCell = 3;
constexpr int kLevelsPerSkillGroup = 20;
constexpr const char* kNotAdvancedLock = "pet_lock_60.png";

// Counts cells from the top: cell 0 lies at y 532 and cell 3 at 532 - 252 = 280.
Point inColumn(float x, int cell) {
    return {x, 532 - 84 * static_cast<float>(cell)};
}

Ref<Sprite> makeColumnIcon(const std::string& icon) {
    const auto sprite = make<Sprite>(icon);
    sprite->scaleTo({70, 70});
    return sprite;
}

SkillLines petSkillLines(const Buff& skill) {
    return {.name = skill.name,
            .kind = text("TXT_MALL_AID"),
            .quality = text("TXT_MALL_GENERAL"),
            .description = skill.description};
}

SkillLines petSkillLines(const PetSkillPassive& skill) {
    return {.name = skill.name,
            .nameColor = skill.getSkillQualityColor(),
            .kind = text("TXT_MALL_AID"),
            .quality = skill.getSkillQuality(),
            .qualityColor = skill.getSkillQualityColor(),
            .description = skill.description};
}

// The icon carries the texts that a tap on it shows.
template <class Skill>
void addSkillCell(BaseContainer& column, int cell, const Skill* skill) {
    if (!skill || skill->icon.empty()) return;
    const auto icon = makeColumnIcon(skill->icon);
    // showSkillInfo() unboxes exactly this type, which is why both kinds of skill are turned into
    // SkillLines first.
    icon->setUserObject(box(petSkillLines(*skill)));
    column.addCell(icon, 0, cell);
}

}  // namespace

PetInfoLayer::PetInfoLayer(Mode mode) {
    const ResPath images(kPetPictures);
    setSize(kPetHalf);
    add(make<Sprite>("pet_petview_bg.png"), {.at = {0, 0}, .anchor = {0, 0}});
    mFigure = &add(make<Node>(), {.at = {240, 375}});
    mWears = &add(make<Node>());
    mSkills = &add(make<BaseContainer>(Size{80, 80}, kColumnCells, [](int cell) { return inColumn(424, cell); }));
    mSkills->setActionEnabled(Gesture::doubleTap, false);
    mSkills->onGesture(slot<&PetInfoLayer::showSkillInfo>(this));

    mName = &add(make<Label>("", TextStyle{.size = 26}), {.at = {240, 608}});
    float y = 205;
    for (Row& row : mRows) {
        // Takes y by reference, so each row lands 34 below the last one: 205 for the first, 35 for
        // the sixth.
        const auto addValue = [&](float x, Color color) {
            return &add(make<Label>("", TextStyle{.size = 18, .color = color}), {.at = {x, y}, .anchor = {0, 0.5f}});
        };
        row = {addValue(132, kWhite), addValue(184, kPetGainColor), addValue(352, kWhite)};
        y -= 34;
    }
    // In a popup mExpBar stays null, and updateExpBar() and onPetAddExp() return at once because
    // of that.
    if (mode == Mode::popup) return;

    mExpBar = &add(make<ProgressView>("pet_progressbar_bg.png", "pet_progressbar.png", ProgressView::Text::numbers),
                   {.at = {240, 256}, .anchor = {0.5f, 0.5f}});
    mExpBar->setVisible(false);
}

PetInfoLayer::~PetInfoLayer() = default;

void PetInfoLayer::initWithPet(const Pet* pet) {
    const ResPath images(kPetPictures, "UI/WeaponUp", "UI/Skill");
    mPet = pet;
    updatePetWears();
    updateSkillIcon();
    updateLabels();
    updateExpBar();
    updatePetActor();
}

void PetInfoLayer::updateLabels() {
    if (!mPet) {
        mName->setText("");
        for (const Row& row : mRows) {
            for (Label* label : {row.stat, row.bonus, row.personal}) label->setText("");
        }
        return;
    }
    mName->setText(mPet->name());
    mName->setColor(petNameColor(*mPet));
    shrinkToWidth(*mName, 340);

    const Buff* skill = mPet->getDefaultSkill();
    // One text for each row, in row order; a level of 7 is written as 07, and a pet without a
    // default skill leaves the fifth text empty.
    const std::string personal[] = {mPet->getSexText(),       fmt::format("{:02}", mPet->level),
                                    mPet->row().kind,         colorToString(mPet->getColor()),
                                    skill ? skill->name : "", std::to_string(mPet->freeNaturePoints())};
    const Attributes stats = mPet->getAttributes();
    for (std::size_t i = 0; i < mRows.size(); ++i) {
        mRows[i].stat->setText(std::to_string(stats.*kPetStats[i].value));
        mRows[i].bonus->setText(fmt::format(" + {}", mPet->natures[kPetStats[i].nature]));
        mRows[i].personal->setText(personal[i]);
        // The widths keep the labels of a row apart: stat begins at x 132 and gets 50, so it ends
        // at 182, before the bonus at 184.
        shrinkToWidth(*mRows[i].stat, 50);
        shrinkToWidth(*mRows[i].bonus, 64);
        shrinkToWidth(*mRows[i].personal, 108);
    }
}

void PetInfoLayer::onPetAddExp(int exp) {
    if (!mExpBar || !mPet) return;
    const Attributes now = mPet->getAttributes(), then = exp > 0 ? mPet->addExp(exp)->getAttributes() : now;
    for (std::size_t i = 0; i < mRows.size(); ++i) {
        const auto& [value, nature] = kPetStats[i];
        // The gain is joined with the nature: a value of 120 that would become 135, with a nature
        // of 10, shows + 25. With no experience to add, the plain nature is left. The sum is made
        // in 64 bits, since it could pass the range of int before the subtraction.
        mRows[i].bonus->setText(fmt::format("+ {}", std::int64_t{then.*value} + mPet->natures[nature] - now.*value));
        shrinkToWidth(*mRows[i].bonus, 64);
    }
}

void PetInfoLayer::updateExpBar() {
    if (!mExpBar) return;
    mExpBar->setVisible(static_cast<bool>(mPet));
    if (!mPet) return;
    mExpBar->setMaxValue(mPet->getExp());
    mExpBar->setCurValue(mPet->exp);
}

void PetInfoLayer::updatePetActor() {
    mFigure->removeChildren();
    if (mPet) mFigure->add(make<PetSprite>(*mPet)).schedule<&PetSprite::update>(0.1f);
}

void PetInfoLayer::updatePetWears() {
    mWears->removeChildren();
    if (!mPet) return;
    for (int cell = 0; cell < kColumnCells; ++cell) {
        const Place place{.at = inColumn(56, cell), .anchor = {0.5f, 0.5f}};
        // A pet that isn't advanced shows a lock in all four cells; an advanced one gets a cell
        // only where it wears something. So the handlers below never meet an empty cell, and use
        // heldBy() without a test.
        if (!mPet->isPetAdvanced()) {
            mWears->add(make<Sprite>(kNotAdvancedLock), place);
        } else if (PackageProp* worn = findSlot(mPet->wears, cell)) {
            mWears->add(make<PackPropGrid>(worn, PackPropGrid::Ground::lattice), place)
                .setEvents({.click = slot<&PetInfoLayer::showWearDetails>(this),
                            .doubleClick = slot<&PetInfoLayer::takeOff>(this)});
        }
    }
}

void PetInfoLayer::updateSkillIcon() {
    mSkills->cleanupLayer(0);
    if (!mPet) return;
    addSkillCell(*mSkills, kDefaultSkillCell, mPet->getDefaultSkill());

    int cell = kDefaultSkillCell;
    for (const auto& [needPetLevel, skills] : PetManager::splitPetSkillsWithPet(*mPet)) {
        // The groups come by rising level and fill cells 1 and 2; a third would fall on the cell
        // of the advanced skill, so the loop ends there.
        if (++cell == kAdvancedSkillCell) break;
        const int opensAt = kLevelsPerSkillGroup * cell;
        // The first learnt skill stands for its group. With none learnt, a pet at level 25 that
        // isn't advanced leaves cell 1 empty, as 25 is past 20, and shows the lock for 40 in cell
        // 2.
        if (const auto learnt = std::ranges::find_if(skills, &PetSkillPassive::isLearnt); learnt != skills.end()) {
            addSkillCell(*mSkills, cell, &*learnt);
        } else if (!mPet->isPetAdvanced() && mPet->level < opensAt) {
            mSkills->addCell(make<Sprite>(fmt::format("pet_lock_{}.png", opensAt)), 0, cell);
        }
    }

    if (mPet->isPetAdvanced()) return addSkillCell(*mSkills, kAdvancedSkillCell, mPet->getAdvancedSkillBuf());
    mSkills->addCell(make<Sprite>(kNotAdvancedLock), 0, kAdvancedSkillCell);
}

void PetInfoLayer::showSkillInfo(int cell, Gesture gesture) {
    const Node* icon = mSkills->getCell(0, cell);
    if (gesture != Gesture::tap || !icon) return;
    if (const auto* lines = unbox<SkillLines>(icon->userObject())) make<SkillInfoView>(*lines)->show();
}

void PetInfoLayer::showWearDetails(Grid& cell) {
    PropDetailView::open(PackPropGrid::heldBy(cell)->prop.get());
}

void PetInfoLayer::takeOff(Grid& cell) {
    // The page also shows the pets of other players.
    if (!PetManager::shared().findPetWithPetUID(mPet->uid)) return;
    const int place = PackManage::shared().firstEmptyPositionInPack(PackType::pet);
    // A negative place means that the pet pack is full, and then nothing is sent.
    if (place < 0) return PopHintBaseView::showMessage(text("TXT_PACKAGE_WARN_PACK_FULL"));
    PetManager::shared().sendPetTakeOffEquipmentWithSrcIndex(PackPropGrid::heldBy(cell)->position, place, *mPet);
}

}  // namespace game
