#pragma once

#include <vector>

#include "engine/base/Object.h"

namespace game {

// Ends all keepers that exist, the latest first: when the program ends.
void releaseAllKeepers();
std::vector<const Object*> existingKeepers();

namespace detail {

struct UsedKeeper {
    void (*release)();
    const Object* (*existing)();
};

void rememberKeeper(UsedKeeper keeper);

}  // namespace detail

// A process-wide object that exists from its first use until it is released, as all are at the logout; the next use
// makes a new one.
//   class MailControl : public Keeper<MailControl> { ... };
//   MailControl::shared().returnMail(7);
template <class T, class Base = Object>
class Keeper : public Base {
  public:
    using Base::Base;

    static T& shared() {
        auto& kept = instance();
        if (!kept) {
            kept = make<T>();
            detail::rememberKeeper({&Keeper::release, []() -> const Object* { return existing(); }});
        }
        return *kept;
    }
    // The keeper when it has been used, else null.
    static T* existing() { return instance().get(); }
    static void release() { instance() = nullptr; }

  private:
    static Ref<T>& instance() {
        static Ref<T> kept;
        return kept;
    }
};

}  // namespace game
