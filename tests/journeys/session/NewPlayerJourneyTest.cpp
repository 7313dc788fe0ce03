#include <set>
#include <tuple>

#include "sandbox/server/battle/Match.h"
#include "session/guide/GuideManage.h"
#include "shop/vip/VipManage.h"
#include "tests/battle/GuideBot.h"
#include "tests/journeys/PlayTest.h"
#include "tests/support/TablesTest.h"

namespace game {
namespace {

class NewPlayerJourneyTest : public GuideBot<PlayTest> {
  protected:
    NewPlayerJourneyTest() {
        gameServer().hasRole = false;
        await(kEnter);
        tap(kEnter);
        await("charactor_girl_hi.jpg");
        tap(kEnter);
        type("kim\n");
        tap(kEnter);
    }

    static bool isGuided() { return GuideManage::shared().isGUide(); }
    std::string whereHeIs() {
        return fmt::format("level {} in {} at {}", ownPlayer().level, SceneSwitchSetManage::shared().currentSceneName(),
                           stepText());
    }

    // Follows the guide's arrows. Fights of rooms have none: there the player shoots. `takesOver` may act instead.
    void followTheGuide(const std::function<bool()>& takesOver) {
        for (int moves = 0;; ++moves) {
            ASSERT_LT(moves, 1000) << "he goes round in circles: " << whereHeIs();
            const auto isHisMove = [&] { return step() || isOwnTurn() || !isGuided(); };
            bool isFound = tickUntil(isHisMove);
            // In a fight of eight players the turns of the others take minutes, and go on when the new player has lost.
            for (int minutes = 1; minutes < 15 && !isFound && fight(); ++minutes) isFound = tickUntil(isHisMove);
            ASSERT_TRUE(isFound) << "lost: " << whereHeIs();
            if (!isGuided()) return;
            if (takesOver()) continue;
            if (step()) {
                ASSERT_TRUE(followStep()) << "stuck: " << whereHeIs();
            } else {
                shoot(Match::latest()->arena());
            }
        }
    }

    void agreeAndLogInAgain() {
        tap(kOk);
        EXPECT_TRUE(waitFor(isAtLogin));
        await("Harbour");
        tap(kEnter);
        EXPECT_TRUE(waitFor([] { return !isAtLogin(); }));
    }

    void expectFreeInTheHall() {
        tick(50);
        EXPECT_FALSE(step());
        EXPECT_TRUE(tickUntil([] { return popupCount() == 0; }));
        tapMenu(EMenuType::mail);
        tick(10);
        EXPECT_TRUE(topPopup());
    }
};

TEST_F(NewPlayerJourneyTest, WhoOnlyTouchesWhereTheGamePointsGetsThroughEveryStepOfTheGuide) {
    ASSERT_NO_FATAL_FAILURE(followTheGuide([] { return false; }));
    expectFreeInTheHall();

    std::vector<std::pair<int, int>> reported, all;
    for (Request& report : gameServer().received(3001)) reported.push_back({report.readShort(), report.readShort()});
    for (int sequence = 0; findGuideStep(sequence, 0); ++sequence) {
        for (int number = 0; findGuideStep(sequence, number); ++number) all.emplace_back(sequence, number);
    }
    std::erase(all, std::pair(9, 0));  // this step points at an icon that moves, and the game does not report it
    EXPECT_EQ(reported, all);
}

TEST_F(NewPlayerJourneyTest, HeGoesOnWhenTheSmithyRefusesHimAndWhenHeCannotPayTheGift) {
    constexpr Point kCloseSmithy{1252, 687};
    for (const int operation : {8533, 8525, 8526}) gameServer().answerOnce(operation, Reply{5018, "Not now."});
    writeTable("LevelGifts.bin", "sid|level|canGetCount|salePrice|icon", {"301|10|1|99999|level_gift_10.png"});
    VipManage::release();  // so that it reads the new table
    std::set<int> refused;
    ASSERT_NO_FATAL_FAILURE(followTheGuide([&] {
        const int sequence = GuideManage::shared().taskStatus();
        if (!step()) return false;
        const Point arrow = step()->getGuideLayerData().position.arrowAt;
        const bool isAtForgeButton = arrow == Point{535, 90} || arrow == Point{75, 90};
        if (!isAtForgeButton || !refused.insert(sequence).second) return false;
        tap(Point{1, 1});
        tick(25);
        tap(arrow);
        tick(125);
        if (find(kOk)) tap(kOk);
        tap(kCloseSmithy);
        return true;
    }));
    EXPECT_EQ(refused.size(), 3u);
    EXPECT_TRUE(gameServer().received(8610).empty());
    expectFreeInTheHall();
}

// The link is lost or the player logs out at each step that is new to him, and once in each fight of a room.
TEST_F(NewPlayerJourneyTest, HeGoesOnAfterALostLinkOrALogoutAtAnyStep) {
    std::set<std::tuple<int, std::string_view, float>> seen;
    ASSERT_NO_FATAL_FAILURE(followTheGuide([&] {
        const float arrow = step() ? step()->getGuideLayerData().position.arrowAt.x : 0;
        if (!seen.emplace(GuideManage::shared().taskStatus(), stepText(), arrow).second) return false;
        SCOPED_TRACE(whereHeIs());
        if (seen.size() % 2 == 0) {
            gameServer().dropLinks();
            await("TXT_CHAT_WARN_NETWORK_DISCONNECT");
        } else {
            engine().pressBackKey();
        }
        agreeAndLogInAgain();
        return true;
    }));
    expectFreeInTheHall();
}

}  // namespace
}  // namespace game
