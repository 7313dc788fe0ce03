#pragma once

#include <array>

#include "guild/Union.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class Sprite;

// The guild's positions and what each permits. Here the chairman can rename them, and an officer can resign.
class PositionManageView : public FramedPopup {
  public:
    PositionManageView();

  private:
    void unionResponds();
    void setPositionText();
    void setPermission(int position);
    void askAboutResigning();

    // From the top row down.
    std::array<MenuItem*, kUnionPositions> mPositions{};
    std::array<Sprite*, kUnionPositions> mMarks{};
    Node* mNames;
};

// Asks for the new name of a position.
class PositionPopView : public FramedPopup {
  public:
    PositionPopView(std::string_view name, int position);
};

}  // namespace game
