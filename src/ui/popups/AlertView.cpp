#include "ui/popups/AlertView.h"

#include <utility>

#include "core/SearchPaths.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"

namespace game {

namespace {

constexpr Size kPanel{550, 320};

}  // namespace

AlertView::AlertView(const Alert& alert, Callback<Answer> onAnswer)
    : FramedPopup({.size = kPanel, .title = alert.title, .picture = "alarmview_bg_2.png", .closable = alert.closable}),
      mOnAnswer(std::move(onAnswer)),
      mAlwaysAnswers(alert.alwaysAnswers) {
    const ResPath images("UI/Common");
    const float middle = kPanel.width / 2;
    const Size box{kPanel.width - 30, kPanel.height - 146};
    auto& ground =
        content().add(make<NineSlice>("bg_ellipse_5.png", box), {.at = Point{middle, 78}, .anchor = Point{0.5f, 0}});
    ground.add(make<Label>(alert.message, TextStyle{.size = 20, .box = {box.width - 20, 0}}),
               {.at = Point{box.width / 2, box.height / 2}});

    const auto answers = [this](Answer which) { return slot(this, [this, which] { answer(which); }); };
    if (alert.cancellable) {
        addButton(alert.okButton, {.at = Point{middle - 20, 5}, .anchor = Point{1, 0}}, answers(ok));
        addButton(alert.cancelButton, {.at = Point{middle + 20, 5}, .anchor = Point{0, 0}}, answers(cancelled));
    } else {
        addButton(alert.okButton, {.at = Point{middle, 12}, .anchor = Point{0.5f, 0}}, answers(ok));
    }
}

AlertView& AlertView::show(const Alert& alert, Callback<Answer> onAnswer) {
    const auto view = make<AlertView>(alert, std::move(onAnswer));
    view->show();
    return *view;
}

AlertView& AlertView::ask(std::string_view question, Callback<> onOk) {
    return ask({.message = std::string(question), .cancellable = true}, std::move(onOk));
}

AlertView& AlertView::ask(const Alert& alert, Callback<> onOk) {
    // The callback lives in the alert, and its receiver is asked for only when it is called.
    const auto view = make<AlertView>(alert);
    view->mOnAnswer = slot(view.get(), [onOk = std::move(onOk)](Answer answer) {
        if (answer == ok) onOk();
    });
    view->show();
    return *view;
}

void AlertView::tell(std::string_view message, Callback<> onOk) {
    ask({.message = std::string(message), .closable = false}, std::move(onOk));
}

// The alert has gone before it answers: what the answer opens then finds the touch numbers in order.
void AlertView::answer(Answer answer) {
    const Ref<AlertView> kept = this;
    const auto onAnswer = std::exchange(mOnAnswer, nullptr);
    dismiss();
    onAnswer(answer);
}

void AlertView::dismiss() {
    const Ref<AlertView> kept = this;
    const auto onAnswer = std::exchange(mOnAnswer, nullptr);
    PopViewBase::dismiss();
    if (mAlwaysAnswers) onAnswer(cancelled);
}

}  // namespace game
