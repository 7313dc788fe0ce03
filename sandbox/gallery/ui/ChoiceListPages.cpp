/*
 * Builds one gallery page with a grid of cells, two drop lists and a quantity picker. Taps on a
 * cell or a name all end in the same label through tell, which shows what was reported.
 */
#include <fmt/core.h>

#include "engine/scene/Label.h"
#include "engine/scene/Stage.h"
#include "sandbox/gallery/Gallery.h"
#include "ui/lists/ScrollListView.h"
#include "ui/lists/TextDropList.h"
#include "ui/widgets/AlterQuantityWidget.h"

namespace game {

namespace {

const GalleryPage choiceLists("grid list, drop list and quantity", [](Scene& scene) {
    auto& told = scene.add(make<Label>("Tap a cell or a name"), {.at = {640, 90}});
    const auto tell = [&told](const char* what, auto value) { told.setText(fmt::format("{} {}", what, value)); };

    // Tiles of 80 at intervals of 90 leave gaps of 10. The 14 cells fill three rows and half of a
    // fourth, fewer than the minimum of six.
    const ScrollListLayout layout{
        .columns = 4, .interval = {90, 90}, .start = {6, 6}, .tile = {80, 80}, .minimumRows = 6};
    auto& grids = scene.add(make<ScrollListView>(Size{372, 420}, layout), {.at = {100, 180}});
    // One is added here as on the plates below; the two numbers agree as long as a cell's tag is
    // its index.
    grids.setEvents({.click = slot(&told, [tell](Grid& cell) { tell("cell", cell.tag() + 1); })});
    grids.refreshList(14, [](int index) {
        const auto plate = make<NineSlice>("bg_ellipse_10.png", Size{80, 80});
        plate->add(make<Label>(std::to_string(index + 1)), {.at = {40, 40}});
        const auto cell = make<Grid>(0, false);
        cell->show(plate);
        return cell;
    });

    const auto onName = slot(&told, [tell](int, const std::string& name) { tell("for", name); });
    scene.add(make<TextDropList>(onName), {.at = {640, 600}, .anchor = {0.5f, 1}})
        .initList(5, {128, 36}, {{"Lan"}, {"Bao", {255, 127, 0}}, {"Nguyễn Ẩn Rối Dài"}, {"Minh"}, {"Thu"}, {"Khoa"}});
    scene.add(make<TextDropList>(onName), {.at = {820, 600}, .anchor = {0.5f, 1}})
        .initList(5, {128, 36}, {{"7 days"}, {"30 days"}, {"For ever"}});

    scene.add(make<AlterQuantityWidget>(), {.at = {610, 250}}).setMax(120);
});

}  // namespace

}  // namespace game
