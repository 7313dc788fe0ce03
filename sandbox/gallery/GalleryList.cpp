#include "sandbox/gallery/GalleryList.h"

#include <cmath>

#include "engine/Engine.h"
#include "engine/input/Menu.h"
#include "engine/scene/Label.h"
#include "engine/scene/Layer.h"
#include "sandbox/gallery/Gallery.h"
#include "ui/popups/PopViewManager.h"

namespace game {

namespace {

constexpr int kColumns = 4;
constexpr float kMargin = 20, kTitleHeight = 50;

Ref<Node> plate(std::string_view name, Size size, Color color) {
    auto ground = make<ColorLayer>(color, 255, size);
    ground->placeByAnchor();
    ground->add(make<Label>(name, TextStyle{.size = 18}), {.at = Point{size.width / 2, size.height / 2}});
    return ground;
}

class ListScene : public Scene {
  public:
    ListScene() {
        add(make<ColorLayer>(Color{48, 60, 84}, 255));
        add(make<Label>("Tap a page; the back key (Esc) returns here", TextStyle{.size = 22}),
            {.at = Point{size().width / 2, size().height - kTitleHeight / 2}});
        const auto& pages = GalleryPage::all();
        const int rows = (static_cast<int>(pages.size()) + kColumns - 1) / kColumns;
        const Size cell{(size().width - 2 * kMargin) / kColumns,
                        std::min(50.0f, (size().height - kTitleHeight - kMargin) / static_cast<float>(rows))};
        auto& menu = add(make<Menu>());
        for (int i = 0; i < static_cast<int>(pages.size()); ++i) {
            const auto* page = pages[static_cast<std::size_t>(i)];
            const Size button{cell.width - 8, cell.height - 6};
            const Point at{kMargin + cell.width * (static_cast<float>(i / rows) + 0.5f),
                           size().height - kTitleHeight - cell.height * (static_cast<float>(i % rows) + 0.5f)};
            menu.addItem({plate(page->name(), button, {80, 100, 140}), plate(page->name(), button, {200, 130, 50})},
                         {.at = at}, slot(&menu, [page] { page->show(); }));
        }
    }
};

}  // namespace

void showGalleryList() {
    // Outlives the pages.
    static const Ref<Object> keyReceiver = make<Object>();
    Engine::current()->setBackKeyReceiver(slot(keyReceiver.get(), [] { showGalleryList(); }));
    PopViewManager::shared().dismissAllPopView();
    Stage::shared().show(make<ListScene>());
}

}  // namespace game
