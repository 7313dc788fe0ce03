#include "ui/popups/AlertView.h"

#include <algorithm>
#include <utility>

#include "core/SearchPaths.h"
#include "engine/scene/NineSlice.h"
#include "ui/text/ScrollTextView.h"

namespace game {

namespace {

constexpr Size kPanel{550, 320};

}  // namespace

AlertView::AlertView(const Alert& alert, Callback<Answer> onAnswer)
    : FramedPopup({.size = kPanel,
                   .title = alert.title,
                   .picture = "alarmview_bg_2.png",
                   .closeButton = alert.closable ? PopupFrame().closeButton : ""}),
      mOnAnswer(std::move(onAnswer)),
      mAlwaysAnswers(alert.alwaysAnswers) {
    const ResPath images("UI/Common");
    const float middle = kPanel.width / 2;
    const Size box{kPanel.width - 30, kPanel.height - 146};
    auto& ground = content().add(make<NineSlice>("bg_ellipse_5.png", box), {.at = {middle, 78}, .anchor = {0.5f, 0}});
    const TextStyle style{.size = 20, .box = {box.width - 20, 0}};
    const Size shown{style.box.width, std::min(Label::measure(alert.message, style).height, box.height - 20)};
    ground.add(make<ScrollTextView>(alert.message, shown, style),
               {.at = {box.width / 2, box.height / 2}, .anchor = {0.5f, 0.5f}});

    const auto answers = [this](Answer which) { return slot(this, [this, which] { answer(which); }); };
    if (alert.cancellable) {
        addButton(alert.okButton, {.at = {middle - 20, 5}, .anchor = {1, 0}}, answers(ok));
        addButton(alert.cancelButton, {.at = {middle + 20, 5}, .anchor = {0, 0}}, answers(cancelled));
    } else {
        addButton(alert.okButton, {.at = {middle, 12}, .anchor = {0.5f, 0}}, answers(ok));
    }
}

Ref<AlertView> AlertView::show(const Alert& alert, Callback<Answer> onAnswer) {
    auto view = make<AlertView>(alert, std::move(onAnswer));
    view->show();
    return view;
}

Ref<AlertView> AlertView::ask(std::string_view question, Callback<> onOk) {
    return ask({.message = std::string(question), .cancellable = true}, std::move(onOk));
}

Ref<AlertView> AlertView::ask(const Alert& alert, Callback<> onOk) {
    // The alert itself receives the answer. Whether the receiver of `onOk` still lives is found out when it is called.
    auto view = make<AlertView>(alert);
    view->mOnAnswer = slot(view.get(), [onOk = std::move(onOk)](Answer answer) {
        if (answer == ok) onOk();
    });
    view->show();
    return view;
}

void AlertView::tell(std::string_view message, Callback<> onOk) {
    ask({.message = std::string(message), .closable = false}, std::move(onOk));
}

// The alert closes before it answers, so that a popup opened by the answer gets the right touch number.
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
