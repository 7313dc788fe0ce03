#pragma once

#include "engine/input/ScrollView.h"

namespace game {

// A list to which lines are added at the bottom, as in a chat. It scrolls to a new line, unless the player reads
// further up. When there are more than `mostLines`, the oldest line goes.
class LineList : public ScrollView {
  public:
    LineList(Size size, std::size_t mostLines);

    void addLine(const Ref<Node>& line);
    void clear();

  private:
    std::size_t mMostLines;
};

}  // namespace game
