#include "bag/pets/PetInfoView.h"

#include "bag/PackManage.h"
#include "bag/pets/PetInfoLayer.h"
#include "bag/pets/PetManager.h"
#include "bag/pets/PetPage.h"

namespace game {

PetInfoView::PetInfoView(const Pet& pet) : mInfo(content().add(make<PetInfoLayer>(PetInfoLayer::Mode::popup))) {
    centerConetentView(mInfo.size());
    mInfo.initWithPet(&pet);
    addPetBackButton(mInfo, slot<&PetInfoView::dismiss>(this));
    observe<&PetInfoView::followWears>(PackManage::kQueue);
}

// The player can also take off here what his own pet wears.
void PetInfoView::followWears() {
    if (PackManage::shared().lastCommand() != PackManage::kPetWear) return;
    if (const Pet* own = PetManager::shared().findPetWithPetUID(mInfo.pet()->uid)) mInfo.initWithPet(own);
}

}  // namespace game
