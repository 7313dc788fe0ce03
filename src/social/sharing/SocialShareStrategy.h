#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Object.h"

namespace game {

// What the Java part reports of a share. It ends one without a post in three ways.
enum class ShareState { notBegun = 10, readyForText = 11, notPosted = 20, posted = 21, appMissing = 101, failed = 102 };

// A social network.
struct SocialPlatformItem {
    static constexpr int kNone = 0;

    int id = kNone;
    std::string icon;
};

// The way of one share, which each edition goes in its own manner: the player chooses a platform and edits the text;
// the Java part posts it.
class GeneralShareStrategy : public Object {
  public:
    bool isFree() const { return mIsFree; }
    // Asks for the platform.
    virtual void share();
    virtual void onShareResult(ShareState state) = 0;

  protected:
    explicit GeneralShareStrategy(std::string_view platformTable);

    // SocialPlatformItem::kNone when the player has gone back.
    virtual void onSocialListResult(int id) = 0;
    virtual void onSocialContentResult(bool isConfirmed, const std::string& edited) = 0;

    void showContent();
    // Tells the server of the share that is under way, unless that is a screenshot.
    void reportShare(bool isPosted) const;

    int mPlatform = SocialPlatformItem::kNone;
    bool mIsFree = true;

  private:
    void onPlatformSelected(Object* id);
    void onShareComfirmed(Object* answer);

    std::vector<SocialPlatformItem> mPlatforms;
};

// The platform is chosen once for all, and the Java part says when it is ready for the text.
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
