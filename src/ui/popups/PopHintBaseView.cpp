/*
 * Shows a line of text that fades in while it rises from a quarter of the screen's height to the
 * middle, then waits and dismisses itself. showMessage() passes the text to one shared keeper.
 * This drops it while another hint is waiting or on show, and otherwise makes the popup at once or
 * after the delay.
 */
#include "ui/popups/PopHintBaseView.h"

#include <algorithm>

#include "core/Keeper.h"
#include "core/Log.h"
#include "core/SearchPaths.h"
#include "engine/scene/Action.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Stage.h"
#include "ui/text/Sentence.h"

namespace game {

namespace {

constexpr Color kHintColor{255, 255, 0};

// The hint that is shown, or will be after its delay.
class CurrentHint : public Keeper<CurrentHint> {
  public:
    static constexpr bool kOutlivesLogin = true;

    void show(std::string_view text, float delay) {
        if (mShown || isScheduled<&CurrentHint::start>()) return;
        // Copied, since the caller's text may be gone when the delay ends.
        mText = text;
        delay > 0 ? scheduleOnce<&CurrentHint::start>(delay) : start();
    }

  private:
    void start() {
        // Checked only now, as the scene may end during the delay; without one the text is
        // dropped.
        if (!Stage::shared().scene()) return;
        const auto hint = make<PopHintBaseView>(mText);
        mShown = hint;
        hint->show();
    }

    std::string mText;
    Weak<PopHintBaseView> mShown;
};

}  // namespace

void PopHintBaseView::showMessage(std::string_view text, float delay) {
    if (text.empty()) return gameLog.error("Error: PopHintBaseView::initWithMessage's param message == null");
    CurrentHint::shared().show(text, delay);
}

PopHintBaseView::PopHintBaseView(std::string_view text) : PopViewBase({.dimmed = false}) {
    const ResPath images("UI/Common");
    const auto line = make<Sentence>(text, TextStyle{.size = 40, .color = kHintColor});
    const Size window = Stage::size(), ground{std::max(700.0f, line->size().width + 150), 96};
    auto& box = add(make<Node>(), {.at = {window.width / 2, window.height / 4}});
    // Only ever shrinks: a line of 850 gives a ground of 1000, which a window of 800 scales to
    // 0.8.
    box.setScale(std::min(1.0f, window.width / ground.width));
    box.setTintsChildren(true);
    box.setOpacity(0);
    box.add(make<NineSlice>("bg_hint_sys_message.png", ground));
    box.add(line, {.anchor = {0.5f, 0.5f}});
    const auto end = call(slot<&PopHintBaseView::dismiss>(this));
    // The fade runs beside the sequence, so dismiss() comes after 0.5 + 1 seconds.
    box.run(together({fadeIn(0.5f), sequence({moveTo({window.width / 2, window.height / 2}, 0.5f), wait(1), end})}));
}

}  // namespace game
