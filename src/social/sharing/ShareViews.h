#pragma once

#include <span>
#include <string>
#include <string_view>

#include "social/sharing/SocialShareStrategy.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class TextField;

// Both views post kAnswered however they are closed, also by a change of scenes, because the share waits for the
// answer.

// Lets the player choose a platform.
class SocialListView : public FramedPopup {
  public:
    // Carries the id of the platform, or 0 when the player chose none.
    static constexpr const char* kAnswered = "noti_social_list_btndown";

    explicit SocialListView(std::span<const SocialPlatformItem> platforms);

  private:
    int mChosen = SocialPlatformItem::kNone;
};

struct SCVData {
    bool isConfirmed = false;
    std::string text;
};

// Lets the player change the text that is going to be posted.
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
