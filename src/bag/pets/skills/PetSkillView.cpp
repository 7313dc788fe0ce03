/*
 * Lists a pet's skills and shows the chosen one beside them. The choice is kept as a skill id and
 * looked up in the pet each time, so it survives refresh(), which throws all icons away and builds
 * them again. Taps go through choose() to showChosen(), which fills the details. The buttons send
 * requests through PetManager, and its answers arrive in onNotiPetServerCommand(), which moves the
 * choice or opens the offer of a drawn skill.
 */
#include "bag/pets/skills/PetSkillView.h"

#include <fmt/core.h>

#include "bag/pets/PetManager.h"
#include "bag/pets/skills/PetSkillIcon.h"
#include "bag/pets/skills/PetSkillPopups.h"
#include "core/Texts.h"
#include "ui/Layout.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/ScrollTextView.h"

namespace game {

namespace {

constexpr int kSkillColumns = 2, kActiveSkillsHeader = 3;
constexpr float kSkillPitch = PetSkillIcon::kSize.width + 6;

// Returns the centre of a cell whose lower edge is at y. The pitch is 80 + 6 = 86, so the columns
// are centred at x = 44 and x = 130, and the centre lies 43 above y.
Point skillCellAt(int column, float y) {
    return {4 + kSkillPitch * static_cast<float>(column) + PetSkillIcon::kSize.width / 2, y + kSkillPitch / 2};
}

// Adds a header to the list and returns its height.
float addSkillHeader(Node& list, int number, float y) {
    // 86 + 1 = 87 is the middle of the list's width of 174.
    const Node& header = list.add(make<Sprite>(fmt::format("ic_pet_leveLock_{}.png", number)),
                                  {.at = {kSkillPitch + 1, y}, .anchor = {0.5f, 0}});
    return header.size().height;
}

}  // namespace

PetSkillView::PetSkillView() {
    setSize(kPetPage);
    mList = &addPetBox(*this, {{}, {186, kPetPage.height}}).add(make<ScrollView>(Size{174, 374}), {.at = {6, 6}});
    addDetails();
    observe<&PetSkillView::onNotiPetServerCommand>(PetManager::kQueue);
}

void PetSkillView::addDetails() {
    const PetSkillPictures images;
    const TextStyle words{.size = 18, .color = ScrollTextView::kTextColor, .align = Align::left};
    mDetails = &addPetBox(*this, {{190, 0}, {260, kPetPage.height}}).add(make<Node>());
    mDetails->setVisible(false);
    mDetails->add(make<Sprite>("bg_weapon_up_equipment.png"), {.at = {52, 336}});
    mIcon = &mDetails->add(make<Sprite>(), {.at = {52, 336}});
    mName = &mDetails->add(make<Label>("", TextStyle{.size = 22}), {.at = {100, 336}, .anchor = {0, 0.5f}});
    mDescription = &mDetails->add(make<ScrollTextView>("", Size{236, 90}, words), {.at = {12, 200}});
    mDetails->add(make<Sprite>("petskill_pointway_txt.png"), {.at = {130, 180}});
    mPointWay = &mDetails->add(make<ScrollTextView>("", Size{236, 90}, words), {.at = {12, 70}});
    mPoints = &mDetails->add(make<Label>("", TextStyle{.size = 16}), {.at = {60, 36}});

    auto& menu = mDetails->add(make<Menu>());
    // Both buttons share this place, so refreshRightSill() has to show one and hide the other.
    const Place button{.at = {186, 36}};
    mUseButton = &menu.addItem({"petskill_use_nor.png", {}, "petskill_use_dis.png"}, button,
                               slot<&PetSkillView::clickUsePetSkill>(this));
    mRefreshButton = &menu.addItem("petskill_refresh_nor.png", button, slot<&PetSkillView::clickRefreshSkillBtn>(this));
}

void PetSkillView::resetUIWithPet(const Pet* pet) {
    // Pets are compared by uid, not by address, so a new object for the same pet keeps the choice.
    // This must come before mPet is replaced.
    if (!pet || !mPet || pet->uid != mPet->uid) mChosen.reset();
    mPet = pet;
    refresh();
}

void PetSkillView::refresh() {
    mList->content().removeChildren();
    mDetails->setVisible(false);
    if (!mPet) return;
    const PetSkillPassive* first = initLeftUI();
    if (showChosen()) return;
    // The pet no longer has the chosen skill. Without a passive skill to fall back on, the details
    // stay hidden.
    mChosen.reset();
    if (first) choose({first->sid, false});
}

// Builds the list from the bottom up, with y as the height used so far: the active skills, their
// header, then the passive groups from last to first, each with its header above it.
const PetSkillPassive* PetSkillView::initLeftUI() {
    const PetSkillPictures images;
    Node& list = mList->content();
    for (int column = 0; column < kSkillColumns; ++column) {
        // Drawn for each column, so a place without an active skill still shows something.
        list.add(make<Sprite>(fmt::format("pet_lock_initiative_{}.png", column + 1)), {.at = skillCellAt(column, 0)});
        const auto index = static_cast<std::size_t>(column);
        if (index >= mPet->activeSkills.size()) continue;
        const PetSkillInitiative& skill = mPet->activeSkills[index];
        makeChoosable(addIcon(make<PetSkillIcon>(skill), column, 0), {skill.sid, true});
    }
    float y = kSkillPitch + addSkillHeader(list, kActiveSkillsHeader, kSkillPitch);

    const PetSkillPassive* first = nullptr;
    const auto groups = PetManager::splitPetSkillsWithPet(*mPet);
    // The headers count down on the way up: three groups get the numbers 3, 2 and 1.
    int number = static_cast<int>(groups.size());
    for (auto group = groups.rbegin(); group != groups.rend(); ++group) {
        int index = 0;
        for (const PetSkillPassive& skill : group->second) {
            const int column = index++ % kSkillColumns;
            // A new row adds its height at its first icon, hence the "- kSkillPitch" below. From y
            // = 200, three skills sit at 200, 200 and 286, and the header follows at 372, also
            // when the last row is half full.
            if (column == 0) y += kSkillPitch;
            Grid& icon = addIcon(make<PetSkillIconPassive>(skill, *mPet), column, y - kSkillPitch);
            // A skill that isn't released is shown, but can't be tapped or become the first
            // choice.
            if (!skill.isRelease) continue;
            makeChoosable(icon, {skill.sid, false});
            // The groups are local to this method, so the pointer to return is taken from the pet
            // itself.
            if (!first) first = mPet->findPetPassiveSkillWithSKillSID(skill.sid);
        }
        y += addSkillHeader(list, number--, y);
    }
    // Only now is the full height known.
    list.setSize({mList->size().width, y});
    mList->setOffset(mList->start());
    return first;
}

Grid& PetSkillView::addIcon(const Ref<Grid>& icon, int column, float y) {
    return mList->content().add(icon, {.at = skillCellAt(column, y), .anchor = {0.5f, 0.5f}});
}

// The handler holds a copy of the id, not the skill, which may be gone by the time of the tap.
void PetSkillView::makeChoosable(Grid& icon, Choice choice) {
    icon.setEvents({.click = slot(this, [this, choice] { choose(choice); })});
}

void PetSkillView::choose(Choice choice) {
    mChosen = choice;
    showChosen();
}

// Null when nothing is chosen, an active skill is chosen, or the pet lacks the skill. mPet needs
// no check, because mChosen is set only while there is a pet and is cleared along with it.
const PetSkillPassive* PetSkillView::chosenPassive() const {
    return mChosen && !mChosen->isActive ? mPet->findPetPassiveSkillWithSKillSID(mChosen->sid) : nullptr;
}

const PetSkillInitiative* PetSkillView::chosenActive() const {
    return mChosen && mChosen->isActive ? mPet->findPetInitiativeSkillWithSkillSid(mChosen->sid) : nullptr;
}

bool PetSkillView::showChosen() {
    if (const auto* passive = chosenPassive()) showPassive(*passive);
    if (const auto* active = chosenActive()) refreshRightSill(*active, true);
    return chosenPassive() || chosenActive();
}

void PetSkillView::showPassive(const PetSkillPassive& skill) {
    // Has to come first, as it hides the points that are shown again below.
    refreshRightSill(skill, false);
    mPoints->setText(
        fmt::format("{}\n{}/{}", text("TXT_SKILL_JINENGPOINT"), skill.skillPoints, skill.needSkillPointNum));
    // With 3 of 10 points the count is seen and the use button is disabled. With 10 of 10 the
    // button works, unless the skill is already learnt.
    mPoints->setVisible(!skill.isHighestLevel() && !skill.canUpgrade());
    mUseButton->setEnabled(skill.skillPoints >= skill.needSkillPointNum && !skill.isLearnt);
}

void PetSkillView::refreshRightSill(const PetSkillConfig& skill, bool isActive) {
    const PetSkillPictures images;
    mDetails->setVisible(true);
    mName->setText(skill.name);
    // Measured after the new text is set. The name starts at x = 100, so a width of 150 ends it at
    // 250, inside the box of 260.
    shrinkToWidth(*mName, 150);
    mIcon->show(skill.icon);
    mDescription->setContent(skill.description);
    mPointWay->setContent(skill.getPointWayDesc);
    mPoints->setVisible(false);
    mUseButton->setVisible(!isActive);
    mRefreshButton->setVisible(isActive);
}

void PetSkillView::clickUsePetSkill() {
    const PetSkillPassive* skill = chosenPassive();
    if (!skill) return;
    // An advanced pet skips the level check. Any other pet at level 19 gets the hint for a skill
    // that needs level 20, and nothing is sent.
    if (mPet->isPetAdvanced() || mPet->level >= skill->needPetLevel) {
        return PetManager::shared().sendUseSkillWithPetSkill(*skill, *mPet);
    }
    PopHintBaseView::showMessage(fill(text("TXT_VIP_CHONGWUDENGJIXIANZHI"), {{"/s", skill->needPetLevel}}));
}

void PetSkillView::clickRefreshSkillBtn() {
    const PetSkillInitiative* skill = chosenActive();
    if (!skill || !PetManager::shared().requestRefreshSkill(*skill, *mPet)) return;
    // Remembered only once the request was accepted, so a refused tap doesn't tie an offer still
    // to come to the wrong skill.
    mRefreshedPet = mPet->uid;
    mRefreshedSkill = skill->sid;
    LoadingPopView::showWhile(PetManager::shared().drawing);
}

void PetSkillView::onNotiPetServerCommand() {
    const PetManager& pets = PetManager::shared();
    // Comes before the check of mPet, because the offer belongs to the remembered pet, even if the
    // page is empty by now.
    if (pets.lastCommand() == PetManager::kSkillDrawn) return showOffer();
    if (!mPet) return;
    if (pets.lastCommand() == PetManager::kSkillReplaced) {
        // Set before refresh(), which then shows the new skill. If another pet got it, the choice
        // here stays.
        if (mPet->findPetInitiativeSkillWithSkillSid(pets.offeredSkillSid())) mChosen = {pets.offeredSkillSid(), true};
        refresh();
    } else if (pets.lastCommand() == PetManager::kSkillUpgraded) {
        const auto [petUid, sid] = pets.lastUpgrade();
        if (petUid == mPet->uid && pets.findPetPassiveSkillWithSkillSID(sid, petUid)) choose({sid, false});
    }
}

void PetSkillView::showOffer() {
    // The offered skill comes from the tables, since the pet doesn't own it yet. The one to
    // replace must still be the pet's own, otherwise no popup opens.
    const auto* offered =
        PetTables::shared().findPetInitiativeSkillWithSkillSid(PetManager::shared().offeredSkillSid());
    const Pet* pet = PetManager::shared().findPetWithPetUID(mRefreshedPet);
    const auto* replaced = pet ? pet->findPetInitiativeSkillWithSkillSid(mRefreshedSkill) : nullptr;
    if (offered && replaced) make<PetSkillRefreshPopup>(*offered, *pet, *replaced)->show();
}

}  // namespace game
