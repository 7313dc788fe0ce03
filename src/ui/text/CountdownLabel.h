#pragma once

#include <functional>
#include <string>

#include "core/Times.h"
#include "engine/base/Callback.h"
#include "engine/scene/Label.h"

namespace game {

// Shows the time that is left, second by second. The time that the app spends in the background counts, too.
//   auto& left = add(make<CountdownLabel>(kSmallText), {.at = Point{385, 40}});
//   left.onEnd(slot<&SaleView::askForOffers>(this));
//   left.start(offer.secondsLeft);
class CountdownLabel : public Label {
  public:
    using Format = std::function<std::string(int seconds)>;

    explicit CountdownLabel(TextStyle style = {}, Format format = Utils::formatTimeWithSecToHMS);

    void start(int seconds);
    // Stops counting; the text stays.
    void stop() { unschedule<&CountdownLabel::tick>(); }
    int secondsLeft() const;
    // Called once, a second after the zero has been reached.
    void onEnd(Callback<> call) { mOnEnd = std::move(call); }

  private:
    void tick();

    Format mFormat;
    std::int64_t mEnd = 0;  // on the engine's clock, in milliseconds
    Callback<> mOnEnd;
};

}  // namespace game
