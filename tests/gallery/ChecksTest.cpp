/*
 * Provokes the mistakes that the checks are meant to notice and compares the collected findings
 * with an exact list. Each test puts things that must be reported beside similar ones that must
 * not be, so a check that is too strict fails here as well as one that is too lax. Taking the
 * findings also empties them, which keeps mistakes made on purpose from counting against the test.
 */
#include "core/Table.h"
#include "core/Texts.h"
#include "engine/draw/FrameCache.h"
#include "engine/input/Menu.h"
#include "engine/input/ScrollView.h"
#include "engine/system/Files.h"
#include "engine/system/Sound.h"
#include "sandbox/Needed.h"
#include "sandbox/checks/ScreenChecks.h"
#include "sandbox/gallery/Gallery.h"
#include "tests/support/ServerTest.h"
#include "ui/animation/Asprite.h"
#include "ui/buttons/CCButtonEx.h"
#include "ui/lists/TouchMasks.h"
#include "ui/popups/PopViewBase.h"

namespace game {
namespace {

// The checks that all other tests rely on can fail.
class ChecksTest : public ServerTest {
  protected:
    using Found = std::vector<std::string>;
    static constexpr const char* kButton = "btn_popview_ok_nor.png";
};

TEST_F(ChecksTest, FindWhatTheSearchPathsDoNotHold) {
    tolerate("meant.png");
    for (const char* picture : {"mall_separator.png", "meant.png", "", kButton}) make<Sprite>(picture);
    make<FontLabel>("A", "none.fnt");
    Asprite::load("none");
    FrameCache::shared().get("none.png");
    Sound::shared().playEffect("none.ogg");
    struct Row {
        int sid = 0;
    };
    const Column<Row> columns[] = {{"sid", &Row::sid}};
    loadTable("None.bin", columns);
    text("TXT_MENU_NONE");
    // Unlike the calls above, these two lookups may come back empty without leaving a finding.
    EXPECT_FALSE(findText("TXT_MENU_OPTIONAL"));
    EXPECT_EQ(Files::shared().find("optional.png"), "");
    // The findings are in alphabetical order, not in the order of the calls. "meant.png" is absent
    // because it is tolerated, and the empty name because it asks for no picture.
    EXPECT_EQ(findings().take(),
              (Found{"no font none.fnt", "no frame none.png", "no picture mall_separator.png", "no picture none.png",
                     "no sheet none.bsprite", "no sound none.ogg", "no table None.bin", "no text TXT_MENU_NONE"}));
}

TEST_F(ChecksTest, APageSaysWhatAnotherPackageLacks) {
    static const GalleryPage page("no such item", [](Scene&) { sample::needed(false, "item", 7); });
    page.show();
    EXPECT_TRUE(find("The package lacks what this page shows: item 7"));
}

TEST_F(ChecksTest, FindPacketsThatTheTwoSidesReadDifferently) {
    findings().wantsAnswers = true;
    tolerate("packet 3000");  // which is no packet here, only the beginning of their numbers
    for (const int request : {1, 2, 3}) {
        // The answer reads two bytes from each request. 30001 brings only one, so the fields run
        // out; 30002 brings exactly two and is in order; 30003 brings four and leaves two unread.
        // 30004 has no answer at all, and 30005 is excused from one.
        server().answer(30000 + request, [](Request& in) { return Reply{5050, i8(in.readShort())}; });
    }
    server().ignore(30005);
    SendablePack(1, 30001).writeByte(0).send();
    SendablePack(1, 30002).writeShort(0).send();
    for (const int request : {30003, 30004, 30005}) SendablePack(1, request).writeInt(0).send();
    settle();
    // The reply 5050 holds a single byte, so reading four runs past its end. The reply has to have
    // arrived by now, which is why settle() comes first.
    NetWork::shared().getUnitForBuf("commonRecvBuffer")->readInt();
    EXPECT_EQ(findings().take(), (Found{"no answer to request 30004", "no more fields in packet 30001",
                                        "no more fields in packet 5050", "no reader for the rest of packet 30003"}));
}

TEST_F(ChecksTest, FindButtonsThatNoTouchReaches) {
    auto& menu = scene().add(make<Menu>());
    for (const float x : {-200.f, 0.f, 300.f, 900.f}) menu.addItem(kButton, {.at = {x, 100}});
    // A disabled button needs no touch, so it is not reported although the mask keeps touches from
    // it.
    menu.addItem(kButton, {.at = {900, 300}}).setEnabled(false);
    scene().add(make<CCButtonEx>(kButton), {.at = {900, 500}, .anchor = {0.5f, 0.5f}});
    scene().add(make<CCButtonEx>(kButton), {.at = {300, 500}});
    // The mask comes one step before the menus and lets touches through only inside its 640 by
    // 720. The buttons at x 300 stay within reach, while those at x 900 are lost; the one at -200
    // lies outside the window anyway.
    scene().add(make<PriorityMaskLayer>(Size{640, 720}, kMenuTouches - 1));
    // This button is out of sight too, but scrolling can bring it in, so it is no finding.
    scene().add(make<ScrollView>(Size{10, 10})).content().add(make<Menu>()).addItem(kButton, {.at = {0, -500}});
    checkButtons(findings());
    const std::string lost = std::string("no touch reaches the button ") + kButton;
    EXPECT_EQ(findings().take(), (Found{lost + " at -200,100", lost + " at 900,100", lost + " at 900,500"}));

    make<PopViewBase>()->show();
    checkButtons(findings());
}

TEST_F(ChecksTest, FindLettersThatOverlapOrLeaveTheWindow) {
    // Every label gets a box 400 wide, far more than its letters need. The boxes of "Only its box"
    // at 150 and "Harbour" at 300 therefore overlap while their letters do not, and only letters
    // count.
    const auto write = [](Node& parent, const char* words, Point at) {
        parent.add(make<Label>(words, TextStyle{.box = {400, 60}}), {.at = at});
    };
    write(scene(), "Harbour", {300, 300});
    write(scene(), "Windmill", {330, 300});
    write(scene(), "Only its box", {150, 300});
    write(scene(), "Over the edge", {1270, 300});
    write(scene(), "Covered", {300, 500});
    // The opaque layer hides "Covered" before "Covering" is written on the same spot, so the two
    // are not reported as overlapping.
    scene().add(make<ColorLayer>(kBlack, 255, Size{600, 100}), {.at = {0, 450}});
    write(scene(), "Covering", {300, 500});
    write(scene().add(make<ScrollView>(Size{100, 100})).content(), "Scrolled away", {0, -100});
    checkTexts(findings());
    EXPECT_EQ(findings().take(), (Found{R"(text "Over the edge" at 1270,300 leaves the window)",
                                        R"(texts "Harbour" at 300,300 and "Windmill" at 330,300 overlap)"}));
}

}  // namespace
}  // namespace game
