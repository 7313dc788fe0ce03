#pragma once

namespace game {

// What the player can do with an item that he holds, in the order of the item menu's rows.
enum class ItemAction {
    detail,
    use,  // also puts on and takes off
    decompose,
    forge,
    split,
    renew,
    sell,
    quench
};

}  // namespace game
