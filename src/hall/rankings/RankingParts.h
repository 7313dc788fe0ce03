#pragma once

#include <string>
#include <vector>

#include "core/network/QueueKeeper.h"
#include "engine/scene/Label.h"
#include "engine/scene/Layer.h"

// What the rankings and the two cups have in common.
namespace game {

// The folders with the pictures of the rankings' scene.
inline const std::vector<std::string> kRankingFolders{"UI/RankingList", "UI/Union"};
inline constexpr Color kLeaderColor{255, 215, 74}, kMaskedColor{0, 255, 0};

// The colour of a row in a cup's ranking: the first ten places stand out.
Color colorOfCupPlace(int place);
// What is shown in place of a name that its owner hides.
const std::string& maskedName();
// Month, day and time of an update, such as "03-05 09:07"; empty for 0.
std::string updateTimeText(int seconds);

// One line of text in a column. A line that is too wide for it is shown smaller.
class ColumnLabel : public Label {
  public:
    ColumnLabel(std::string_view text, float widest, TextStyle style);
    void show(std::string_view text);

  private:
    float mWidest;
};

// Polls a second queue for the controller of a scene, which sets the readers by handOver(). Replies that an earlier
// visit has left in the queue are dropped.
class SceneQueue : public QueueKeeper<Layer> {
  public:
    explicit SceneQueue(const char* queue);
};

}  // namespace game
