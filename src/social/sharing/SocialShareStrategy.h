#pragma once

#include <string>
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

// The way of one share: the player chooses a platform, once for all, and edits the text; the Java part posts it.
class SocialShareStrategy : public Object {
  public:
    SocialShareStrategy();

    bool isFree() const { return mIsFree; }
    void share();
    void onShareResult(ShareState state);

  private:
    void onPlatformSelected(Object* id);
    void onSocialListResult(int id);
    void scheduleToShowContent();
    void onShareComfirmed(Object* answer);
    void onPlayerChanged();
    void remember(int platform);

    std::vector<SocialPlatformItem> mPlatforms;
    int mPlatform;
    bool mIsFree = true;
};

}  // namespace game
