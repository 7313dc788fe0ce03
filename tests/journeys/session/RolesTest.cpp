/*
 * Covers the screen between login and hall, where roles are made, chosen and deleted. The tests
 * put roles or prepared answers into the game server, log in until a certain picture or text
 * shows, and compare the bytes of the last request with the expected fields. Several also check
 * the scene that follows.
 */
#include "actors/players/PlayerManage.h"
#include "core/scenes/SceneNumbers.h"
#include "login/roles/CharacterView.h"
#include "tests/journeys/PlayTest.h"

namespace game {
namespace {

class RolesTest : public PlayTest {
  protected:
    static constexpr const char *kDelete = "btn_charactor_delete.png", *kFrame = "btn_charactor_box.png";

    void logInUntil(std::string_view shown) {
        await(kEnter);
        tap(kEnter);
        await(shown);
    }
    void logInWithRoles(int count) {
        for (int i = 0; i < count; ++i) gameServer().roles.push_back(ServerPlayer::other(2000 + i));
        logInUntil(kDelete);
    }
    std::string lastSent(int request) {
        // The pause gives the request time to reach the server. An empty result stands for no
        // request as well as for one without a body, which is how the tests prove that nothing was
        // sent.
        run(0.5f);
        const auto all = gameServer().received(request);
        return all.empty() ? "" : all.back().body;
    }
    static const std::string& sceneName() { return SceneSwitchSetManage::shared().currentSceneName(); }
};

TEST_F(RolesTest, AnEmptyAccountMakesARoleAndGoesToTheFirstFight) {
    gameServer().hasRole = false;
    logInUntil("charactor_girl_hi.jpg");
    tap(kEnter);
    EXPECT_EQ(lastSent(17), "");
    type("mai\n");
    tap(kEnter);
    // The typed letters go out as capitals, and the 0 after them belongs to the girl, who is
    // chosen at first.
    EXPECT_EQ(lastSent(17), (Fields{1001, "MAI", i8(0)}.bytes));
    await("This name is taken.");
    run(3);

    tap(Point{300, 300});
    tap(Point{700, 300});
    EXPECT_TRUE(find("charactor_boy_hi.jpg") && find("charactor_girl_nor.jpg") && !find("charactor_girl_hi.jpg"));
    tap("MAI");
    // The field still holds MAI, so the whole would be MAINSTAY OF THE BAY with 19 characters; the
    // request carries the first 16, including the last space.
    type("nstay of the bay\n");
    tap(kEnter);
    EXPECT_EQ(lastSent(17), (Fields{1001, "MAINSTAY OF THE ", i8(1)}.bytes));
    EXPECT_EQ(sceneName(), "NewPlayerGuideFight");
    EXPECT_EQ(ownPlayer().level, 1);
    EXPECT_EQ(device.takeCalls("receiveJNICallRegister"), std::vector<std::string>{"MAINSTAY OF THE "});
}

TEST_F(RolesTest, ARandomNameIsAskedForByTheOppositeCodeOfTheSex) {
    gameServer().hasRole = false;
    gameServer().answer(2014, Reply{2010, "THU"});
    logInUntil("charactor_girl_hi.jpg");
    const auto& view = dynamic_cast<CharacterView&>(*find("bg_character.jpg")->parent());
    view.onBtnRandomNameClick();
    // The girl is 1 here and the boy 0, while the request for a new role has 0 for her and 1 for
    // him.
    EXPECT_EQ(lastSent(2014), Fields{i8(1)}.bytes);
    await("THU");
    tap(Point{300, 300});
    view.onBtnRandomNameClick();
    EXPECT_EQ(lastSent(2014), Fields{i8(0)}.bytes);
}

TEST_F(RolesTest, TheChosenRoleStaysChosenWhenOneBeforeItIsDeleted) {
    logInWithRoles(3);
    tap(kEnter);
    await("TXT_LOGIN_WARN_HAS_NO_SELECT_ROLE");
    run(3);
    tap("Mai");
    tap(kDelete);
    // Closing the question without an OK must not delete anything.
    engine().runUnseen(0.5f);
    PopViewManager::shared().dismissAllPopView();
    EXPECT_EQ(lastSent(208), "");

    // The server stays silent so that the test can choose Bao before the deletion is confirmed.
    gameServer().ignore(208);
    tap(kDelete);
    tap(kOk);
    EXPECT_EQ(lastSent(208), (Fields{1001, 2000}.bytes));
    tap("Bao");
    // No role has the number 7, so the first packet must change nothing; the second removes Mai.
    for (const int uid : {7, 2000}) gameServer().push({209, uid});
    run(0.5f);
    EXPECT_FALSE(find("Mai"));
    // Bao moves up to the first place and the frame goes with him: (1280 - 446) / 2 + 20 = 437.
    EXPECT_NEAR(find(kFrame)->parent()->windowBox().x, (1280 - 446) / 2 + 20, 0.1);
    tap(kEnter);
    EXPECT_EQ(lastSent(207), (Fields{1001, 2001}.bytes));
    EXPECT_EQ(sceneName(), "GameHall");
    EXPECT_EQ(ownPlayer().name, "Bao");
}

TEST_F(RolesTest, ACutRecordLeadsIntoNoSceneAndHeCanTryAgain) {
    tolerate("packet 16");
    gameServer().roles.push_back(ServerPlayer::other(2000));
    gameServer().roles.back().guild = 7;
    // This record ends after two fields, so reading it fails; the next login gets the normal
    // answer again.
    gameServer().answerOnce(21, Reply{16, i8(0), 1001});
    logInUntil("TXT_LOGIN_WARN_NOT_LOGIN");
    tap(kOk);
    EXPECT_TRUE(isAtLogin());
    logInUntil(kDelete);
    EXPECT_TRUE(find("Skylarks")) << "his guild";
    tap("Mai");
    gameServer().answerOnce(207, Reply{16, i8(0), 2000});
    tap(kEnter);
    await("TXT_LOGIN_WARN_NOT_LOGIN");
    tap(kOk);
    EXPECT_EQ(sceneName(), "Character");
    run(0.4f);
    tap(kEnter);
    EXPECT_TRUE(reaches(kHallScene));
}

TEST_F(RolesTest, DeletingTheChosenRoleClearsTheChoiceAndALostLinkLeadsToTheLogin) {
    logInWithRoles(1);
    tap("Mai");
    tap(kDelete);
    tap(kOk);
    run(0.5f);
    tap(kEnter);
    EXPECT_EQ(lastSent(207), "");

    gameServer().dropLinks();
    await("TXT_CHAT_WARN_NETWORK_DISCONNECT");
    tap(kOk);
    EXPECT_TRUE(isAtLogin());
}

}  // namespace
}  // namespace game
