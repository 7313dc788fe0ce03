/*
 * Lists the pets that can be eaten with check boxes, adds up gold and experience for the picked
 * pets and eggs, and sends the devour request. Changes of the selection end in showTotals(), which
 * sets mGold and mExp, updates the button and reports the experience to the owner. Eggs are chosen
 * in PetEatEggView, which hands its result to petEggsChooseBack(). setDevourPet() has to come
 * first, because the list, the egg popup and the request all use mPet.
 */
#include "bag/pets/growth/PetDevourView.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "bag/pets/PetManager.h"
#include "bag/pets/PetPage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/input/ScrollView.h"
#include "items/model/Amounts.h"
#include "items/views/GoodsView.h"
#include "ui/Layout.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

// A pet that may be eaten, with its check box.
class PetDevourItem : public Node {
  public:
    static constexpr Size kSize{215, 90};

    PetDevourItem(const Pet& pet, Callback<MenuItem&> onToggle) : mPet(&pet) {
        const ResPath images(kPetPictures);
        setSize(kSize);
        add(make<Sprite>("pet_petselect_bg.png"), {.at = {0, 0}, .anchor = {0, 0}});
        add(make<GoodsView>(&pet), {.at = {46, 45}});
        const TextStyle name{.size = 18, .color = petNameColor(pet)};
        shrinkToWidth(add(make<Label>(pet.name(), name), {.at = {90, 68}, .anchor = {0, 0.5f}}), 116);
        add(make<Label>(petLevelText(pet), TextStyle{.size = 18}), {.at = {90, 30}, .anchor = {0, 0.5f}});

        const Place box{.at = {185, 30}};
        add(make<Menu>()).addItem("pet_check_bg.png", box, slot(this, [this, onToggle](MenuItem& button) {
                                      // The mark changes before the callback runs, so that the
                                      // totals already count the new state.
                                      setSelected(!isSelected());
                                      onToggle(button);
                                  }));
        mMark = &add(make<Sprite>("pet_check.png"), box);
    }

    const Pet& pet() const { return *mPet; }
    // The visible mark is the selection itself; there is no separate flag to keep in step with it.
    bool isSelected() const { return mMark->isVisible(); }
    void setSelected(bool selected) { mMark->setVisible(selected); }

  private:
    Ref<const Pet> mPet;
    Node* mMark;
};

namespace {

// All eggs of the table with the chosen count of their rank; empty when no egg is chosen.
std::map<int, int> eggsBySid(const PetEggCounts& counts) {
    std::map<int, int> eggs;
    // Without this, the map would list eggs with a count of 0, and execDevour() could not tell
    // from empty() that no egg was chosen.
    if (counts == PetEggCounts{}) return eggs;
    for (const PetEggData& egg : PetTables::shared().eggs()) {
        for (std::size_t i = 0; i < counts.size(); ++i) {
            // Counts are in the order of kPetEggRanks: {2, 0, 1} gives 2 to rank 3, 0 to rank 2
            // and 1 to rank 1.
            if (kPetEggRanks[i].rank == egg.rank) eggs[egg.sid] = counts[i];
        }
    }
    return eggs;
}

}  // namespace

