/*
 * Joins the details of a pet on the left with a pack on the right, whose pages list pets, feed
 * them and show their items, skills and nature. A choice in the list goes through
 * onPetListSelectChanged() to both halves, and the details hold the current pet for the rest of
 * the window. Each change of page goes through setView(). Replies of the server arrive in
 * onPetReply() and onBagReply(), which refresh the part concerned.
 */
#include "bag/windows/PetView.h"

#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "bag/pets/PetInfoLayer.h"
#include "bag/pets/PetListView.h"
#include "bag/pets/PetManager.h"
#include "bag/pets/PetNatureView.h"
#include "bag/pets/PetPackView.h"
#include "bag/pets/PetPage.h"
#include "bag/pets/growth/PetDevourView.h"
#include "bag/pets/growth/PetUpStage.h"
#include "bag/pets/skills/PetSkillView.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "session/Windows.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

void PetView::open() {
    // A player exactly at the needed level passes.
    if (const int needed = toInt(ServerSwitches::getValueByKey("pet_open")); ownPlayer().level < needed) {
        return PopHintBaseView::showMessage(fill(text("TXT_UNION_CHONGWU_001"), {{"/s", needed}}));
    }
    if (PetManager::shared().pets().empty()) return PopHintBaseView::showMessage(text("TXT_UNION_PETTIPS1"));
    make<PetView>()->show();
}

PetView::PetView() {
    const ResPath images(kPetPictures);
    centerConetentView({2 * kPetHalf.width, kPetHalf.height});
    mInfo = &content().add(make<PetInfoLayer>(PetInfoLayer::Mode::window));
    mInfo->add(make<Menu>()).addItem("pet_forge_nor.png", {.at = {5, 635}, .anchor = {0, 1}}, slot(this, [] {
                                         windows().openPetSmithy(2);
                                     }));
    mPack = &content().add(make<PetPackView>(slot<&PetView::onPetPackItemChanged>(this), slot<&PetView::dismiss>(this)),
                           {.at = {kPetHalf.width, 0}});

    const Place page{.at = kPetPageCorner};
    // The pages lie on one another at the same corner of the pack, so setView() must leave at most
    // one visible.
    mList = &mPack->add(
        make<PetListView>(slot<&PetView::onPetListSelectChanged>(this), slot<&PetView::onPetListActionWithPet>(this)),
        page);
    mDevour = &mPack->add(
        make<PetDevourView>(slot<&PetInfoLayer::onPetAddExp>(mInfo), slot(this, [this] { setView(Page::list); })),
        page);
    mSkills = &mPack->add(make<PetSkillView>(), page);
    mNature = &mPack->add(make<PetNatureView>(), page);
    setView(Page::list);
    // Shows the pets that are known already, so that the window is not empty while the link is slow.
    mList->update();

    // Both observers are in place before the request, so that its answer can't be missed.
    observe<&PetView::onPetReply>(PetManager::kQueue);
    observe<&PetView::onBagReply>(PackManage::kQueue);
    PetManager::shared().sendGetPet();
}

const Pet* PetView::getCurrentPet() const {
    return mInfo->pet();
}

void PetView::setView(Page page) {
    // exchange() stores the new page and returns the old one. It has to stand left of the ||,
    // which could otherwise skip it when the list is opened. Leaving the devour page or opening
    // the list ends the preview of experience: devour to items ends it, items to skills doesn't.
    const bool endsPreview = std::exchange(mPage, page) == Page::devour || page == Page::list;
    mList->setVisible(page == Page::list);
    mDevour->setVisible(page == Page::devour);
    mSkills->setVisible(page == Page::skills);
    mNature->setVisible(page == Page::nature);
    mPack->showProps(page == Page::items);
    if (endsPreview) mInfo->onPetAddExp(0);
    // A choice of pet doesn't refresh the skill page while it is hidden, so it catches up here.
    if (page == Page::skills) mSkills->resetUIWithPet(getCurrentPet());
}

// The pet can be null, as a reply about skills passes on whatever getCurrentPet() gives. The
// details come first, because getCurrentPet() reads them.
void PetView::onPetListSelectChanged(const Pet* pet) {
    mInfo->initWithPet(pet);
    mPack->setPet(pet);
    if (mPage == Page::skills) mSkills->resetUIWithPet(pet);
}

void PetView::onPetListActionWithPet(const Pet& pet, PetAction action) {
    switch (action) {
        case PetAction::fight:
            return PetManager::shared().sendPetFight(pet.uid);
        case PetAction::recall:
            return PetManager::shared().sendPetBack();
        case PetAction::devour:
            mDevour->setDevourPet(pet);
            return setView(Page::devour);
        case PetAction::advance:
            return PetUpStage::open(pet);
    }
}

void PetView::onPetPackItemChanged(PetTab tab) {
    switch (tab) {
        case PetTab::pet:
            return setView(Page::list);
        case PetTab::items:
            return setView(Page::items);
        case PetTab::skills:
            return setView(Page::skills);
        case PetTab::nature:
            PetManager::shared().sendGetPetNaturaInfo();
            return setView(Page::nature);
    }
}

void PetView::onPetReply() {
    switch (PetManager::shared().lastCommand()) {
        case PetManager::kPets:
            return listPetsAnew();
        case PetManager::kPassiveSkills:
        case PetManager::kActiveSkills:
            // Chooses the same pet again, which makes the details, the pack and an open skill page
            // take it in anew.
            return onPetListSelectChanged(getCurrentPet());
        case PetManager::kNatureChanged:
            return mInfo->updateLabels();
    }
}

// While the player feeds or teaches a pet, it stays selected in the new list.
void PetView::listPetsAnew() {
    if (!getCurrentPet() || (mPage != Page::devour && mPage != Page::skills)) return mList->update();
    // The uid is kept instead of the pointer, since the new list need not hold the same object.
    const int shown = getCurrentPet()->uid;
    mList->update(shown);
    if (mPage != Page::devour) return;
    const Pet* pet = PetManager::shared().findPetWithPetUID(shown);
    // The pet can be gone from the new list. Then there is nothing left to feed, and the window
    // goes back to the list.
    pet ? mDevour->followPets(*pet) : setView(Page::list);
}

// The hints for using, selling and renewing come from the pack's ItemActions.
void PetView::onBagReply() {
    switch (PackManage::shared().lastCommand()) {
        case PackManage::kPackSizes:
        case PackManage::kPetPack:
            return mPack->reloadProps();
        case PackManage::kPetWear:
            // Passing the uid keeps this pet chosen in the updated list.
            if (const Pet* shown = getCurrentPet()) mList->update(shown->uid);
    }
}

}  // namespace game
