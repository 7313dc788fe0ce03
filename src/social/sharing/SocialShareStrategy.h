#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Object.h"

namespace game {

// What the Java part reports about a share. notBegun, notPosted and failed all end it without a post.
enum class ShareState { notBegun = 10, readyForText = 11, notPosted = 20, posted = 21, appMissing = 101, failed = 102 };

// A social network.
struct SocialPlatformItem {
    static constexpr int kNone = 0;

    int id = kNone;
    std::string icon;
};

// Leads one share from its start to the post: the player chooses a platform and edits the text, then the Java part
// posts it. Each edition has a strategy of its own.
class GeneralShareStrategy : public Object {
  public:
    bool isFree() const { return mIsFree; }
    // Asks for the platform.
    virtual void share();
    virtual void onShareResult(ShareState state) = 0;

  protected:
    explicit GeneralShareStrategy(std::string_view platformTable);

    // Called with the chosen platform, or with SocialPlatformItem::kNone when the player has gone back.
    virtual void onSocialListResult(int id) = 0;
    virtual void onSocialContentResult(bool isConfirmed, const std::string& edited) = 0;

    void showContent();
    // Tells the server how the present share has ended. A screenshot is not reported.
    void reportShare(bool isPosted) const;

    int mPlatform = SocialPlatformItem::kNone;
    bool mIsFree = true;

  private:
    void onPlatformSelected(Object* id);
    void onShareComfirmed(Object* answer);

    std::vector<SocialPlatformItem> mPlatforms;
};

// Asks for the platform only at the first share. The Java part reports when it is ready for the text.
class SocialShareStrategy : public GeneralShareStrategy {
  public:
    SocialShareStrategy();

    void share() override;
    void onShareResult(ShareState state) override;

  private:
    void onSocialListResult(int id) override;
    void onSocialContentResult(bool isConfirmed, const std::string& edited) override;
    void onPlayerChanged();
    void remember(int platform);
};

}  // namespace game
