#pragma once

#include "actors/players/PlayerManage.h"
#include "core/Texts.h"
#include "tests/support/GameTest.h"
#include "tests/support/Popups.h"
#include "tests/support/TablesTest.h"
#include "ui/popups/PopViewManager.h"

namespace game {

// Base of the tests of the gifts' and the VIP's windows.
class GiftWindowTest : public GameTest {
  protected:
    using Bodies = std::vector<std::string>;

    // Closes all open popups and shows this one.
    template <class Popup, class... Arguments>
    Ref<Popup> open(const Arguments&... arguments) {
        while (PopViewBase* shown = PopViewManager::shared().getCurPopView()) shown->dismiss();
        const auto popup = make<Popup>(arguments...);
        popup->show();
        return popup;
    }
    Bodies sent(int request) {
        Bodies bodies;
        for (const Request& each : received(request)) bodies.push_back(each.body);
        return bodies;
    }
    int recharges() { return static_cast<int>(device.takeCalls("receiveJNICallPurshase").size()); }
};

}  // namespace game
