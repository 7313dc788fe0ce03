/*
 * Checks how keepers take packets from a named queue, one at each poll, and pass them to the
 * handler registered for their command. After a handled packet the keeper posts the name of its
 * queue, so views that observe it refresh from the keeper's new state. Mailbox is a keeper that is
 * shared by the whole app, Lobby one that belongs to a scene. The last test follows the same road
 * to a change of scene that the server has to agree to.
 */
#include "core/network/QueueKeeper.h"

#include "core/scenes/SceneController.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/scene/Layer.h"
#include "tests/support/ServerTest.h"

namespace game {
namespace {

// Its handlers take their packet in three ways: as the unit to read from, not at all, or as a
// value that on() reads for them with the given method. The form matters for cut packets:
// readMails is run with what there is, greet is not run.
class Mailbox : public Keeper<Mailbox, QueueKeeper<>> {
  public:
    Mailbox() : Keeper("mailRecvBuffer") {
        on<&Mailbox::readMails>(7002);
        on<&Mailbox::hearOfNewMail>(7006);
        on<&Mailbox::end>(7008);
        on<&Mailbox::greet, &PackageUnit::readString>(7014);
    }

    std::vector<int> mails;
    int news = 0;
    std::string greeting;
    bool isOpen = true;

  protected:
    bool isReady() const override { return isOpen; }

  private:
    // The count is read before readList starts, so the numbers behind it are next in the packet.
    void readMails(PackageUnit& in) { mails = readList(in, in.readShort(), &PackageUnit::readInt); }
    void hearOfNewMail() { ++news; }
    // Gives up the shared instance while one of its own handlers is still running, so the code
    // that called the handler must cope with that.
    void end() { release(); }
    void greet(const std::string& text) { greeting = text; }
};

// A view that refreshes itself after each packet of the mailbox.
class MailView : public Object {
  public:
    // The keeper posts under the name of its queue and passes itself along.
    MailView() { observe<&MailView::refresh>("mailRecvBuffer"); }

    std::vector<int> shown;  // the commands after which the view refreshed itself

  private:
    void refresh(Object* keeper) {
        EXPECT_EQ(keeper, Mailbox::existing());
        shown.push_back(Mailbox::shared().lastCommand());
    }
};

using QueueKeeperTest = ServerTest;

TEST_F(QueueKeeperTest, OnePacketAPollIsHandledAndToldToTheViews) {
    auto& mailbox = Mailbox::shared();
    const auto view = make<MailView>();
    server().push({7002, i16(300), 11, 12});  // the count promises more letters than the packet holds
    server().push({7004});                    // this command has no handler
    server().push({7006});
    // A poll comes every 0.2 seconds: nothing has happened at 0.19, and 7002 is handled by 0.21.
    // The poll for 7004 passes without a word to the view, and 7006 follows at the third.
    run(0.19f);
    EXPECT_TRUE(mailbox.mails.empty());
    run(0.02f);
    EXPECT_EQ(mailbox.mails, (std::vector{11, 12}));
    EXPECT_EQ(view->shown, std::vector{7002});
    run(0.2f);
    EXPECT_EQ(view->shown, std::vector{7002});
    run(0.2f);
    EXPECT_EQ(mailbox.news, 1);
    EXPECT_EQ(view->shown, (std::vector{7002, 7006}));
    run(1);
    EXPECT_EQ(view->shown.size(), 2u);
}

TEST_F(QueueKeeperTest, RepliesAreHandedOverToTheirOwnerBeforeTheViewsHearOfThem) {
    const auto view = make<MailView>();
    std::string story;
    // Runs before the view is told, hence the empty list inside. The view then hears of 7010 as of
    // a packet with a handler.
    Mailbox::shared().handOver(7010, slot(view.get(), [&](PackageUnit& in) {
                                   EXPECT_TRUE(view->shown.empty());
                                   story = in.readString();
                               }));
    server().push({7010, "a gift"});
    run(0.3f);
    EXPECT_EQ(story, "a gift");
    EXPECT_EQ(view->shown, std::vector{7010});
}

TEST_F(QueueKeeperTest, ACutReplyThatIsReadWholeWasNeverSent) {
    tolerate("packet 7014");
    const auto view = make<MailView>();
    // The first call creates the keeper; without it nobody would poll the queue.
    Mailbox::shared();
    server().push({7014, "Welcome"});
    Reply cut{7014, "Good night"};
    cut.cutBody(3);
    server().push(cut);
    run(1);
    // The cut text is neither stored nor posted, so the greeting stays and the view has refreshed
    // just once.
    EXPECT_EQ(Mailbox::shared().greeting, "Welcome");
    EXPECT_EQ(view->shown, std::vector{7014});
}

TEST_F(QueueKeeperTest, RepliesWaitUntilTheirOwnerIsReady) {
    // A packet that comes too early is not lost: it stays in the queue until isReady() is true.
    Mailbox::shared().isOpen = false;
    server().push({7006});
    run(1);
    EXPECT_EQ(Mailbox::shared().news, 0);
    Mailbox::shared().isOpen = true;
    run(0.3f);
    EXPECT_EQ(Mailbox::shared().news, 1);
}

TEST_F(QueueKeeperTest, AHandlerMayEndItsKeeper) {
    Mailbox::shared();
    server().push({7008});
    run(0.3f);
    EXPECT_FALSE(Mailbox::existing());
}

// The controller of a scene: it handles its queue only while its scene is shown.
class Lobby : public QueueKeeper<ColorLayer> {
  public:
    // Polls every 0.05 seconds and posts nothing. The counter is held by reference, so it has to
    // outlive the controller.
    explicit Lobby(int& entered)
        : QueueKeeper("hallArenaCounterpartRecvBuffer", {.interval = 0.05f, .posts = false}, kBlack, 255),
          mEntered(entered) {
        on<&Lobby::enter>(23);
    }

  private:
    void enter() { ++mEntered; }

    int& mEntered;
};

TEST_F(QueueKeeperTest, AReplacedSceneLeavesItsQueueToTheNextOne) {
    int first = 0, second = 0;
    // Held here on purpose: the old controller stays alive after its scene is replaced, and must
    // still leave the queue alone.
    const auto old = make<Lobby>(first);
    scene().add(old);
    Stage::shared().show(make<Scene>());
    scene().add(make<Lobby>(second));
    server().push({23});
    server().push({23});
    // Time for two polls, at 0.05 and 0.1 seconds, one for each packet.
    run(0.12f);
    EXPECT_EQ(first, 0);
    EXPECT_EQ(second, 2);
}

class Arena : public SceneController {};

TEST_F(QueueKeeperTest, AnotherSceneFollowsWhenTheServerAgrees) {
    auto& switcher = SceneSwitchSetManage::shared();
    for (const int number : {1, 2}) switcher.registerScene<Arena>(number);
    switcher.switchScene(2);
    // The byte says whether the server agrees, the short which scene it means. This one is a
    // refusal, so scene 2 stays.
    server().push({23, i8(0), i16(1)});
    tolerate("packet 23");
    server().push({23, i8(1)});  // cut off: the scene's number is missing
    run(0.5f);
    EXPECT_EQ(switcher.currentScene(), 2);
    // Agrees to whatever scene request 22 names by sending its number back.
    server().answer(22, [](Request& in) { return Reply{23, i8(1), i16(in.readShort())}; });
    requestScene(1);
    run(0.5f);
    EXPECT_EQ(switcher.currentScene(), 1);
}

}  // namespace
}  // namespace game
