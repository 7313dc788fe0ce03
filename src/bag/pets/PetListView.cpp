/*
 * Lists the player's pets in a table and keeps one row selected. update() takes a fresh copy of
 * the manager's list and has the table rebuild its rows through fillRow(). A tap on a row and a
 * tap on one of its buttons both pass through changeSelect(), which moves the frame and reports
 * the pet. Rows are known by their index in mPets, so the two must change together.
 */
#include "bag/pets/PetListView.h"

#include <algorithm>

#include "bag/pets/PetManager.h"
#include "bag/pets/PetPage.h"
#include "core/SearchPaths.h"
#include "engine/input/Menu.h"
#include "engine/input/TableView.h"
#include "engine/scene/Label.h"
#include "items/views/GoodsView.h"

namespace game {

namespace {

constexpr Size kPetRow{430, 93};
constexpr int kPetStages = 2, kPetRowTag = 1;

class PetListItem : public Node {
  public:
    PetListItem(const Pet& pet, const Callback<PetAction>& onAction) {
        const ResPath images(kPetPictures);
        setSize(kPetRow);
        const Point middle = Rect({}, kPetRow).centre();
        mBackground = &add(make<Sprite>("pet_petlist_bg.png"), {.at = middle});
        mFrame = &add(make<Sprite>("pet_petlist_sel.png"), {.at = middle});
        add(make<GoodsView>(&pet), {.at = {48, middle.y}});
        add(make<Label>(petLevelText(pet)), {.at = {124, 64}});
        // Puts the stars at x 110 and 138; a pet at stage 1 has the first one lit.
        for (int star = 1; star <= kPetStages; ++star) {
            add(make<Sprite>(pet.stage >= star ? "xingxing.png" : "xingxing_dis.png"),
                {.at = {82 + 28 * static_cast<float>(star), 31}});
        }
        if (pet.isFighting) add(make<Sprite>("pet_state_bg.png"), {.at = {424, 89}, .anchor = {1, 1}});

        auto& menu = add(make<Menu>());
        const auto addButton = [&](const Looks& looks, float x, PetAction action) -> MenuItem& {
            // Copies onAction, because the reference given to the constructor may be gone by the
            // time of a tap.
            return menu.addItem(looks, {.at = {x, 36}}, slot(this, [onAction, action] { onAction(action); }));
        };
        addButton(pet.isFighting ? "pet_recall_nor.png" : "pet_fight_nor.png", 203,
                  pet.isFighting ? PetAction::recall : PetAction::fight);
        addButton("pet_devour_nor.png", 291, PetAction::devour);
        addButton({"pet_advance_nor.png", {}, "pet_advance_dis.png"}, 379, PetAction::advance)
            .setEnabled(pet.stage <= kPetStages);
    }

    // The constructor hides neither picture, so a new row needs this call to show just one.
    void setSelected(bool selected) {
        mBackground->setVisible(!selected);
        mFrame->setVisible(selected);
    }

  private:
    Node *mBackground, *mFrame;
};

}  // namespace

PetListView::PetListView(Callback<const Pet*> onSelect, Callback<const Pet&, PetAction> onAction)
    : mOnSelect(std::move(onSelect)), mOnAction(std::move(onAction)) {
    setSize(kPetPage);
    addPetBox(*this, {{}, kPetPage});
    mTable = &add(make<TableView>(Size{436, 366}, kPetRow.height, slot<&PetListView::fillRow>(this)), {.at = {7, 10}});
    mTable->onRow(slot(this, [this](TableCell& cell) { changeSelect(cell.row()); }));
}

PetListView::~PetListView() = default;

void PetListView::update(std::optional<int> uid) {
    mPets = PetManager::shared().pets();
    // Forgets the old row before anything is chosen: changeSelect() would otherwise return early
    // on the same row, and onSelect would miss the new object of the pet.
    mSelected = -1;
    mTable->reload(mPets.size());
    if (mPets.empty()) return mOnSelect(nullptr);
    // An empty uid equals no pet's, so the search fails and the first row is taken.
    const auto found = std::ranges::find_if(mPets, [uid](const Ref<Pet>& pet) { return pet->uid == uid; });
    if (found != mPets.end()) return changeSelect(static_cast<int>(found - mPets.begin()));
    mTable->showRow(0);
    changeSelect(0);
}

void PetListView::fillRow(TableCell& cell) {
    const int row = cell.row();
    const Callback<PetAction> onAction = slot(this, [this, row](PetAction action) { act(row, action); });
    cell.add(make<PetListItem>(*mPets[static_cast<std::size_t>(row)], onAction), {.at = {3, 0}, .tag = kPetRowTag})
        .setSelected(row == mSelected);
}

void PetListView::changeSelect(int row) {
    if (row == mSelected) return;
    // Going from row 2 to row 5 visits both: 2 loses the frame, 5 gets it. A row may have no cell
    // at the moment; fillRow() reads mSelected when it makes one.
    for (const int changed : {std::exchange(mSelected, row), row}) {
        if (TableCell* cell = mTable->cell(changed)) {
            cell->childWithTag<PetListItem>(kPetRowTag)->setSelected(changed == row);
        }
    }
    mOnSelect(mPets[static_cast<std::size_t>(row)].get());
}

void PetListView::act(int row, PetAction action) {
    changeSelect(row);
    mOnAction(*mPets[static_cast<std::size_t>(row)], action);
}

}  // namespace game
