#pragma once

#include <functional>
#include <tuple>
#include <type_traits>
#include <utility>

#include "engine/base/Object.h"

namespace game {

// What a widget calls when something happens to it. The callback keeps its receiver alive only while it calls it. When
// the receiver has gone, a call does nothing.
//   button.onTap(slot<&RenameDialog::rename>(this));
//   button.onTap(slot(this, [this, row] { open(row); }));
template <class... Args>
class Callback {
  public:
    Callback() = default;
    Callback(std::nullptr_t) {}
    Callback(Weak<Object> receiver, std::function<void(Object&, Args...)> call)
        : mReceiver(std::move(receiver)), mCall(std::move(call)) {}

    // Copies the function first, since the receiver may replace or destroy the callback from inside the call.
    void operator()(Args... args) const {
        const Ref<Object> receiver = mReceiver.get();
        if (!receiver) return;
        const auto call = mCall;
        call(*receiver, std::forward<Args>(args)...);
    }
    explicit operator bool() const { return static_cast<bool>(mReceiver); }

  private:
    Weak<Object> mReceiver;
    std::function<void(Object&, Args...)> mCall;
};

namespace detail {

// Calls the function with the first arguments, as many as it takes.
template <class Call, class... Args, std::size_t... Taken>
void callWithFirst(const Call& call, Object& object, std::tuple<Args...> args, std::index_sequence<Taken...>) {
    if constexpr (std::is_invocable_v<Call, Object&, std::tuple_element_t<Taken, std::tuple<Args...>>...>) {
        call(object, std::get<Taken>(std::move(args))...);
    } else {
        static_assert(sizeof...(Taken) > 0, "the receiver takes other arguments");
        callWithFirst(call, object, std::move(args), std::make_index_sequence<sizeof...(Taken) - 1>());
    }
}

template <class Call>
struct Slot {
    Object* receiver;
    Call call;

    // The receiver's function may take fewer arguments than the callback has: the last ones are left out.
    template <class... Args>
    operator Callback<Args...>() const {
        return {Weak<Object>(receiver), [call = call](Object& object, Args... args) {
                    callWithFirst(call, object, std::tuple<Args&&...>(std::forward<Args>(args)...),
                                  std::index_sequence_for<Args...>());
                }};
    }
};

template <auto Function, class C>
struct MemberCall {
    template <class... Args>
    requires std::is_invocable_v<decltype(Function), C&, Args...>
    void operator()(Object& object, Args&&... args) const {
        (static_cast<C&>(object).*Function)(std::forward<Args>(args)...);
    }
};

template <class Function>
struct FreeCall {
    mutable Function function;

    template <class... Args>
    requires std::is_invocable_v<Function&, Args...>
    void operator()(Object&, Args&&... args) const { function(std::forward<Args>(args)...); }
};

}  // namespace detail

template <auto Function>
auto slot(detail::MemberClass<Function>* receiver) {
    using Call = detail::MemberCall<Function, detail::MemberClass<Function>>;
    return detail::Slot<Call>{receiver, {}};
}

// The function is called only while the owner lives.
template <class Function>
auto slot(Object* owner, Function function) {
    return detail::Slot<detail::FreeCall<Function>>{owner, {std::move(function)}};
}

}  // namespace game
