/*
 * Lists all gallery pages as a scrolling grid of plates and opens the one that is tapped. The back
 * key calls the same function again, which closes popups, shows a fresh list and leaves the game
 * that a page may have entered. Since each return makes a new scene, the scroll position is kept
 * outside it.
 */
#include "sandbox/gallery/GalleryList.h"

#include "engine/Engine.h"
#include "engine/input/Menu.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Label.h"
#include "engine/scene/Layer.h"
#include "sandbox/gallery/GamePage.h"
#include "ui/Layout.h"
#include "ui/popups/PopViewManager.h"

namespace game {

namespace {

constexpr int kColumns = 4;
constexpr Size kCell{310, 50};
constexpr float kMargin = 20, kTitleHeight = 50;

// A plate is smaller than its cell, 302 by 44 in 310 by 50, which leaves the gaps between
// neighbours. Long names are shrunk to fit.
Ref<Node> plate(std::string_view name, Color color) {
    const Size size{kCell.width - 8, kCell.height - 6};
    auto ground = make<ColorLayer>(color, 255, size);
    ground->placeByAnchor();
    auto& caption = ground->add(make<Label>(name, TextStyle{.size = 18}), {.at = {size.width / 2, size.height / 2}});
    shrinkToWidth(caption, size.width - 10);
    return ground;
}

class ListScene : public Scene {
  public:
    ListScene() {
        add(make<ColorLayer>(Color{48, 60, 84}, 255));
        add(make<Label>("Tap a page; the back key (Esc) returns here", TextStyle{.size = 22}),
            {.at = {size().width / 2, size().height - kTitleHeight / 2}});
        const auto& pages = GalleryPage::all();
        // Rounds up, so a last row that is not full counts too: 9 pages need (9 + 3) / 4 = 3 rows.
        const auto rows = static_cast<float>((pages.size() + kColumns - 1) / kColumns);
        auto& list =
            add(make<ScrollView>(Size{size().width - kMargin, size().height - kTitleHeight}), {.at = {kMargin, 0}});
        list.content().setSize({list.size().width, rows * kCell.height + kMargin});
        // The list returns to where it was when a page was opened.
        static Point place = list.start();
        // Needs the size of the content set above, and comes before the slot that stores each new
        // offset.
        list.setOffset(place);
        list.onScroll(slot(&list, [&list] { place = list.offset(); }));
        auto& menu = list.content().add(make<Menu>());
        // Starts at the top, as y grows upwards; the anchor hangs each plate from its upper left
        // corner.
        Point corner{0, list.content().size().height};
        for (const auto* page : pages) {
            menu.addItem({plate(page->name(), {80, 100, 140}), plate(page->name(), {200, 130, 50})},
                         {.at = corner, .anchor = {0, 1}}, slot(&menu, [page] { page->show(); }));
            corner.x += kCell.width;
            // After the fourth plate x is 1240, the full width, and the next row begins one cell
            // lower.
            if (corner.x >= kColumns * kCell.width) corner = {0, corner.y - kCell.height};
        }
    }
};

}  // namespace

void showGalleryList() {
    // The receiver of the back key has to outlive the pages.
    static const Ref<Object> keyReceiver = make<Object>();
    Engine::current()->setBackKeyReceiver(slot(keyReceiver.get(), [] { showGalleryList(); }));
    PopViewManager::shared().dismissAllPopView();
    Stage::shared().show(make<ListScene>());
    // Comes last, when popups and the page's scene have already given way to the list and no
    // longer need the game.
    GamePage::leaveGame();
}

}  // namespace game
