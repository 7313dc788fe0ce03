/*
 * Shows the guide in its different forms: steps of the running guide, the guide's own page and the
 * lead actor with arrow and prompts. The steps are reached by asking GuideManage for one layer
 * after another, as there is no direct jump. LeadActorShow instead drives LeadActorManage itself,
 * loading everything once and then updating and painting it in each tick.
 */
#include "actors/players/PlayerManage.h"
#include "app/Scenes.h"
#include "battle/scenes/LeadActorManage.h"
#include "engine/input/Menu.h"
#include "engine/scene/Stage.h"
#include "sandbox/gallery/GamePage.h"
#include "session/guide/GuideManage.h"
#include "session/guide/GuideNpcPage.h"
#include "ui/buttons/TextRow.h"

namespace game {

namespace {

void showGuideStep(Scene& scene, int sequence, int step) {
    addTownBackdrop(scene);
    ownPlayer().level = 1;
    auto& guide = GuideManage::shared();
    guide.setTaskStatus(sequence);
    // The sequence is chosen first, then its layers are fetched in order. Steps count from 0, so
    // step 6 takes seven calls.
    for (int i = 0; i <= step; ++i) guide.getNextGuideLayer();
}

const GamePage guideSpeaks("guide speaks", [](Scene& scene, GameServer&) { showGuideStep(scene, 0, 0); });
const GamePage guideFromTheRight("guide from the right", [](Scene& scene, GameServer&) { showGuideStep(scene, 0, 2); });
const GamePage guidePoints("guide points", [](Scene& scene, GameServer&) { showGuideStep(scene, 1, 6); });

const GamePage guideInPerson("guide in person", [](Scene& scene, GameServer&) {
    addTownBackdrop(scene);
    registerScenes();
    auto& page = scene.add(make<GuideNpcPage>(loadSheet("UI/NewPlayerLead", "GuideGirl")));
    // The menu is a child of the page whose nextPage it calls, so the button does not outlive its
    // target.
    page.add(make<Menu>())
        .addItem({textButton("com_btn_normal_nor.png", "TXT_LOGIN_UPDATE_CONFIRM")}, {.at = {870, 130}},
                 slot<&GuideNpcPage::nextPage>(&page));
});

class LeadActorShow : public Layer {
  public:
    LeadActorShow() {
        auto& lead = LeadActorManage::shared();
        // The layer is set first, since the calls below add their pictures to it. The timer starts
        // last, when all that tick paints is loaded.
        lead.setLayer(this);
        lead.addDialogToLayer("TXT_PVE_CHAT_NPLAYERGUIDE_2");
        lead.loadMoveArrow();
        lead.addArrowToLayer();
        lead.loadPromptActor(kPrompt);
        lead.addPromptToLayer(kPrompt);
        lead.loadPromptResultActor();
        lead.addPromptResultToLayer();
        schedule<&LeadActorShow::tick>(0.05f);
    }

  private:
    // Loading, adding, updating and painting have to use the same name, hence one constant.
    static constexpr const char* kPrompt = "PromptStrength";

    void tick() {
        // Asks for the manager without creating it. If it is already gone, the tick does nothing,
        // where shared() would bring up a new one without pictures.
        auto* lead = LeadActorManage::existing();
        if (!lead) return;
        lead->updateDialog();
        lead->paintDialog();
        lead->updateArrow();
        lead->paintArrow({1100, 330});
        lead->updatePrompt(kPrompt);
        lead->paintPrompt(kPrompt, {640, 550});
        lead->updatePromptResult();
        lead->paintPromptResult({640, 420});
    }
};

const GamePage guideGoddess("guide, goddess and prompts", [](Scene& scene, GameServer&) {
    addTownBackdrop(scene);
    scene.add(make<LeadActorShow>());
});

}  // namespace

}  // namespace game
