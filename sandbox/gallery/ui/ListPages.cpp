/*
 * Builds four gallery pages: the engine's tables and scroll views, fields for typing, lists built
 * on top of them, and boards of cells with pages. Tables and lists of rows get a slot that fills
 * one cell and are then told how many rows there are, while scroll views are handed finished
 * content. Rows, cells and pages count from 0 in the code and are shown counting from 1.
 */
#include <fmt/core.h>

#include "core/SearchPaths.h"
#include "engine/input/EditBox.h"
#include "engine/input/Menu.h"
#include "engine/input/TableView.h"
#include "engine/scene/Layer.h"
#include "sandbox/gallery/Gallery.h"
#include "ui/lists/LineList.h"
#include "ui/lists/ListView.h"
#include "ui/lists/PageScrollLayer.h"
#include "ui/lists/ScrollViewWithBar.h"
#include "ui/lists/TableViewAdapter.h"
#include "ui/text/CountdownLabel.h"
#include "ui/text/TextRules.h"
#include "ui/tiles/Grid.h"
#include "ui/tiles/TiledContainer.h"

namespace game {
namespace {

// Shared by the pages below; where text has to wrap, the style is copied and the copy is given a
// box width.
const TextStyle kSmall{.size = 18, .color = {235, 225, 210}, .align = Align::left};

const GalleryPage scrolling("engine scroll and table views", [](Scene& scene) {
    // Serves three tables whose cells differ in shape, so it works from cell.size() and not from
    // fixed numbers.
    const auto fill = slot(&scene, [](TableCell& cell) {
        const Color color = cell.row() % 2 == 0 ? Color{70, 84, 112} : Color{60, 72, 98};
        cell.add(make<ColorLayer>(color, 255, cell.size()));
        cell.add(make<Label>(fmt::format("{}.  Nguyễn Ẩn Rối", cell.row() + 1), kSmall),
                 {.at = Point{16, cell.size().height / 2}, .anchor = Point{0, 0.5f}});
    });
    auto& rows = scene.add(make<TableView>(Size{380, 600}, 54, fill), {.at = Point{40, 60}});
    rows.reload(1000);
    // Set after reload, since the start depends on the rows. Moving by 30, less than a row of 54,
    // leaves a row cut at the edge.
    rows.setOffset(rows.start() + Point{0, 30});
    auto& pulled = scene.add(make<TableView>(Size{380, 270}, 54, fill), {.at = Point{450, 390}});
    // Three rows take 162 of the 270 in the window, so there is nothing to scroll; the offset
    // below shows the table pulled 20 away from its resting place.
    pulled.reload(3);
    pulled.setOffset(pulled.start() + Point{0, 20});
    // In this direction 190 is the width of a cell, so two fit side by side in 380.
    auto& sideways =
        scene.add(make<TableView>(Size{380, 270}, 190, fill, Direction::horizontal), {.at = Point{450, 60}});
    sideways.reload(20);

    auto& text = scene.add(make<ScrollView>(Size{380, 600}), {.at = Point{860, 60}});
    std::string rules;
    for (int i = 1; i <= 12; ++i)
        rules += fmt::format("{}. The wind turns in a moment: aim lower, or the shell flies far.\n", i);
    TextStyle wrapped = kSmall;
    wrapped.box.width = 380;
    const auto label = make<Label>(rules, wrapped);
    // The label has to be made first: its height follows from wrapping at the width of the view,
    // and the content takes its size from it. Only then does start() give the right offset.
    text.content().setSize(label->size());
    text.content().add(label, {.at = Point{}, .anchor = Point{}});
    text.setOffset(text.start());
});

const GalleryPage typing("engine edit boxes and text fields", [](Scene& scene) {
    ResPath images("UI/Common");
    float y = 620;
    // Adds a caption and a box on one line, then moves y down for the next call, so the order of
    // calls is the order on the page. Returns the box so that a call can go on to change it.
    const auto box = [&](std::string_view caption, std::string_view text) -> EditBox& {
        scene.add(make<Label>(caption, kSmall), {.at = Point{200, y}, .anchor = Point{0, 0.5f}});
        auto& added = scene.add(make<EditBox>("com_editbox_bg.png", Size{380, 52}), {.at = Point{640, y}});
        added.setText(text);
        y -= 80;
        return added;
    };
    box("a name", "Nguyễn Ẩn Rối");
    box("nothing yet", "").setPlaceholder("Your name");
    box("hidden", "secret").setHidden(true);
    box("too long", "The wind turns in a moment: aim lower, or miss");
    box("being typed", "The wind turns in a moment: aim lower, or miss").openKeyboard();
    scene.add(make<Label>("several lines", kSmall), {.at = Point{200, y - 40}, .anchor = Point{0, 0.5f}});
    // After five boxes y is 220. The layer is placed by its corner, from 115 to 245, and the field
    // by its centre at 180, so the two line up, with 10 left free on each side.
    scene.add(make<ColorLayer>(Color{70, 84, 112}, 255, Size{380, 130}), {.at = Point{450, y - 105}});
    auto& field = scene.add(make<TextField>(Size{360, 130}), {.at = Point{640, y - 40}});
    field.setText("The wind turns in a moment:\naim lower, or the shell flies far beyond the hill.");
});

const GalleryPage lists("lists", [](Scene& scene) {
    ResPath images("UI/Common");
    images.pushResourcePath("UI/RankingList");
    // The slots below capture this by value because they are called after the page function has
    // returned and its locals are gone.
    const auto write = [](TableCell& cell, std::string_view text) {
        cell.add(make<Label>(text, kSmall), {.at = {20, cell.size().height / 2}, .anchor = Point{0, 0.5f}});
    };
    auto& ranks = scene.add(
        make<ListView>(
            Size{400, 600}, 44,
            slot(&scene, [write](TableCell& cell) { write(cell, fmt::format("{}.  Nguyễn Ẩn Rối", cell.row() + 1)); })),
        {.at = {40, 60}});
    // Stripes, mark and choice are set before reload, so they are in place when the rows are first
    // asked for.
    ranks.setStripes("list_row0_bg.png", "list_row1_bg.png");
    ranks.setMark("rank_cell_selected.png");
    ranks.choose(2);
    ranks.reload(1000);

    auto& friends =
        scene.add(make<TableViewAdapter>(
                      Size{360, 600}, TableViewAdapter::Lengths{54, 40},
                      slot(&scene,
                           [write](TableCell& cell, IndexPath path) {
                               // One slot fills both headers and rows. Only the section is read
                               // for a header; a friend's number starts again in each section.
                               const auto picture = path.isHeader() ? "com_editbox_bg.png" : "list_row1_bg.png";
                               cell.add(make<NineSlice>(picture, cell.size()), {.at = {0, 0}, .anchor = Point{}});
                               write(cell, path.isHeader() ? fmt::format("Section {}", path.section + 1)
                                                           : fmt::format("Friend {}", path.row + 1));
                           })),
                  {.at = {470, 60}});
    friends.setSectionState(1, true);
    // One count for each section. The last one has no rows, which shows a header with nothing
    // under it.
    friends.reloadData({12, 4, 30, 0});

    auto& chat = scene.add(make<LineList>(Size{380, 600}, 20), {.at = {860, 60}});
    for (int i = 1; i <= 24; ++i) {
        TextStyle wrapped = kSmall;
        wrapped.box.width = 380;
        // Each third line, from 3 to 24, gets the longer text and wraps, so the list has to stack
        // lines of different heights.
        chat.addLine(make<Label>(
            fmt::format("[Hall] Player {}: who joins a {}fight?", i, i % 3 ? "" : "very long and hard "), wrapped));
    }
});

// Fills the board with numbered plates.
void fillTiles(TiledContainer& tiles) {
    // Each cell gets two nodes, the plate under 0 and the number under 1. The count comes from the
    // board, so this serves boards of any size.
    for (int i = 0; i < tiles.cellCount(); ++i) {
        tiles.addCell(make<NineSlice>("bg_ellipse_3.png", Size{80, 80}), 0, i);
        tiles.addCell(make<Label>(std::to_string(i + 1)), 1, i);
    }
}

const GalleryPage cells("cells and pages", [](Scene& scene) {
    ResPath images("UI/Common");
    images.pushResourcePath("UI/Mall");
    // The 58 cells make eleven full rows and one of three. Five columns with their gaps take 5 *
    // 80 + 4 * 8 = 432 of the 448.
    auto& bag = scene.add(
        make<TiledScrollView>(Size{448, 418}, Tiles{.count = 58, .columns = 5, .cell = {80, 80}, .gap = {8, 3}}),
        {.at = {40, 250}});
    fillTiles(bag.tiles());
    auto& told = scene.add(make<Label>("Tap or swipe a cell of the bag"), {.at = {40, 60}, .anchor = {0, 0.5f}});
    bag.tiles().onGesture(slot(&told, [&told](int cell, Gesture gesture) {
        // Indexed by the value of the enum, so the names must keep the order of Gesture, and a new
        // gesture needs a name here.
        constexpr const char* kGestures[] = {"tap", "double tap", "swipe to the right", "swipe to the left"};
        told.setText(fmt::format("{} on {}", kGestures[static_cast<int>(gesture)], cell + 1));
    }));

    // Three columns and two gaps take 260 of the 280, and ten rows come to 890, well over the 418
    // that can be seen.
    const auto board = make<TiledContainer>(Tiles{.count = 30, .columns = 3, .cell = {80, 80}, .gap = {10, 10}});
    fillTiles(*board);
    scene.add(make<ScrollViewWithBar>(Size{280, 418}, board, "bg_ellipse_10.png", "bg_ellipse_6.png"),
              {.at = {540, 250}});

    const auto content = make<Node>();
    // Pages lie 300 apart, the width of the view, with centres at 150, 450 and 750, so a scroll by
    // one page brings the next to the middle. Plates of 280 leave 20 between them.
    for (int page = 0; page < 3; ++page) {
        content->add(make<NineSlice>("alarmview_bg.png", Size{280, 400}), {.at = {150 + 300.0f * page, 209}});
        content->add(make<Label>(fmt::format("Page {}", page + 1)), {.at = {150 + 300.0f * page, 209}});
    }
    auto& pages = scene.add(make<PageScrollLayer>(Size{300, 418}), {.at = {940, 250}});
    // The count must match the pages made in the loop above.
    pages.addContent(content, 3);
    pages.setEatPriority(1, 0);  // the mask is served last, so the rest of the gallery page works
    // One step ahead of the lists, so the arrows are asked about a touch before a list can take
    // it.
    auto& arrows = scene.add(make<Menu>(kListTouches - 1));
    arrows.addItem("btn_left_small_nor.png", {.at = {1000, 210}}, slot<&PageScrollLayer::scroll2PrePage>(&pages));
    arrows.addItem("btn_right_small_nor.png", {.at = {1180, 210}}, slot<&PageScrollLayer::scroll2NextPage>(&pages));

    auto& grid = scene.add(make<Grid>(-200, true), {.at = {80, 140}});
    grid.show(make<NineSlice>("bg_ellipse_6.png", Size{80, 80}));
    // The click does nothing; a drag puts the grid at the touch itself, which works without
    // conversion because the grid is added straight to the scene.
    grid.setEvents({.click = slot(&scene, [] {}),
                    .drag = slot(&scene, [](Grid& dragged, const Touch& touch) { dragged.setPosition(touch.now); })});
    scene.add(make<CountdownLabel>(), {.at = {240, 140}}).start(3725);
    auto& price = scene.add(make<EditBox>("com_editbox_bg.png", Size{200, 52}), {.at = {460, 140}});
    // The rule and the limit come before the text, which consists of digits and is exactly as long
    // as the limit of 7 allows.
    price.setRule(onlyDigits);
    price.setMaxLength(7);
    price.setText("1234567");
});

}  // namespace
}  // namespace game
