/*
 * Shows the engine's kinds of nodes on a single page, in twelve titled panels. The Demo
 * constructor adds a panel and hands it to the method that fills it, one after another, so the
 * order of those calls is the order on the screen. The panels for progress, menus and scrolling
 * bind slots to the Demo itself, and input there comes back to followSlider, countTap and fillRow.
 * Those handlers reach the nodes they change through mBar and mTaps, which are set while the
 * panels are filled.
 */
#include <fmt/format.h>

#include "core/SearchPaths.h"
#include "engine/input/EditBox.h"
#include "engine/input/Menu.h"
#include "engine/input/Slider.h"
#include "engine/input/TableView.h"
#include "engine/scene/Action.h"
#include "engine/scene/FontLabel.h"
#include "engine/scene/Label.h"
#include "engine/scene/Layer.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/ProgressBar.h"
#include "sandbox/gallery/Gallery.h"

namespace game {
namespace {

constexpr Color kGold{255, 215, 74};
constexpr Size kPanel{300, 220};
// Four panels and five gaps make 4 * 300 + 5 * 16 = 1280, the full width of the page, so a wider
// panel needs a smaller gap.
constexpr float kGap = 16;

// Opens the keyboard when it is touched: a plain text field leaves that to its owner.
class Letter : public TextField {
  public:
    explicit Letter(Size size) : TextField(size) { takeTouches(kMenuTouches); }
    // Claims only touches that land on the visible part of the field; others are left to whatever
    // else takes touches.
    bool touchBegan(const Touch& touch) override { return isSeenAt(touch.now); }
    // The keyboard opens on release, and the position is not looked at again, so a finger that has
    // slid off the field still opens it.
    void touchEnded(const Touch&) override { openKeyboard(); }
};

// Every kind of node of the engine in a panel of its own, four in a row.
class Demo : public Node {
  public:
    // Each addPanel call is finished before the method around it runs. Moving a line moves its
    // panel and shifts those in between.
    Demo() {
        showSprites(addPanel("Sprites"));
        showTints(addPanel("Tints and opacities"));
        showClips(addPanel("Clips"));
        showActions(addPanel("Actions"));
        showTexts(addPanel("Texts"));
        showBoxes(addPanel("Texts in boxes"));
        showPictureFonts(addPanel("Picture fonts"));
        showNineSlices(addPanel("Nine-slices"));
        showProgress(addPanel("Progress bars, a slider"));
        showMenu(addPanel("Menus and toggles"));
        showScrolling(addPanel("A list and a scroll view"));
        showTyping(addPanel("Edit boxes, a text field"));
    }

  private:
    Node& addPanel(std::string_view title) {
        // The remainder and the division are done on integers before the cast: with mPanels at 5,
        // the sixth panel gets column 1 and row 1.
        const auto column = static_cast<float>(mPanels % 4), row = static_cast<float>(mPanels / 4);
        ++mPanels;
        // Rows count from the top while y grows upward, hence the subtraction. The sixth panel
        // lands at x = 16 + 316 = 332 and y = 720 - 2 * 235 = 250; the bottom row ends up at y =
        // 15.
        const Point at{kGap + column * (kPanel.width + kGap), 720 - (row + 1) * (kPanel.height + 15)};
        auto& panel = add(make<ColorLayer>(Color{70, 84, 112}, 255, kPanel), {.at = at});
        panel.add(make<Label>(title, TextStyle{.font = "Helvetica-Bold", .size = 16, .color = kGold}),
                  {.at = {10, 204}, .anchor = {0, 0.5f}});
        return panel;
    }

    static void showSprites(Node& panel) {
        // The return type is spelled out because a lambda without it would return by value, and
        // the changes chained below have to reach the sprite in the panel.
        const auto addArrow = [&](Point at) -> Sprite& {
            return panel.add(make<Sprite>("btn_move_left_nor.png"), {.at = at});
        };
        addArrow({50, 140});
        addArrow({150, 140}).setFlipped(true, false);
        addArrow({250, 140}).setRotation(45);
        addArrow({50, 50}).setScale(1, 0.6f);
        addArrow({150, 50}).setRotation(90);
        auto& cut = addArrow({250, 50});
        // The size is read before the part is cut, so this is half the width of the whole picture.
        cut.showPart({0, 0, cut.size().width / 2, cut.size().height});
    }