PetDevourView::PetDevourView(Callback<int> onPreviewExp, Callback<> onBack)
    : mOnPreviewExp(std::move(onPreviewExp)), mOnBack(std::move(onBack)) {
    const ResPath images(kPetPictures, "UI/Pack");
    setSize(kPetPage);
    mScroll = &addPetBox(*this, {{0, 166}, {450, 220}}).add(make<ScrollView>(Size{435, 210}), {.at = {7, 5}});

    const auto addNumber = [this](Point at) { return &add(make<Label>("0"), {.at = at, .anchor = {0, 0.5f}}); };
    for (std::size_t i = 0; i < mEggLabels.size(); ++i) {
        const float x = 32 + 100 * static_cast<float>(i);
        add(make<Sprite>(kPetEggRanks[i].picture), {.at = {x, 128}}).scaleTo({0, 70});
        mEggLabels[i] = addNumber({x + 32, 118});
    }
    add(make<Sprite>("pack_gold.png"), {.at = {32, 73}}).scaleTo({0, 32});
    mGoldLabel = addNumber({56, 73});
    add(make<Sprite>("pet_exp_txt.png"), {.at = {200, 73}});
    mExpLabel = addNumber({232, 73});

    auto& menu = add(make<Menu>());
    menu.addItem("pet_back_nor.png", {.at = {72, 26}}, slot(this, [this] { mOnBack(); }));
    menu.addItem("pet_selectall_nor.png", {.at = {225, 26}}, slot<&PetDevourView::selectAll>(this));
    mDevourButton = &menu.addItem({"pet_eat_nor.png", {}, "pet_eat_dis.png"}, {.at = {378, 26}},
                                  slot<&PetDevourView::devour>(this));
    mDevourButton->setEnabled(false);
    menu.addItem("pet_eategg_nor.png", {.at = {378, 126}}, slot<&PetDevourView::chooseEggs>(this));
    // The button is disabled while a devour request is awaited, so it has to be looked at again
    // when a request ends.
    observe<&PetDevourView::updateButton>(PendingRequest::kEnded);
}

void PetDevourView::setDevourPet(const Pet& pet) {
    // Set before initPets(), which uses it to leave this pet out of the list.
    mPet = &pet;
    initPets({});
    mScroll->setOffset(mScroll->start());
    resetNumbers();
}

void PetDevourView::followPets(const Pet& pet) {
    mPet = &pet;
    // The picks and the scroll position must be read before initPets(), which removes the old
    // items.
    const std::vector<int> picked = pickedUids();
    const Point scrolled = mScroll->offset() - mScroll->start();
    initPets(picked);
    mScroll->setOffset(mScroll->inRange(mScroll->start() + scrolled));
    // Picked pets may have left the list or changed, so price and gain are added up again.
    showTotals();
}

void PetDevourView::initPets(const std::vector<int>& pickedUids) {
    constexpr float kPitch = 95;
    std::vector<Ref<Pet>> candidates = PetManager::shared().pets();
    // A pet can't eat itself, and the fighting pet is not offered.
    std::erase_if(candidates, [this](const Ref<Pet>& pet) { return pet->uid == mPet->uid || pet->isFighting; });

    Node& list = mScroll->content();
    list.removeChildren();
    // mItems points to the children just removed, so both have to be emptied together.
    mItems.clear();
    // Two pets share a row, and an odd one gets its own: 5 pets make (5 + 1) / 2 = 3 rows and a
    // height of 3 * 95 + 5 = 290, more than the 210 in view, so the list scrolls.
    const float height = static_cast<float>((candidates.size() + 1) / 2) * kPitch + 5;
    list.setSize({mScroll->size().width, height});
    mScroll->setScrollable(height > mScroll->size().height);
    for (const auto& pet : candidates) {
        const std::size_t n = mItems.size();
        // Rows are filled from the top, while y counts upwards. With 5 pets, the one with n = 3
        // stands at x = 220 and y = 290 - 2 * 95 = 100.
        const Point at{n % 2 == 0 ? 0 : PetDevourItem::kSize.width + 5,
                       height - static_cast<float>(n / 2 + 1) * kPitch};
        auto& item = list.add(make<PetDevourItem>(*pet, slot<&PetDevourView::showTotals>(this)), {.at = at});
        // Doesn't call onToggle, so whoever calls initPets() must bring the totals up to date
        // afterwards.
        item.setSelected(std::ranges::count(pickedUids, pet->uid) > 0);
        mItems.push_back(&item);
    }
}

std::vector<int> PetDevourView::pickedUids() const {
    std::vector<int> uids;
    for (const PetDevourItem* item : mItems) {
        if (item->isSelected()) uids.push_back(item->pet().uid);
    }
    return uids;
}

// Changes the marks only. Both callers go on to petEggsChooseBack(), which renews the totals.
void PetDevourView::setSelected(bool selected) {
    for (PetDevourItem* item : mItems) item->setSelected(selected);
}

