/*
 * Checks which shared objects a logout ends and which live on until all are released.
 */
#include "core/Keeper.h"

#include <gtest/gtest.h>

namespace game {
namespace {

class Friends : public Keeper<Friends> {};

class Settings : public Keeper<Settings> {
  public:
    static constexpr bool kOutlivesLogin = true;
};

class Chat : public Keeper<Chat> {
  public:
    // Asks for another keeper while ending, so Friends may be made anew in the middle of the
    // release.
    ~Chat() override { Friends::shared(); }
};

TEST(KeeperTest, TheLogoutEndsEveryKeeperThatIsNotMarked) {
    Friends::shared();
    Settings::shared();
    Chat::shared();
    releaseLoginKeepers();
    EXPECT_FALSE(Chat::existing());
    EXPECT_FALSE(Friends::existing()) << "it came back when the chat ended";
    EXPECT_TRUE(Settings::existing());
    releaseAllKeepers();
    EXPECT_FALSE(Settings::existing());
}

}  // namespace
}  // namespace game
