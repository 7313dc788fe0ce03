#pragma once

#include <span>
#include <string>
#include <string_view>

#include "social/sharing/SocialShareStrategy.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class TextField;

// Both views answer however they are closed, also by a change of scenes: the share waits for that.

// The platforms to choose from.
class SocialListView : public FramedPopup {
  public:
    // Carries the platform's id, 0 for none.
    static constexpr const char* kAnswered = "noti_social_list_btndown";

    explicit SocialListView(std::span<const SocialPlatformItem> platforms);

  private:
    int mChosen = SocialPlatformItem::kNone;
};

struct SCVData {
    bool isConfirmed = false;
    std::string text;
};

// The text that is to be posted, for the player to change.
class SocialContentView : public FramedPopup {
  public:
    // Carries an SCVData.
    static constexpr const char* kAnswered = "noti_social_content_btndown";

    explicit SocialContentView(std::string_view suggestion) : SocialContentView(suggestion, "btn_popview_ok_nor.png") {}

    bool touchBegan(const Touch& touch) override;

  protected:
    SocialContentView(std::string_view suggestion, const Look& confirmation);

    bool isConfirmed() const { return mIsConfirmed; }

  private:
    TextField* mField;
    bool mIsConfirmed = false;
};

}  // namespace game
