#pragma once

#include <string>
#include <vector>

#include "core/network/QueueKeeper.h"
#include "engine/scene/Label.h"
#include "engine/scene/Layer.h"

// What the rankings and the two cups have in common.
namespace game {

// Of the rankings' scene.
inline const std::vector<std::string> kRankingFolders{"UI/RankingList", "UI/Union"};
inline constexpr Color kLeaderColor{255, 215, 74}, kMaskedColor{0, 255, 0};

// The first ten of a cup stand out.
Color colorOfCupPlace(int place);
// In the place of a name that its owner hides.
const std::string& maskedName();
// "03-05 09:07"; empty for 0.
std::string updateTimeText(int seconds);

// One line in a column: what is too wide for it gets smaller.
class ColumnLabel : public Label {
  public:
    ColumnLabel(std::string_view text, float widest, TextStyle style);
    void show(std::string_view text);

  private:
    float mWidest;
};

// Polls a scene's second queue, whose replies the controller has handed over. What an earlier visit left is dropped.
class SceneQueue : public QueueKeeper<Layer> {
  public:
    explicit SceneQueue(const char* queue);
};

}  // namespace game
