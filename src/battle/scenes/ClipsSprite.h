#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Sprite.h"

namespace game {

// A picture that reveals itself from one edge, by two points in each frame in which it is drawn.
class ClipsSprite : public Sprite {
  public:
    enum class Edge { left, right, top, bottom };

    // The delay, in seconds, begins with the first frame in which the picture is visible.
    ClipsSprite(std::string_view file, Callback<> onRevealed, Edge from = Edge::right, float delay = 0);

    bool isRevealing() const { return mIsRevealing; }
    // The next frame shows the whole picture.
    void stopClips() { mRevealed = length(); }

  private:
    void beforeDraw() override;
    void showSelf() { setVisible(true); }
    float length() const;
    Rect revealedPart() const;

    Callback<> mOnRevealed;
    Edge mFrom;
    float mDelay, mRevealed = 0;
    bool mIsRevealing = true;
};

}  // namespace game
