/*
 * Exercises the engine's own scrolling and typing controls, without a game or a server. The first
 * page sets up tables of different lengths and directions with one shared fill function, next to a
 * scrolled text. The second stacks edit boxes in different states above a field of several lines.
 */
#include <fmt/core.h>

#include "core/SearchPaths.h"
#include "engine/input/EditBox.h"
#include "engine/input/TableView.h"
#include "engine/scene/Layer.h"
#include "sandbox/gallery/Gallery.h"

namespace game {
namespace {

const TextStyle kSmall{.size = 18, .color = {193, 160, 158}, .align = Align::left};

const GalleryPage scrolling("engine scroll and table views", [](Scene& scene) {
    // One slot fills the cells of all three tables. It takes its measures from cell.size(), so it
    // suits rows 54 high as well as columns 150 wide. Rows count from 0 but are labelled from 1.
    const auto fill = slot(&scene, [](TableCell& cell) {
        const Color color = cell.row() % 2 == 0 ? Color{70, 84, 112} : Color{60, 72, 98};
        cell.add(make<ColorLayer>(color, 255, cell.size()));
        cell.add(make<Label>(fmt::format("{}.  Nguyễn Ẩn Rối", cell.row() + 1), kSmall),
                 {.at = Point{16, cell.size().height / 2}, .anchor = Point{0, 0.5f}});
    });
    auto& rows = scene.add(make<TableView>(Size{380, 600}, 54, fill), {.at = Point{40, 60}});
    // A thousand rows of 54 make 54000 points of content, of which a window of 600 shows about a
    // dozen at a time.
    rows.reload(1000);
    // 30 is less than the row height of 54, so the list stands in the middle of a row and the cut
    // at its edge can be seen.
    rows.setOffset(rows.start() + Point{0, 30});
    auto& pulled = scene.add(make<TableView>(Size{380, 270}, 54, fill), {.at = Point{450, 390}});
    // Three rows take 162 of the 270 points, so the content is shorter than its window, and the
    // offset below shows it pulled away from its start.
    pulled.reload(3);
    pulled.setOffset(pulled.start() + Point{0, 20});
    auto& sideways =
        scene.add(make<TableView>(Size{380, 270}, 150, fill, Direction::horizontal), {.at = Point{450, 60}});
    sideways.reload(20);

    auto& text = scene.add(make<ScrollView>(Size{380, 600}), {.at = Point{860, 60}});
    std::string rules;
    for (int i = 1; i <= 12; ++i)
        rules += fmt::format("{}. The wind turns in a moment: aim lower, or the shell flies far.\n", i);
    // Works on a copy, because kSmall also styles labels that must not wrap. The width equals that
    // of the scroll view.
    TextStyle wrapped = kSmall;
    wrapped.box.width = 380;
    const auto label = make<Label>(rules, wrapped);
    // The height is known only once the label has wrapped its text, so the content is sized from
    // the label, and start() is asked after that.
    text.content().setSize(label->size());
    text.content().add(label, {.at = Point{}, .anchor = Point{}});
    text.setOffset(text.start());
});

const GalleryPage typing("engine edit boxes and text fields", [](Scene& scene) {
    // Has to live as long as boxes are being made, since they name their background without a
    // folder.
    ResPath images("UI/Common");
    float y = 620;
    // Each call lowers y by 80 for the next one. The five boxes stand at 620, 540, 460, 380 and
    // 300, which leaves y at 220 for the field of several lines below.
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
    scene.add(make<ColorLayer>(Color{70, 84, 112}, 255, Size{380, 130}), {.at = Point{450, y - 105}});
    auto& field = scene.add(make<TextField>(Size{360, 130}), {.at = Point{640, y - 40}});
    field.setText("The wind turns in a moment:\naim lower, or the shell flies far beyond the hill.");
});

}  // namespace
}  // namespace game
