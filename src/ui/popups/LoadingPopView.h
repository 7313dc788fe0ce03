#pragma once

#include <string_view>
#include <vector>

#include "core/network/PendingRequest.h"
#include "ui/popups/PopViewBase.h"

namespace game {

// The one wheel that turns while the player waits for an answer; nothing else can be touched meanwhile.
class LoadingPopView : public PopViewBase {
  public:
    // Opens it. With a longest wait, in seconds, it then closes by itself and tells so. One that is open keeps its tip
    // and its wait, unless new ones are given.
    static void showLoading(std::string_view tip = {}, float longestWait = 0, Callback<> onTimeUp = {});
    // The same for as long as the request is awaited: it then closes by itself.
    static void showWhile(const Ref<PendingRequest>& request, std::string_view tip = {});
    // It stays while a request is awaited for which it was shown, too.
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
