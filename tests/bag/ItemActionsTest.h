#pragma once

#include "bag/popups/ItemActions.h"
#include "core/Texts.h"
#include "sandbox/server/SampleItems.h"
#include "tests/bag/BagTest.h"

namespace game {

class ItemActionsTest : public BagTest {
  protected:
    // Where the tests' item lies, in whichever container.
    static constexpr int kPlace = 19;

    // In place of what lay there. What has been asked for that is answered.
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
