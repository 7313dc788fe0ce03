/*
 * Checks the channel manager against a scripted device, in both directions. A listener joins what
 * the notifications carry into one string, and heardWithin runs the engine for a while and hands
 * that string over, so each expectation covers just the time since the one before. What the
 * channel asks of the device is read back from the calls that the device has recorded.
 */
#include "core/platform/ChannelManager.h"
#include "engine/base/Notifications.h"
#include "sandbox/device/Device.h"
#include "tests/support/EngineTest.h"

namespace game {
namespace {

class ChannelTest : public EngineTest {
  protected:
    // Writes down every post of the channel with the text or number that it carries.
    class Listener : public Object {
      public:
        Listener() {
            observe<&Listener::hearNetwork>("EVENT_GAME_CHECK_NETWORK");
            observe<&Listener::hearText>("EVENT_GAME_PURCHASE_RESUALT");
            observe<&Listener::hearFailure>("EVENT_GAME_PURCHASE_FAIL");
            observe<&Listener::hearText>("EVENT_GAME_SDK_INVITE_RESUALT");
        }
        void hearNetwork(Object* state) { heard += std::to_string(*unbox<int>(state)) + " "; }
        void hearText(Object* text) { heard += *unbox<std::string>(text) + " "; }
        void hearFailure() { heard += "failed "; }

        std::string heard;
    };

    // What the listener has written down since the last call.
    std::string heardWithin(float seconds) {
        run(seconds);
        // Leaves an empty string behind, so that nothing is counted twice.
        return std::exchange(listener->heard, {});
    }

    Device device;
    Ref<Listener> listener = make<Listener>();
    ChannelManager& channel = ChannelManager::shared();
};

TEST_F(ChannelTest, TheAppMayAnswerLateOtherwiseOrNever) {
    channel.doCheckNetwork();
    EXPECT_EQ(heardWithin(0.1f), "101 ");
    device.setDelay(1);
    channel.doCheckNetwork();
    EXPECT_EQ(heardWithin(0.9f), "");
    // The answer is due after one second: 0.9 is too early, 0.9 + 0.2 = 1.1 is enough.
    EXPECT_EQ(heardWithin(0.2f), "101 ");
    device.setDelay(0);
    device.answer("receiveJNICallCheckNetwork", [] { post("EVENT_GAME_CHECK_NETWORK", box(103)); });
    channel.doCheckNetwork();
    EXPECT_EQ(heardWithin(0.1f), "103 ");
    // Without an answer the channel stays silent; it makes up no state of its own.
    device.answer("receiveJNICallCheckNetwork", nullptr);
    channel.doCheckNetwork();
    EXPECT_EQ(heardWithin(5), "");

    EXPECT_EQ(doNativeMethodGetString(kChannelClass, "version"), "");
    device.setResult("version", "1.2");
    EXPECT_EQ(doNativeMethodGetString(kChannelClass, "version"), "1.2");
    device.setResult("version", std::nullopt);
    EXPECT_EQ(doNativeMethodGetString(kChannelClass, "version"), "0");
}

TEST_F(ChannelTest, EveryPurchaseIsAnnouncedAndInvitationsOneByOne) {
    channel.doPurchase(0.5f, "coins");
    EXPECT_EQ(device.takeCalls("receiveJNICallPurshase"), std::vector<std::string>{"0.5, coins"});
    EXPECT_EQ(heardWithin(0.3f), "receipt 4711 ");
    channel.rechargeResualt(true, "first");
    channel.rechargeResualt(true, "second");
    for (const char* friendName : {"Lan", "", "Minh"}) channel.onInivteResult(friendName);
    channel.rechargeResualt(false, "");
    // Purchase results are not held back, so the failure overtakes the invitations reported before
    // it. One name is posted at a time, and the empty one is never heard.
    EXPECT_EQ(heardWithin(0.2f), "first second failed Lan ");
    EXPECT_EQ(heardWithin(0.2f), "Minh ");
    EXPECT_EQ(heardWithin(1), "");
}

TEST_F(ChannelTest, ANewLoginForgetsTheLastOne) {
    // The list holds pairs of value and name: "Yv" is found as kind, while "lost" has an empty
    // name and "odd" has none.
    channel.loginResualt(50, "Lan", "token", {"Yv", "kind", "lost", "", "odd"});
    EXPECT_EQ(channel.loginParameter("kind"), "Yv");
    EXPECT_EQ(channel.loginParameter(""), "");
    channel.loginResualt(51, "", "", {});
    EXPECT_EQ(channel.loginType(), 51);
    EXPECT_EQ(channel.loginParameter("kind") + channel.loginParameter("serverName"), "");
    channel.returnSdkInfo(3, 1001, "Lan", 20);
    EXPECT_EQ(device.takeCalls("doInsertUserIDAndAreaToQeGame"),
              std::vector<std::string>{"3|voraToJava|1001|voraToJava|Lan|voraToJava|20"});
}

}  // namespace
}  // namespace game
