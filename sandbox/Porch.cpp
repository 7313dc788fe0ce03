/*
 * Builds a scene from two lists that Door and PorchFurniture objects fill in their constructors.
 * The doors become menu items when a Porch is made, while the furniture is added when it is
 * entered. An entry thus has to be registered before the scene reaches that step.
 */
#include "sandbox/Porch.h"

#include <map>
#include <utility>
#include <vector>

#include "core/SceneController.h"
#include "core/SceneSwitchSetManage.h"
#include "core/SearchPaths.h"
#include "engine/input/Menu.h"
#include "engine/scene/Label.h"
#include "session/CommonManage.h"

namespace game {

namespace {

// Made at the first call, so that a static Door in any file can register whatever the order of
// initialisation.
std::map<std::string, std::function<void()>>& doors() {
    static std::map<std::string, std::function<void()>> all;
    return all;
}

std::vector<std::function<void(Node&)>>& furniture() {
    static std::vector<std::function<void(Node&)>> all;
    return all;
}

class Porch : public SceneController {
  public:
    Porch() {
        const ResPath images("Porch");
        add(make<Sprite>("porch.jpg"), {.anchor = {0, 0}, .order = -1});
        addDoors();
        CommonManage::shared().popupsAllowed = true;
    }

  private:
    void onEntered() override {
        for (const auto& add : furniture()) add(*this);
    }

    void addDoors() {
        constexpr int kColumns = 3;
        constexpr Point kFirst{770, 560}, kStep{200, -72};
        auto& menu = add(make<Menu>());
        int number = 0;
        for (const auto& [name, open] : doors()) {
            // The map sorts the doors by name, three to a row. The fifth, number 4, gets the cell
            // {1, 1} and stands at {970, 488}.
            const Point cell{static_cast<float>(number % kColumns), static_cast<float>(number / kColumns)};
            menu.addItem(Door::looks(name), {.at = {kFirst.x + cell.x * kStep.x, kFirst.y + cell.y * kStep.y}},
                         slot(this, open));
            ++number;
        }
    }
};

}  // namespace

void registerPorch() {
    SceneSwitchSetManage::shared().registerScene<Porch>(SceneSwitchSetManage::kHallScene);
}

Door::Door(std::string name, std::function<void()> open) {
    // A second door of the same name replaces the action of the first.
    doors()[std::move(name)] = std::move(open);
}

Looks Door::looks(const std::string& name) {
    const ResPath images("Porch");
    const auto look = [&](const char* ground) { return captioned(ground, make<Label>(name, TextStyle{.size = 24})); };
    return {look("door_nor.png"), look("door_sel.png")};
}

PorchFurniture::PorchFurniture(std::function<void(Node&)> add) {
    furniture().push_back(std::move(add));
}

}  // namespace game
