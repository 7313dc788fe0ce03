#include "ui/popups/PopHintBaseView.h"

#include <algorithm>

#include "core/Keeper.h"
#include "core/SearchPaths.h"
#include "engine/scene/Action.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Stage.h"
#include "ui/ColoredText.h"

namespace game {

namespace {

constexpr Color kHintColor{255, 255, 0};

// The hint that is shown, or the text of the one that is going to be.
class CurrentHint : public Keeper<CurrentHint> {
  public:
    bool isBusy() const { return shown || isScheduled<&CurrentHint::start>(); }
    void start() { begin(waiting); }

    Weak<PopHintBaseView> shown;
    std::string waiting;
    void (*begin)(std::string_view) = nullptr;
};

}  // namespace

void PopHintBaseView::showMessage(std::string_view text, float delay) {
    auto& current = CurrentHint::shared();
    if (current.isBusy()) return;
    if (delay <= 0) return showNow(text);
    current.waiting = text;
    current.begin = &showNow;
    current.scheduleOnce<&CurrentHint::start>(delay);
}

void PopHintBaseView::showNow(std::string_view text) {
    if (!Stage::shared().scene()) return;
    const Ref<PopHintBaseView> hint = make<PopHintBaseView>(text);
    CurrentHint::shared().shown = hint;
    hint->show();
}

PopHintBaseView::PopHintBaseView(std::string_view text) : PopViewBase({.dimmed = false}) {
    const ResPath images("UI/Common");
    const Size window = Stage::size();
    auto line = make<Node>();
    Size size;
    for (const auto& segment : splitColors(text)) {
        const TextStyle style{.size = 40, .color = colorOfCode(segment.code, kHintColor)};
        auto& label = line->add(make<Label>(segment.text, style), {.at = Point{size.width, 0}, .anchor = Point{}});
        size = {size.width + label.size().width, label.size().height};
    }
    line->setSize(size);
    line->setTintsChildren(true);

    auto& box = add(make<Node>(), {.at = Point{window.width / 2, window.height / 4}});
    box.setTintsChildren(true);
    box.setOpacity(0);
    box.add(make<NineSlice>("bg_hint_sys_message.png", Size{std::max(700.0f, size.width + 150), 96}));
    box.add(line, {.anchor = Point{0.5f, 0.5f}});
    const auto end = call(slot(this, [this] { dismiss(); }));
    box.run(together({fadeIn(0.5f), sequence({moveTo({window.width / 2, window.height / 2}, 0.5f), wait(1), end})}));
}

}  // namespace game
