#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

struct RecordPlayer;

// The player's own result of a guild war. A button opens the ranking of the guild's fighters.
class UnionWarRecordView : public FramedPopup {
  public:
    explicit UnionWarRecordView(const RecordPlayer& record);
};

}  // namespace game