    static void showTints(Node& panel) {
        // The two parents differ only in setTintsChildren, so any difference between their coins
        // comes from that flag.
        for (const bool tintsChildren : {false, true}) {
            auto& parent =
                panel.add(make<Sprite>("btn_popview_ok_nor.png"), {.at = {90, tintsChildren ? 50.0f : 140.0f}});
            parent.setColor({255, 120, 120});
            parent.setOpacity(140);
            parent.setTintsChildren(tintsChildren);
            parent.add(make<Sprite>("pack_gold.png"), {.at = {140, 29}});
            panel.add(make<Label>(tintsChildren ? "with child" : "alone"), {.at = {240, parent.position().y}});
        }
    }

    static void showClips(Node& panel) {
        auto& outer = panel.add(make<ColorLayer>(Color{30, 40, 60}, 255, Size{260, 170}), {.at = {20, 15}});
        outer.setClip(Rect{0, 0, 260, 170});
        // Reaches beyond the outer clip on purpose of the nesting: x runs from 160 to 310 in a
        // parent 260 wide, y from 90 to 180 in one 170 high. With both clips applied, 100 by 80 of
        // it can be seen.
        auto& inner = outer.add(make<ColorLayer>(Color{50, 110, 90}, 255, Size{150, 90}), {.at = {160, 90}});
        inner.setClip(Rect{0, 0, 150, 90});
        for (Node* node : {static_cast<Node*>(&outer), static_cast<Node*>(&inner)}) {
            auto& coin = node->add(make<Sprite>("pack_gold.png"), {.at = {0, 45}});
            coin.setScale(2);
            // The two moves cancel out, so the endless loop does not drift. In the inner layer,
            // 150 wide, the same path of 260 carries the coin out of the clip and back.
            coin.run(forEver(sequence({moveBy({260, 0}, 2), moveBy({-260, 0}, 2)})));
        }
    }

    static void showActions(Node& panel) {
        // The jump goes 240 to the right and the move brings it back, so each round of 1.5 + 0.3 +
        // 0.7 = 2.5 seconds starts from the same place.
        panel.add(make<Sprite>("pack_gold.png"), {.at = {30, 40}})
            .run(forEver(sequence({jumpBy({240, 0}, 60, 3, 1.5f), wait(0.3f), moveBy({-240, 0}, 0.7f)})));
        panel.add(make<Sprite>("loading1.png"), {.at = {60, 160}}).run(forEver(turnBy(360, 2)));
        std::vector<Ref<Texture>> faces;
        for (int i = 1; i <= 8; ++i) faces.push_back(TextureCache::shared().load(fmt::format("biaoq{}.png", i)));
        panel.add(make<Sprite>("biaoq1.png"), {.at = {150, 160}}).run(forEver(showPictures(faces, 0.4f)));
        panel.add(make<Sprite>("pack_gifts.png"), {.at = {240, 160}}).run(forEver(fadeIn(1.5f)));
    }

    static void showTexts(Node& panel) {
        float top = 190;
        for (const char* text : {"The wind turns in a moment: aim lower, or the shell flies beyond the hill.",
                                 "Đấu trường sẽ mở cửa lúc tám giờ tối nay, chuẩn bị vũ khí!",
                                 "การต่อสู้จะเริ่มในอีกไม่กี่นาที เตรียมอาวุธของคุณให้พร้อม"}) {
            // A box height of 0 sets no limit, so the text wraps at 280 and the label grows
            // downward from its top edge.
            auto& label = panel.add(make<Label>(text, TextStyle{.size = 18, .box = {280, 0}, .align = Align::left}),
                                    {.at = {10, top}, .anchor = {0, 1}});
            // The height is known only once the label has wrapped its text: one 44 high would move
            // top from 190 to 138.
            top -= label.size().height + 8;
        }
    }

