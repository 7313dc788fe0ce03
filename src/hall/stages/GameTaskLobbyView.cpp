/*
 * Lays a map that can be dragged under a fixed board with the back and expedition buttons. Taps on
 * stages, a remembered stage and a raced level all end in onStage, which the owner must set before
 * the view is entered. Each stage number is also its button's tag, by which the time-limit stamp
 * finds its place. While a new player is led to the first stage, updateUI has to be called
 * repeatedly to keep the arrow there.
 */
#include "hall/stages/GameTaskLobbyView.h"

#include <fmt/core.h>

#include <algorithm>
#include <cmath>

#include "activities/tasks/TaskManage.h"
#include "activities/tasks/TaskView.h"
#include "actors/players/PlayerManage.h"
#include "battle/scenes/LeadActorManage.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "engine/system/Sound.h"
#include "hall/DraggedMap.h"
#include "hall/MenuView.h"
#include "hall/stages/RacedLevel.h"
#include "session/guide/GuideManage.h"
#include "session/updates/DownloadOffer.h"
#include "social/chat/ChatView.h"
#include "ui/buttons/CCButtonEx.h"

namespace game {

namespace {

const std::vector<std::string> kStageMapFolders{"UI/map/task_lobby", "UI/Vip"};
constexpr int kFirstStage = 1;

// Stage and picture numbers can differ: stage 9 uses picture 6.
struct StageSite {
    int stage, picture;
    Point at;
};
// The first stage must stay the first entry, since updateUI takes the arrow's place from index 0.
constexpr StageSite kStageSites[] = {{kFirstStage, 1, {970, 164}}, {2, 2, {675, 615}}, {3, 3, {986, 682}},
                                     {4, 4, {1137, 408}},          {5, 5, {590, 325}}, {9, 6, {490, 680}},
                                     {11, 8, {300, 300}},          {12, 9, {670, 150}}};

// The guide's steps point at places in the window.
class StageMap : public DraggedMap {
  public:
    StageMap() : DraggedMap(kStageMapFolders, "task_map.jpg", {-120, -81}) {}

