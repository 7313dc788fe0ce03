/*
 * Fills the panels and popups that describe items, skills and the own player's properties with
 * sample data. A page pairs a title with a function that gets a scene and a server. Panels are
 * added to the scene at fixed places, while popups are brought up with open or show. The items
 * come from sample::held or from PropManage, and what varies between neighbours is the options,
 * type or form passed along.
 */
#include "actors/players/PlayerManage.h"
#include "bag/details/PropDetailView.h"
#include "bag/details/PropInfoView.h"
#include "bag/details/SkillInfoView.h"
#include "bag/popups/PackContentMenu.h"
#include "bag/windows/PropInfoView2.h"
#include "bag/windows/RolePropertiesView.h"
#include "items/model/PropManage.h"
#include "sandbox/SamplePanels.h"
#include "sandbox/gallery/GamePage.h"

namespace game {
namespace {

const GamePage propInfoPage("PropInfoView", [](Scene& scene, GameServer& server) {
    deliver(server, Reply{8564, 1, 1, 2});
    const PropManage& items = PropManage::shared();
    // The array holds a Ref to each item, so the items live at least until the loop has built a
    // panel from each.
    const std::pair<Ref<Prop>, PropInfoOptions> shown[] = {
        {sample::held({.sid = sample::kKnightArmour, .bound = true, .secondsLeft = 300000}), {}},
        {sample::held({.sid = sample::soulStone(5, 8), .soul = sample::richSoul()}), {}},
        {items.create(sample::soulStone(4, 3)), {.preview = true}},
        {items.create(sample::kWitchRobe), {.showTime = false, .showName = false}}};
    float x = 5;
    for (const auto& [item, options] : shown) {
        const auto info = make<PropInfoView>(*item, options);
        // Position and height add up to 710, so the upper edges line up however tall a panel is: a
        // height of 300 gives y 410. The backdrop starts 5 lower and is 10 taller, from 405 to
        // 715, which leaves a margin of 5 above and below.
        const Point at{x, 710 - info->size().height};
        scene.add(makeTipBackground({310, info->size().height + 10}), {.at = at - Point{0, 5}});
        scene.add(info, {.at = at + Point{5, 0}});
        x += 320;
    }
});

const GamePage propDetailPage("PropDetailView", [](Scene&, GameServer&) {
    // The temporary Ref lives until the end of this statement, so the raw pointer is valid during
    // the whole call.
    PropDetailView::open(sample::held(sample::richWeapon()).get(), {.closing = DetailClosing::backButton});
});

const GamePage actionPanelPage("PropInfoView2", [](Scene& scene, GameServer&) {
    const auto addPanel = [&](float x, const ServerItem& item, PropInfoType type) {
        scene.add(make<PropInfoView2>(), {.at = {x, 40}}).updateWithProp(*sample::held(item), type, slot(&scene, [] {
        }));
    };
    addPanel(100, sample::richWeapon(), PropInfoType::bag);
    addPanel(478, {sample::kFrostIllusion, 3}, PropInfoType::bag);
    addPanel(856, {.sid = sample::kAngelWings, .secondsLeft = 7200, .renewal = 8}, PropInfoType::takeOff);
});

GamePage contentMenuPage(const std::string& name, PackContentMenu::Form form) {
    // The form is captured by value because the page outlives this function's parameter.
    return {name, [form](Scene&, GameServer&) {
                const auto bell = sample::held({.sid = sample::kJingleBell,
                                                .bound = true,
                                                .soulStone = sample::soulStone(5, 8),
                                                .soul = sample::richSoul()});
                make<PackContentMenu>(*make<PackageProp>(PackType::pet, 0, bell), nullptr, form)->show();
            }};
}

const GamePage contentMenuPages[] = {contentMenuPage("PackContentMenu", PackContentMenu::Form::inBag),
                                     contentMenuPage("PackContentMenu, worn", PackContentMenu::Form::onRole),
                                     contentMenuPage("PackContentMenu, in a mail", PackContentMenu::Form::inMail)};

const GamePage rolePropertiesPage("RolePropertiesView", [](Scene& scene, GameServer&) {
    // A copy, so the changes below leave the own player's totals alone. Two values go up and two
    // go down, which gives the comparison differences of both signs.
    HeroInfo other = ownPlayer().totals;
    other.life += 1240;
    other.luck -= 3;
    other.magicDef += 118;
    other.critical -= 25;
    scene.add(make<RolePropertiesView>(), {.at = {406, 290}}).compareWithPlayer(&other);
});

const GamePage skillInfoPage("SkillInfoView", [](Scene&, GameServer&) {
    const EquipSkill* skill = PropManage::shared().equipmentSkillWithSkillID(sample::kStormCall);
    make<SkillInfoView>(*sample::needed(skill, "skill", sample::kStormCall))->show();
});

}  // namespace
}  // namespace game
