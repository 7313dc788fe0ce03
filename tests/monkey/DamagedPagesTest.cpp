#include "engine/base/Log.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/server/Garbler.h"
#include "tests/monkey/Monkey.h"
#include "tests/support/PackageTest.h"

namespace game {
namespace {

// Every screen is opened through its gallery page, so that each gets damaged replies, however hard it is to reach.
// MONKEY_SEED and MONKEY_STEPS make other and longer runs.
class DamagedPagesTest : public PackageTest, public testing::WithParamInterface<const GalleryPage*> {
  protected:
    DamagedPagesTest() {
        setLogSink([](auto&&...) {});
        tolerate(kAnyFinding);
    }
    ~DamagedPagesTest() override {
        GamePage::manners = {};
        setLogSink({});
    }
};

TEST_P(DamagedPagesTest, SurvivesDamagedRepliesToWhatItAsks) {
    constexpr float kLongFrame = 0.21f;
    const auto seed = static_cast<unsigned>(testSetting("MONKEY_SEED", 0)) +
                      static_cast<unsigned>(std::hash<std::string>{}(GetParam()->name()));
    // The page is set up with whole replies. When it is open, the same replies come once more, damaged.
    const auto firstReplies = std::make_shared<Replies>();
    GamePage::manners.garble = [firstReplies](const Reply& reply) { return firstReplies->emplace_back(reply); };
    GetParam()->show();
    GameServer* server = GamePage::server();
    if (!server) return;
    server->behave({.garble = Garbler(seed)});
    deliver(*server, *firstReplies);
    Monkey monkey(seed);
    for (int steps = static_cast<int>(testSetting("MONKEY_STEPS", 12)); steps > 0; --steps) {
        monkey.play();
        catchUp(*server, 3);
        steps % 30 == 1 ? engine().run(kLongFrame, kLongFrame) : engine().runUnseen(kLongFrame, kLongFrame);
    }
}

INSTANTIATE_TEST_SUITE_P(Pages, DamagedPagesTest, testing::ValuesIn(GalleryPage::all()),
                         [](const auto& page) { return page.param->plainName(); });

}  // namespace
}  // namespace game
