#pragma once

#include "engine/input/ScrollView.h"

namespace game {

// Lines below one another, as in a chat. A new one is seen at once, unless the player reads further up; the oldest go
// when there are too many.
class LineList : public ScrollView {
  public:
    LineList(Size size, std::size_t mostLines);

    void addLine(const Ref<Node>& line);
    void clear();

  private:
    std::size_t mMostLines;
};

}  // namespace game
