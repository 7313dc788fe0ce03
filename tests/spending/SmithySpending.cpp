#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "smithy/quenching/QuenchingView.h"
#include "tests/spending/SpendingButton.h"

namespace game {
namespace {

const SpendingButtons smithy({{.name = "Quench",
                               .open =
                                   [] {
                                       constexpr int kWeapon = static_cast<int>(WearType::weapon);
                                       const auto& bag = PackManage::shared();
                                       make<QuenchingView>(*bag.getPackageProp(kWeapon, PackType::worn))->show();
                                       doubleTapAt({736, 335});
                                   },
                               .taps = {"btn_quench_nor.png"},
                               .request = 8560}});

}  // namespace
}  // namespace game