    static void showBoxes(Node& panel) {
        const Align across[] = {Align::left, Align::centre, Align::right};
        const AlignVertical upright[] = {AlignVertical::top, AlignVertical::centre, AlignVertical::bottom};
        const Size box{88, 52};
        // The remainder picks the column and the alignment across, the quotient the row and the
        // alignment upright. For i = 5 that is column 2, row 1: a box at {202, 70} with its text
        // to the right and centred in height.
        for (int i = 0; i < 9; ++i) {
            const Point at{10 + 96.0f * static_cast<float>(i % 3), 130 - 60.0f * static_cast<float>(i / 3)};
            panel.add(make<ColorLayer>(Color{30, 40, 60}, 255, box), {.at = at});
            // The label needs the corner anchor to lie exactly over the layer, which is placed by
            // its lower left corner.
            panel.add(
                make<Label>("Level\n27",
                            TextStyle{.size = 15, .box = box, .align = across[i % 3], .vertical = upright[i / 3]}),
                {.at = at, .anchor = {0, 0}});
        }
    }

    static void showPictureFonts(Node& panel) {
        float y = 165;
        for (const char* font : {"24_nor", "24_dis", "30_nor", "36_nor"}) {
            panel.add(make<FontLabel>("Đấu trường 2024", fmt::format("ui_bmfont_{}.fnt", font)), {.at = {150, y}});
            y -= 46;
        }
    }

    static void showNineSlices(Node& panel) {
        // This picture and the next are drawn again further down at much smaller sizes, to compare
        // how their borders hold up.
        panel.add(make<NineSlice>("alarmview_bg.png", Size{150, 175}), {.at = {90, 100}});
        panel.add(make<NineSlice>("bg_ellipse_5.png", Size{110, 90}), {.at = {235, 142}});
        panel.add(make<NineSlice>("com_btn_normal_nor.png", Size{110, 40}), {.at = {235, 70}});
        panel.add(make<NineSlice>("alarmview_bg.png", Size{60, 30}), {.at = {210, 28}});
        panel.add(make<NineSlice>("bg_ellipse_5.png", Size{20, 30}), {.at = {270, 28}}).setColor(kGold);
    }

    void showProgress(Node& panel) {
        float y = 170;
        for (const float percent : {0.0f, 35.0f, 100.0f}) {
            auto& ground = panel.add(make<Sprite>("res_download_bar_bg.png"), {.at = {150, y}});
            y -= 36;
            ground.setScale(0.45f, 0.7f);
            // A child of the scaled ground, so the bar shrinks with it, and its position is in the
            // ground's unscaled units.
            auto& bar = ground.add(make<ProgressBar>("res_download_bar.png"), {.at = {300, 17}});
            bar.setPercent(percent);
            // Each pass overwrites the last, so the slider ends up driving the third bar, the one
            // that starts at 100.
            mBar = &bar;
        }
        auto& slider = panel.add(
            make<Slider>(make<NineSlice>("bg_ellipse_4.png", Size{240, 20}),
                         make<NineSlice>("res_download_bar.png", Size{240, 20}), "pack_gold.png", kMenuTouches),
            {.at = {150, 45}});
        // The range comes first, as 70 has to lie within it, and it must stay 0 to 100 because
        // followSlider passes the value on as a percentage. By now mBar is set, so a change
        // reported by setValue finds its bar.
        slider.setRange(0, 100);
        slider.onChange(slot<&Demo::followSlider>(this));
        slider.setValue(70);
    }
    void followSlider(Slider& slider) { mBar->setPercent(slider.value()); }

