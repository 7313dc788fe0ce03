#pragma once

#include <string>
#include <string_view>

#include "ui/popups/FramedPopup.h"

namespace game {

struct Alert {
    std::string message;
    bool cancellable = false;  // has a second button
    bool closable = true;      // has a close button
    // The alert answers `cancelled` also when something other than its buttons closes it, such as a change of the
    // scene.
    bool alwaysAnswers = false;
    std::string title = "tips_text.png";
    std::string okButton = "btn_popview_ok_nor.png";
    std::string cancelButton = "btn_popview_cancel_nor.png";
};

// A message with one or two buttons. The answer comes once at most.
//   AlertView::show({.message = text("TXT_..."), .cancellable = true}, slot<&Bag::sell>(this));
class AlertView : public FramedPopup {
  public:
    enum Answer { closed = 0, ok = 1, cancelled = 2 };

    explicit AlertView(const Alert& alert, Callback<Answer> onAnswer = {});
    using PopViewBase::show;
    static Ref<AlertView> show(const Alert& alert, Callback<Answer> onAnswer = {});
    // Asks the player a question; `onOk` is called only when he agrees.
    static Ref<AlertView> ask(std::string_view question, Callback<> onOk);
    static Ref<AlertView> ask(const Alert& alert, Callback<> onOk);
    // Shows a message with which the player can only agree.
    static void tell(std::string_view message, Callback<> onOk = {});

    void dismiss() override;

  private:
    void close() override { answer(closed); }
    void answer(Answer answer);

    Callback<Answer> mOnAnswer;
    bool mAlwaysAnswers;
};

}  // namespace game
