#pragma once

#include <string_view>

#include "ui/popups/PopViewBase.h"

namespace game {

// The one wheel that turns while the player waits for an answer; nothing else can be touched meanwhile.
class LoadingPopView : public PopViewBase {
  public:
    // Opens it, or shows the new text in the one that is open.
    static void showLoading(std::string_view tip = {});
    static void hideLoading();
    static bool isLoading();

    LoadingPopView();

  private:
    void setLabelTips(std::string_view tip);

    Node* mTip = nullptr;
};

}  // namespace game
