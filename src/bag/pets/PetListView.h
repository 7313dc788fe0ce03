#pragma once

#include <vector>

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

class Pet;
class TableCell;
class TableView;

enum class PetAction { fight, recall, devour, advance };

// The page that lists the player's pets, of which one is selected.
class PetListView : public Node {
  public:
    // onSelect gets null when the list is empty. A tap on a pet's button first selects the pet, then calls onAction.
    PetListView(Callback<const Pet*> onSelect, Callback<const Pet&, PetAction> onAction);
    ~PetListView() override;

    // Lists the pets as they are now, and selects the one with this uid, or else the first.
    void update(std::optional<int> uid = {});

  private:
    void fillRow(TableCell& cell);
    void changeSelect(int row);
    void act(int row, PetAction action);

    Callback<const Pet*> mOnSelect;
    Callback<const Pet&, PetAction> mOnAction;
    std::vector<Ref<Pet>> mPets;
    TableView* mTable;
    int mSelected = -1;
};

}  // namespace game