    bool touchBegan(const Touch& touch) override {
        return !GuideManage::shared().isGUide() && DraggedMap::touchBegan(touch);
    }
};

// The name is a stem: "btn_task_back" gives btn_task_back_nor.png, and btn_task_back_sel.png while
// pressed.
Ref<CCButtonEx> mapButton(std::string_view name, Callback<CCButtonEx&> onTap) {
    const auto button = make<CCButtonEx>(fmt::format("{}_nor.png", name), -1, std::move(onTap));
    button->setBackgroundSprite(fmt::format("{}_sel.png", name), ButtonState::pressed);
    return button;
}

void playMapTap() {
    Sound::shared().playEffect(DraggedMap::kTapSound);
}

bool isLedToFirstStage() {
    return PlayerManage::shared().guideInstance.id == Utils::getGuideTaskID("keyGuildBossSea");
}

}  // namespace

GameTaskLobbyView::GameTaskLobbyView() : mMap(add(make<StageMap>())) {
    const ResPath images(kStageMapFolders);
    addStageButtons();
    // Added to this layer and not to the map, so it stays in place when the map is dragged.
    add(make<Sprite>("task_map_board.png"), {.anchor = {0, 0}});
    add(mapButton("btn_task_back", slot(this,
                                        [this] {
                                            playMapTap();
                                            onBack();
                                        })),
        {.at = {size().width - 4, size().height - 4}, .anchor = {1, 1}, .order = 1});
    addExpeditionButton();
    // Sets the stamp for the present state; the two events below repeat this whenever a race opens
    // or closes.
    updateLimiteStamp();
    for (const char* change : {SpeedActionController::kOpened, SpeedActionController::kClosed})
        observe<&GameTaskLobbyView::updateLimiteStamp>(change);
}

void GameTaskLobbyView::addStageButtons() {
    for (const StageSite& site : kStageSites) {
        // The stage is copied into the callback, as `site` ends with each pass of the loop.
        const auto tapped = slot(this, [this, stage = site.stage] { houseTouchUpInside(stage); });
        mMap.add(mapButton(fmt::format("ic_task_map_{}", site.picture), tapped),
                 {.at = site.at, .anchor = {0, 0}, .tag = site.stage})
            .setMoveable(false);
    }
}

void GameTaskLobbyView::onEntered() {
    MenuView::shared().showMenuPanel();
    ChatView::shared().displayChatViewPannel();
    // During the guide no hall is reopened. Otherwise the remembered stage may be 0, which
    // openStage ignores because no site has that number.
    if (!GuideManage::shared().isGUide()) openStage(PVEConfigManage::shared().stageToOpen);
    updateNewGuildeUI();
    // Comes after the remembered stage, so the raced level's hall replaces one that was just
    // opened.
    if (SpeedActionController::shared().jumpToStage && racedLevel()) openStage(racedLevel()->pveIndex);
}

void GameTaskLobbyView::openStage(int stage) {
    if (std::ranges::count(kStageSites, stage, &StageSite::stage) > 0) onStage(stage);
}

// Only the first stage comes with the app.
void GameTaskLobbyView::houseTouchUpInside(int stage) {
    playMapTap();
    // The first stage skips the question about a download; for the others an offer keeps the hall
    // closed. openStage goes past this check.
    if (stage == kFirstStage || !offersDownload()) onStage(stage);
}

void GameTaskLobbyView::updateLimiteStamp() {
    // The old stamp is removed before the tests below, so none remains once the race is over.
    if (Node* old = mStamp.get()) old->remove();
    const PVEConfig* level = openRacedLevel();
    // Null when no raced level is open or the map has no button for its stage; then no stamp is
    // added.
    Node* button = level ? mMap.childWithTag(level->pveIndex) : nullptr;
    if (!button) return;
    const ResPath images(kStageMapFolders);
    mStamp = &button->add(make<Sprite>("time_limited_pass.png"), {.at = {100, -10}, .anchor = {0, 0}, .order = 1});
}

// ---- expeditions

void GameTaskLobbyView::addExpeditionButton() {
    const auto openTasks = [] {
        playMapTap();
        // Set before the window opens, so that it already holds while the window is being built.
        TaskManage::shared().openAtExpedition = true;
        TaskView::open();
    };
    mExpedition = &add(make<Menu>())
                       .addItem("game_hall_pvecall01.png", {.at = {size().width - 32, 105}, .anchor = {1, 0}},
                                slot(this, openTasks));
    setExpeditionTaskBtnState();
    observe<&GameTaskLobbyView::taskManagerResponds>(TaskManage::kQueue);
}

void GameTaskLobbyView::taskManagerResponds() {
    const int command = TaskManage::shared().lastCommand();
    // The queue reports other commands too; these two are the ones after which the button's
    // visibility is worked out again.
    if (command == TaskManage::kTaskList || command == TaskManage::kTaskChanged) setExpeditionTaskBtnState();
}

void GameTaskLobbyView::setExpeditionTaskBtnState() {
    constexpr int kFirstLevel = 10;
    // Both conditions must hold: a player at level 10 without an expedition task sees no button,
    // nor does one at level 9 with a task.
    mExpedition->setVisible(ownPlayer().lastLevel >= kFirstLevel &&
                            !TaskManage::shared().getTaskArrayByType(QuestType::expedition).empty());
}

// ---- the arrow at the first stage

void GameTaskLobbyView::updateNewGuildeUI() {
    // The arrow is set up just for step 1 of this guide, once on entry; updateUI moves it
    // afterwards.
    if (!isLedToFirstStage() || PlayerManage::shared().guideInstance.step != 1) return;
    auto& hints = LeadActorManage::shared();
    hints.loadOperatorArrow();
    hints.setLayer(this);
    hints.addOperatorArrowToLayer();
    hints.setOperatorArrowAnim(0);
    // Brings the map to a known place; the first stage's button then stands at (958, 164).
    mMap.moveTo({-12, 0});
}

void GameTaskLobbyView::updateUI() {
    if (!isLedToFirstStage()) return;
    // Adds the map's position, the button's place on it and an offset. With the map at (-12, 0)
    // this gives (1048, 324). The fractions are cut off below.
    const Point at = mMap.position() + kStageSites[0].at + Point{90, 160};
    auto& hints = LeadActorManage::shared();
    hints.paintOperatorArrow({std::trunc(at.x), std::trunc(at.y)});
    hints.updateOperatorArrow();
}

}  // namespace game
