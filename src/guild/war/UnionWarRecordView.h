#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

struct RecordPlayer;

// The player's own result of a guild war, from where the guild's ranking opens.
class UnionWarRecordView : public FramedPopup {
  public:
    explicit UnionWarRecordView(const RecordPlayer& record);
};

}  // namespace game