void PetDevourView::petEggsChooseBack(const PetEggInfo& eggs) {
    mEggs = eggs;
    for (std::size_t i = 0; i < mEggLabels.size(); ++i) {
        mEggLabels[i]->setText(std::to_string(eggs.counts[i]));
        shrinkToWidth(*mEggLabels[i], 32);
    }
    showTotals();
}

void PetDevourView::showTotals() {
    // Summed as double, so that many large prices can't overflow an int before toAmount() converts
    // the total.
    double gold = mEggs.gold, exp = mEggs.exp;
    for (const PetDevourItem* item : mItems) {
        const PetData* growth = item->pet().getPetData();
        // A pet without a growth row adds nothing to either total, even when it is picked.
        if (!item->isSelected() || !growth) continue;
        gold += growth->beDevourNeedGold;
        exp += growth->beDevourAddExp;
    }
    mGold = toAmount(gold);
    mExp = toAmount(exp);
    mGoldLabel->setText(std::to_string(mGold));
    mExpLabel->setText(std::to_string(mExp));
    shrinkToWidth(*mGoldLabel, 112);
    updateButton();
    mOnPreviewExp(mExp);
}

void PetDevourView::updateButton() {
    // A selection that gives no experience leaves the button disabled, and so does a request whose
    // reply is still awaited.
    mDevourButton->setEnabled(mExp > 0 && !PetManager::shared().devouring->isAwaited());
}

void PetDevourView::resetNumbers() {
    setSelected(false);
    // An empty PetEggInfo clears the egg counts and their share of the totals. It comes after the
    // marks are cleared, because it also adds up the pets.
    petEggsChooseBack({});
}

void PetDevourView::selectAll() {
    setSelected(true);
    // Selecting all pets drops the eggs chosen before.
    petEggsChooseBack({});
}

void PetDevourView::chooseEggs() {
    // The present counts go in, so the popup opens with the earlier choice and a confirmed result
    // replaces it as a whole.
    make<PetEatEggView>(*mPet, mEggs.counts, slot<&PetDevourView::petEggsChooseBack>(this))->show();
}

bool PetDevourView::eatsHigherStage() const {
    return std::ranges::any_of(
        mItems, [this](const PetDevourItem* item) { return item->isSelected() && item->pet().stage > mPet->stage; });
}

void PetDevourView::devour() {
    if (!eatsHigherStage()) {
        // The page is left only when the request was sent; otherwise the selection stays for
        // another try.
        if (execDevour()) mOnBack();
        return;
    }
    // A new list may come while the player is asked, and change the price.
    AlertView::ask({.message = text("TXT_TREA_PET_TUNSHI_WARNING")}, slot(this, [this, gold = mGold] {
                       // Gold is captured by value as the price the player agreed to. If it is
                       // still the same, the request goes out.
                       if (gold == mGold) {
                           execDevour();
                       } else if (eatsHigherStage()) {
                           // The price has changed and a pet of a higher stage is still picked, so
                           // the question is asked again with the new price. If no such pet is
                           // left, nothing is sent.
                           devour();
                       }
                   }));
}

bool PetDevourView::execDevour() {
    const std::vector<int> pets = pickedUids();
    const std::map<int, int> eggs = eggsBySid(mEggs.counts);
    // The eating pet may be gone from the manager's list, and a request with neither pets nor eggs
    // has no use.
    if (!PetManager::shared().findPetWithPetUID(mPet->uid) || (pets.empty() && eggs.empty())) return false;
    if (ownPlayer().gold.amount < mGold) {
        PopHintBaseView::showMessage(text("TXT_UNION_GOLDNOTENOUGH"));
        return false;
    }
    // The selection is cleared only after a successful send. That sets mExp to 0, which also
    // disables the button.
    if (!PetManager::shared().sendPetDevour(mPet->uid, pets, eggs)) return false;
    resetNumbers();
    return true;
}

}  // namespace game
