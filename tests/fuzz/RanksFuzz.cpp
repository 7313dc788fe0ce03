/*
 * Feeds damaged copies of eight packets to three views for cups and rankings. For each packet the
 * scene is emptied and a new view is built, so the packet meets a view that has just opened. The
 * server then pushes the packet, and the wait for answers and one drawn frame take it through
 * reading and display.
 */
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "hall/cups/PersonalQualifyingControl.h"
#include "hall/cups/Pvp2v2NetworkHander.h"
#include "hall/cups/Pvp2v2RankingView.h"
#include "hall/rankings/RankingList2.h"
#include "tests/fuzz/Fuzz.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

using RanksFuzz = Fuzzing<GameTest>;

TEST_F(RanksFuzz, DamagedPagesAndCardsAreShown) {
    const Fields who{2002, "Phương\n%s"}, score{i8(1), 0, 1, 2, 3, 4, 5, 6, 7, 8, 9};
    const std::pair<int, Fields> examples[] = {
        {9002, {i8(125), 5000, i8(1), 9, 1, who, 860, i8(9), i8(1), i8(1), 0}},
        {11016, {i8(125), 5000, 9, 1, 1, who, 300, 0}},
        {11005, {i8(1), 5000, 9, 1, 1, 1, "Harbour", who, 300, 0}},
        {11014, score},
        {11021, {who, "Owls"}},
        {11026, {i8(1), 5000, 9, 1, 1, 1, "Harbour", 5, "Owls", who, who, 300, 0}},
        {11030, score},
        {11039, {5, "Owls", who, 1, 2, who, 3, 4, 0, 0}}};
    // Requests with these numbers get no reply, and their silence does not count as a finding.
    for (const int request : {5008, 9001, 11004, 11013, 11025, 11029, 11031, 11038}) server().ignore(request);
    Pvp2v2NetworkHander::shared();
    for (Fuzz fuzz(1); fuzz.goesOn();) {
        for (const auto& [command, example] : examples) {
            SceneSwitchSetManage::shared().setCurrentScene(kTeamCupScene);
            scene().removeChildren();
            // The packet's number picks the view that can show it: 11021 and above go to the 2v2
            // view, 11005 and 11014 to the qualifying control, and the remaining 9002 and 11016 to
            // the list.
            if (command > 11020) {
                scene().add(make<Pvp2v2RankingView>());
            } else if (command == 11005 || command == 11014) {
                scene().add(make<PersonalQualifyingControl>());
            } else {
                scene().add(make<RankingList2>());
            }
            server().push(fuzz.damaged(Reply{command, example}));
            awaitAnswers(6);
            run(Engine::kFrame);
        }
    }
}

}  // namespace
}  // namespace game
