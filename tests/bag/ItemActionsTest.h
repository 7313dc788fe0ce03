#pragma once

#include "bag/popups/ItemActions.h"
#include "core/Texts.h"
#include "sandbox/server/SampleItems.h"
#include "tests/bag/BagTest.h"

namespace game {

class ItemActionsTest : public BagTest {
  protected:
    // The place of the tests' item in its container.
    static constexpr int kPlace = 19;

    // Puts the item into that place. Answers earlier requests first, so that none is pending.
    Ref<PackageProp> put(const ServerItem& item) {
        receive({Reply{8506, i8(0)}, Reply{8517, i8(0)}, Reply{8519, i8(0)}});
        const PackType pack = item.kind().pack;
        server().player.container(pack)[kPlace] = item;
        receive(server().player.list(pack));
        return findSlot(bag().slots(pack), kPlace);
    }
    void act(ItemAction action, const ServerItem& item) {
        actions->run(action, *put(item));
        run(Engine::kFrame);
    }
    static bool isAsking() { return PopViewManager::shared().getCurPopView() != nullptr; }

    Ref<ItemActions> actions = make<ItemActions>();
};

}  // namespace game
