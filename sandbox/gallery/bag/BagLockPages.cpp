/*
 * Shows the bag lock's panel in two states and its password dialog for each of four tasks.
 */
#include "bag/lock/SafetyLockView.h"
#include "bag/lock/SafetyPasswordView.h"
#include "sandbox/SampleGame.h"
#include "sandbox/gallery/GamePage.h"

namespace game {
namespace {

// Returns the page's function with the state captured by value, as it runs after this call is
// over. The state is delivered before the panel is made, so the panel is built from it.
auto lockPanelIn(int state) {
    return [state](Scene&, GameServer& server) {
        deliver(server, Reply{8552, i16(state)});
        make<SafetyLockView>()->show();
    };
}

// The dialog depends only on its task, so no reply is needed first.
auto lockDialogFor(SafetyPwdType task) {
    return [task](Scene&, GameServer&) { make<SafetyPasswordView>(task)->show(); };
}

const GamePage lockPages[] = {
    {"SafetyLockView, without a password", lockPanelIn(0)},
    {"SafetyLockView, locked", lockPanelIn(2)},
    {"SafetyPasswordView, set", lockDialogFor(SafetyPwdType::set)},
    {"SafetyPasswordView, enter", lockDialogFor(SafetyPwdType::enter)},
    {"SafetyPasswordView, modify", lockDialogFor(SafetyPwdType::modify)},
    {"SafetyPasswordView, remove", lockDialogFor(SafetyPwdType::remove)},
};

}  // namespace
}  // namespace game
