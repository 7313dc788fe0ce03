#pragma once

#include <algorithm>
#include <string_view>
#include <utility>

#include "engine/draw/Frame.h"
#include "engine/scene/Node.h"

namespace game {

// Shows the left part of a picture: nothing at 0 per cent, all of it at 100 and more.
class ProgressBar : public Node {
  public:
    explicit ProgressBar(std::string_view file) : ProgressBar(Frame(TextureCache::shared().load(file))) {}
    explicit ProgressBar(Frame picture) : mPicture(std::move(picture)) {
        setAnchor({0.5f, 0.5f});
        setSize(mPicture.size);
    }

    float percent() const { return mPercent; }
    void setPercent(float percent) { mPercent = percent; }

  protected:
    void paintSelf(Canvas& canvas, const DrawState& at) override {
        if (!(mPercent > 0)) return;
        const Size shown{mPicture.size.width * std::min(mPercent, 100.0f) / 100, mPicture.size.height};
        mPicture.draw(canvas, Rect({}, shown), shown, at);
    }

  private:
    Frame mPicture;
    float mPercent = 0;
};

}  // namespace game
