#pragma once

#include <functional>

#include "bag/PackManage.h"
#include "tests/support/GameTest.h"
#include "ui/popups/PopViewManager.h"

namespace game {

class BagTest : public GameTest {
  protected:
    static PackManage& bag() { return PackManage::shared(); }

    // These move an icon as a finger does.
    void pickUp(Point from) {
        TouchDispatcher::shared().forgetTap();
        press(from);
        move(from + Point{15, 0});
    }
    void carry(Point from, Point to) {
        pickUp(from);
        move(to);
        lift(to);
    }
    void doubleTap(Point at) {
        tap(at);
        tapAgain(at);
    }

    // Whether this hint is shown. Closes all popups, so that the next hint can come.
    bool takeHint(std::string_view hint) {
        run(Engine::kFrame);
        const bool shown = find(hint);
        PopViewManager::shared().dismissAllPopView();
        return shown;
    }

    // Expects that `send` sends this request. The server doesn't answer it.
    void expectRequest(int module, int number, const Fields& body, const std::function<void()>& send) {
        server().ignore(number);
        send();
        const auto requests = received(number);
        ASSERT_FALSE(requests.empty()) << number;
        EXPECT_EQ(requests.back().module, module) << number;
        EXPECT_EQ(requests.back().body, body.bytes) << number;
    }
};

}  // namespace game
