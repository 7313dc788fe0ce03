/*
 * Checks the tree of nodes: the order of the hooks when scenes change, what keeps running after a
 * move or removal, drawing order, conversion of places, actions, and the pixels on the stage.
 * Teller nodes write their hooks into one shared string, which the tests compare as a whole, and
 * count ticks to show whether they still run. Time passes only through run, so a test can change
 * the tree, let an exact stretch go by and then look.
 */
#include "engine/base/MainThread.h"
#include "engine/scene/Action.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Sprite.h"
#include "tests/support/EngineTest.h"
#include "tests/support/Plate.h"

namespace game {
namespace {

// Shared by the Tellers of a test. They also write while being destroyed, so a test that compares
// it has to clear it at the right moment.
std::string story;  // what the nodes of a test report, in order

class Teller : public Node {
  public:
    explicit Teller(std::string name) : mName(std::move(name)) { tell("built"); }
    ~Teller() override { tell("destroyed"); }

    void tick() { ++ticks; }
    int ticks = 0;
    // Called in the middle of onEnter, so that a test can change the tree while the scene is still
    // entering.
    std::function<void()> entering;

  protected:
    void onEnter() override {
        tell("enter");
        if (entering) entering();
    }
    void onEntered() override { tell("entered"); }
    void onLeave() override { tell("leave"); }

  private:
    void tell(const char* what) { story += mName + " " + what + ", "; }

