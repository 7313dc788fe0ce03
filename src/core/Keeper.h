#pragma once

#include <vector>

#include "engine/base/NeverDestroyed.h"
#include "engine/base/Object.h"

namespace game {

// Ends the keepers that exist, the latest first: at the logout all but those that outlive the login, and when the
// program ends those, too.
void releaseLoginKeepers();
void releaseAllKeepers();
std::vector<const Object*> existingKeepers();

namespace detail {

struct UsedKeeper {
    void (*release)();
    const Object* (*existing)();
    bool outlivesLogin;
};

void rememberKeeper(UsedKeeper keeper);

}  // namespace detail

// A process-wide object that exists from its first use until the logout, so that the next player never sees the data of
// the previous one; the next use makes a new one.
//   class MailControl : public Keeper<MailControl> { ... };
//   MailControl::shared().returnMail(7);
// A keeper that holds nothing of a player, or has to go on after the logout, says so in its public part:
//   static constexpr bool kOutlivesLogin = true;
template <class T, class Base = Object>
class Keeper : public Base {
  public:
    using Base::Base;

    static T& shared() {
        auto& kept = instance();
        if (!kept) {
            kept = make<T>();
            constexpr bool outlivesLogin = requires {
                T::kOutlivesLogin;
            };
            detail::rememberKeeper({&Keeper::release, []() -> const Object* { return existing(); }, outlivesLogin});
        }
        return *kept;
    }
    // The keeper when it has been used, else null.
    static T* existing() { return instance().get(); }
    static void release() { instance() = nullptr; }

  private:
    static Ref<T>& instance() {
        static NeverDestroyed<Ref<T>> kept;
        return *kept;
    }
};

}  // namespace game