    void showMenu(Node& panel) {
        auto& menu = panel.add(make<Menu>());
        const auto addCaption = [&](std::string_view text, Point at) -> Label& {
            return panel.add(make<Label>(text, TextStyle{.size = 16}), {.at = at});
        };
        menu.addItem({"btn_popview_ok_nor.png", "btn_popview_ok_sel.png"}, {.at = {90, 155}},
                     slot<&Demo::countTap>(this));
        mTaps = &addCaption("taps: 0", {90, 115});
        // The empty middle entry skips the pressed look, so that the third picture is taken as the
        // disabled one.
        menu.addItem({"btn_popview_cancel_nor.png", {}, "btn_popview_cancel_dis.png"}, {.at = {90, 65}})
            .setEnabled(false);
        addCaption("disabled", {90, 25});
        menu.addToggle({"checkbox_uncheck.png", "checkbox_check.png"}, {.at = {230, 155}});
        addCaption("toggle", {230, 115});
        const auto text = make<Label>("Tap me", TextStyle{.font = "Helvetica-Bold", .color = kGold});
        // Bound to the same method as the first button, so the one counter adds up the taps on
        // both.
        menu.addItem(text, {.at = {230, 65}}, slot<&Demo::countTap>(this));
        addCaption("text as an item", {230, 25});
    }
    // Counts before writing, so the first tap shows 1. Relies on showMenu having set mTaps.
    void countTap() { mTaps->setText(fmt::format("taps: {}", ++mTapCount)); }

    void showScrolling(Node& panel) {
        // Rows are 36 high, so five fit in the window of 180 and the other 45 have to be scrolled
        // to.
        auto& table = panel.add(make<TableView>(Size{135, 180}, 36, slot<&Demo::fillRow>(this)), {.at = {10, 10}});
        table.reload(50);
        const auto picture = make<Sprite>("bg_loading.jpg");
        auto& scroll = panel.add(make<ScrollView>(Size{135, 180}, Direction::both), {.at = {155, 10}});
        // The content takes the size of the picture, which is what there is to scroll over, and
        // the offset is set after it. The negative offset moves the content left and down,
        // bringing an inner part into view.
        scroll.content().setSize(picture->size());
        scroll.content().add(picture, {.at = {0, 0}, .anchor = {0, 0}});
        scroll.setOffset({-300, -200});
    }
    // Only adds nodes, so it counts on being handed an empty cell. The centre height of 18 is half
    // the row height given to the table, and the 50 in the text repeats the count given to reload.
    void fillRow(TableCell& cell) {
        cell.add(make<NineSlice>("bg_ellipse_5.png", Size{131, 34}), {.at = {67, 18}});
        cell.add(make<Label>(fmt::format("Row {} of 50", cell.row() + 1), TextStyle{.size = 16}), {.at = {67, 18}});
    }

    static void showTyping(Node& panel) {
        const auto addBox = [&](float x, const char* placeholder) -> EditBox& {
            auto& box = panel.add(make<EditBox>("com_editbox_bg.png", Size{132, 46}), {.at = {x, 165}});
            box.setPlaceholder(placeholder);
            return box;
        };
        addBox(78, "Your name");
        auto& secret = addBox(222, "Password");
        secret.setText("secret");
        secret.setHidden(true);
        auto& ground = panel.add(make<ColorLayer>(Color{30, 40, 60}, 255, Size{276, 116}), {.at = {12, 12}});
        // Centred on the ground, 276 by 116, which leaves a margin of 10 at the sides and 6 above
        // and below.
        auto& letter = ground.add(make<Letter>(Size{256, 104}), {.at = {138, 58}});
        letter.setText("Nguyễn Văn A,\nmeet me in the arena at eight, and bring a friend!");
    }

    int mPanels = 0, mTapCount = 0;
    // Neither pointer owns its node: both nodes belong to the panels they were added to.
    ProgressBar* mBar = nullptr;
    Label* mTaps = nullptr;
};

const GalleryPage demo("demo", [](Scene& scene) {
    // Has to come before the Demo, whose constructor names its pictures without a folder.
    const ResPath images("UI/Pack");
    scene.add(make<Demo>());
});

}  // namespace
}  // namespace game