    std::string mName;
};

class SceneTest : public EngineTest {
  protected:
    // Drops what nodes of an earlier test have left behind.
    SceneTest() { story.clear(); }
};

Ref<Scene> sceneWith(const Ref<Node>& node) {
    auto scene = make<Scene>();
    scene->add(node);
    return scene;
}

TEST_F(SceneTest, HooksComeOnceParentsFirstAndTheOldSceneLeavesFirst) {
    auto parent = make<Teller>("a");
    parent->add(make<Teller>("b"));
    // Adds a node while its scene is being entered. It enters at once, before b, but hears
    // onEntered last: that second round starts only when the first is through.
    parent->entering = [&] { Stage::shared().scene()->add(make<Teller>("c")); };
    Stage::shared().show(sceneWith(parent));
    EXPECT_EQ(story, "a built, b built, a enter, c built, c enter, b enter, a entered, b entered, c entered, ");

    story.clear();
    // Gives up the test's own reference; otherwise a would outlive its scene and its end could not
    // be observed.
    parent = nullptr;
    Stage::shared().show(sceneWith(make<Teller>("d")));
    // The old scene has left but is not destroyed yet; that happens within the next frame.
    EXPECT_EQ(story, "d built, a leave, b leave, c leave, d enter, d entered, ");
    story.clear();
    run(Engine::kFrame);
    // Siblings are destroyed in the order in which the standard library empties a vector.
    EXPECT_TRUE(story == "a destroyed, b destroyed, c destroyed, " ||
                story == "c destroyed, a destroyed, b destroyed, ")
        << story;
}

TEST_F(SceneTest, NothingOfAReplacedSceneRunsAnyMore) {
    const auto node = make<Teller>("a");
    scene().add(node);
    node->schedule<&Teller::tick>();
    node->run(moveBy({100, 0}, 1));
    run(0.1f);
    const int ticks = node->ticks;
    const Point place = node->position();
    EXPECT_GT(ticks, 0);
    // Changes the scene from within a running frame and then schedules the node again. The test
    // still holds the node, so only its having left the stage can keep it from ticking or moving.
    runOnMainThread([&] {
        Stage::shared().show(make<Scene>());
        node->schedule<&Teller::tick>();  // as by code that still runs after the change of scene
    });
    run(1);
    EXPECT_EQ(node->ticks, ticks);
    EXPECT_EQ(node->position(), place);
}

TEST_F(SceneTest, RemovalEndsWhatRunsBelowAndMovingKeepsIt) {
    const auto parent = make<Node>(), other = make<Node>();
    const auto child = make<Teller>("a");
    parent->add(child);
    scene().add(parent);
    scene().add(other);
    bool ended = false;
    child->schedule<&Teller::tick>();
    child->run(sequence({wait(0.5f), call(slot(child.get(), [&] { ended = true; }))}));
    // Adding a node that already has a parent moves it. Its tick and its sequence go on: 0.2
    // seconds at 60 frames a second are 12 ticks.
    other->add(child);
    EXPECT_EQ(child->parent(), other.get());
    EXPECT_TRUE(parent->children().empty());
    run(0.2f);
    EXPECT_EQ(child->ticks, 12);
    // Removing the parent also stops the child, with 0.3 seconds of its wait left, so the call
    // never comes.
    other->remove();
    run(1);
    EXPECT_EQ(child->ticks, 12);
    EXPECT_FALSE(ended);
}

TEST_F(SceneTest, ChildrenAreDrawnByOrderThenAsTheyWereAdded) {
    Node parent;
    // The tags follow from the orders: 10 for order 0, 15 for 5 and 9 for -1. Tag 10 therefore
    // occurs twice and finds the child that comes first.
    for (const int order : {0, 5, -1, 0, 5}) parent.add(make<Node>(), {.order = order, .tag = 10 + order});
    std::string orders;
    for (const auto& child : parent.children()) orders += std::to_string(child->order()) + " ";
    EXPECT_EQ(orders, "-1 0 0 5 5 ");
    Node* first = parent.childWithTag(10);
    // A new order sorts the child anew at once, here to the end behind the two of order 5.
    first->setOrder(7);
    EXPECT_EQ(parent.children().back(), first);
    // No child has this tag yet, so -1 must not match just anything; once given to a child it is
    // found like other tags.
    EXPECT_EQ(parent.childWithTag(-1), nullptr);
    const Node& tagged = parent.add(make<Node>(), {.tag = -1});
    EXPECT_EQ(parent.childWithTag(-1), &tagged);
}

TEST_F(SceneTest, PlacesConvertBeforeAnythingIsDrawn) {
    const auto parent = make<Node>(), child = make<Node>();
    parent->setPosition({100, 50});
    parent->setScale(2, 1);
    child->setSize({20, 10});
    parent->add(child, {.at = Point{10, 10}, .anchor = Point{0.5f, 0}});
    // The anchor is the middle of the lower edge, so the box reaches from 10 - 10 to 10 + 10
    // across. In the window the parent's scale doubles only x: 100 + 2 * 0 and 50 + 10, with a
    // width of 40.
    EXPECT_EQ(child->boundingBox(), Rect(0, 10, 20, 10));
    EXPECT_EQ(child->windowBox(), Rect(100, 60, 40, 10));
    EXPECT_EQ(child->fromWindow({140, 70}), (Point{20, 10}));

    child->setRotation(90);  // clockwise: its top points to the right
    const Rect turned = child->boundingBox();
    EXPECT_NEAR(turned.x, 10, 0.001);
    EXPECT_NEAR(turned.right(), 20, 0.001);

    const auto layer = make<Layer>();
    layer->setPosition({5, 6});
    // A layer is placed by its corner, not by its middle.
    EXPECT_EQ(layer->boundingBox().origin(), (Point{5, 6}));
}

TEST_F(SceneTest, ANodeIsScaledToASize) {
    Node node;
    // Without a size there is nothing to divide by, so the scale has to stay as it is.
    node.scaleTo({50, 50});
    EXPECT_EQ(node.scaleX(), 1) << "a picture that is missing";
    node.setSize({20, 10});
    // A wanted side of 0 follows the other in proportion: 40 is twice the width of 20, so the
    // height becomes 20. Each case starts with the scale of the one before, which must not count.
    const struct { Size wanted, seen; } cases[] = {{{50, 50}, {50, 50}}, {{40, 0}, {40, 20}}, {{0, 5}, {10, 5}}};
    for (const auto& test : cases) {
        node.scaleTo(test.wanted);
        EXPECT_EQ(node.boundingBox().size(), test.seen);
    }
}

TEST_F(SceneTest, ActionsEndExactlyAndAStoppedOneNeverCalls) {
    const auto node = make<Node>();
    int calls = 0;
    const auto count = slot(node.get(), [&] { ++calls; });
    node->run(sequence({together({moveTo({33, 7}, 0.25f), fadeIn(0.1f), turnBy(45, 0.2f)}), call(count)}), 1);
    run(1);
    EXPECT_EQ(node->position(), Point{}) << "it waits until its node is on the stage";
    scene().add(node);
    // The longest of the three takes 0.25 seconds: after 0.2 the sequence still runs, after 0.3 it
    // is over and has called once.
    run(0.2f);
    EXPECT_TRUE(node->isRunning(1));
    run(0.1f);
    EXPECT_EQ(node->position(), (Point{33, 7}));
    EXPECT_EQ(node->rotation(), 45);
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(node->isRunning(1));

    node->run(sequence({wait(0.1f), call(count)}), 1);
    // The same tag replaces the sequence started just before, whose call therefore never comes.
    // Two jumps of 10 fit into the second, from 33 to 53.
    node->run(forEver(jumpBy({10, 0}, 20, 1, 0.5f)), 1);
    run(1);
    EXPECT_EQ(calls, 1);
    EXPECT_NEAR(node->position().x, 53, 0.5);
    node->stopActions();
    EXPECT_FALSE(node->isRunning(1));

    // The first call removes the node and with it this very sequence, so neither the call beside
    // it nor the one after it may follow.
    node->run(sequence({together({call(slot(node.get(), [&] { node->remove(); })), call(count)}), call(count)}));
    run(1);
    EXPECT_EQ(calls, 1) << "also not when one of its own calls stops it";
}

TEST_F(SceneTest, AnActionStartsWhereItsNodeIsPutAndLosesNoTime) {
    const auto node = make<Node>();
    // The start is taken when the node comes on the stage, so the way leads from 100 to 110 and
    // not from 0.
    node->run(moveBy({10, 0}, 0.5f));
    // One turn is shorter than a frame. The time left over has to go into the next turns, or 0.5
    // seconds would not add up to 50 degrees.
    node->run(forEver(turnBy(1, 0.01f)));
    node->run(fadeIn(0.5f));
    // Fading in hides the node right away, so that it does not flash up before its first frame.
    EXPECT_EQ(node->opacity(), 0);
    scene().add(node, {.at = {100, 50}});
    run(0.5f);
    EXPECT_EQ(node->position(), (Point{110, 50}));
    EXPECT_NEAR(node->rotation(), 50, 0.1);
    EXPECT_EQ(node->opacity(), 255);
}

TEST_F(SceneTest, PicturesAreDrawnInTheirColourAtTheirPlace) {
    Pixels picture{4, 4, std::vector<std::uint8_t>(64, 255)};
    for (int y = 0; y < 2; ++y) {
        for (int x = 0; x < 4; ++x) picture.at(x, y)[1] = picture.at(x, y)[2] = 0;  // the upper half is red
    }
    auto& sprite = scene().add(make<Sprite>(make<Texture>(picture)), {.at = Point{640, 360}});
    // The 4 x 4 picture covers 40 x 40 points around (640, 360), so y = 375 lies in its upper half
    // and 345 in its lower.
    sprite.setScale(10);
    scene().add(make<ColorLayer>(Color{0, 0, 255}, 255, Size{100, 100}), {.at = Point{0, 0}});
    // Draws a frame first, so that the change made just before can be seen.
    const auto seen = [&](float x, float y) {
        run(Engine::kFrame);
        return seenAt({x, y});
    };
    EXPECT_EQ(seen(640, 375), (Color{255, 0, 0}));
    EXPECT_EQ(seen(640, 345), kWhite);
    EXPECT_EQ(seen(50, 50), (Color{0, 0, 255}));
    EXPECT_EQ(seen(150, 150), kBlack);
    sprite.setFlipped(false, true);
    EXPECT_EQ(seen(640, 375), kWhite);
    sprite.setRotation(90);
    EXPECT_EQ(seen(625, 360), (Color{255, 0, 0})) << "the lower half, now red, has turned to the left";
    // The clip is in the sprite's own points and turns with it: its right half now points down, so
    // y = 350 shows and 370 does not.
    sprite.setClip(Rect{2, 0, 2, 4});
    EXPECT_EQ(seen(625, 350), (Color{255, 0, 0}));
    EXPECT_EQ(seen(625, 370), kBlack);
    sprite.show("missing.png");
    EXPECT_EQ(sprite.size(), Size{});
    EXPECT_FALSE(sprite.hasPicture());
    EXPECT_EQ(seen(625, 350), kBlack);

    const Pixels aside = make<Sprite>(make<Texture>(picture))->toPixels();
    EXPECT_EQ(aside.rgba, picture.rgba);
}

}  // namespace
}  // namespace game
