#pragma once

#include <string_view>
#include <vector>

#include "core/network/PendingRequest.h"
#include "ui/popups/PopViewBase.h"

namespace game {

// The wheel that turns while the player waits for an answer. There is only one, and nothing else can be touched while
// it is open.
class LoadingPopView : public PopViewBase {
  public:
    // Opens the wheel. After `longestWait` seconds, unless that is 0, it closes as by hideLoading() and calls
    // `onTimeUp`. A wheel that is open already keeps its tip and its wait, unless new ones are given.
    static void showLoading(std::string_view tip = {}, float longestWait = 0, Callback<> onTimeUp = {});
    // Opens the wheel for as long as the answer to this request is awaited.
    static void showWhile(const Ref<PendingRequest>& request, std::string_view tip = {});
    // Ends showLoading(). The wheel still stays while a request of showWhile() is awaited.
    static void hideLoading();
    static bool isLoading();

    LoadingPopView();

  private:
    void setLabelTips(std::string_view tip);
    void giveUp();
    void closeIfDone();

    static Ref<LoadingPopView> open(std::string_view tip);

    Node* mTip = nullptr;
    bool mIsHeld = false;  // by showLoading
    std::vector<Weak<PendingRequest>> mRequests;
    Callback<> mOnTimeUp;
};

}  // namespace game
