// A call to be made later. With an owner it does nothing once the owner is gone, and keeps him alive while it runs, so
// that a handler may remove its own button, screen or scene.
//
//   item->onTap({this, &ShopView::close});
//   item->onTap({this, [this] { buy(3); }});
#pragma once

#include <functional>
#include <memory>

#include "engine/Object.h"

namespace engine {

template <class... Args>
class Callback {
 public:
  Callback() = default;
  Callback(std::nullptr_t) {}

  template <class F>
  requires(std::invocable<F, Args...> || std::invocable<F>) &&
      (!std::same_as<std::remove_cvref_t<F>, Callback>)Callback(F function) : call_(wrap(std::move(function))) {}

  template <class F>
  requires std::invocable<F, Args...> || std::invocable<F> Callback(Object* owner, F function)
      : call_(wrap(std::move(function))), owner_(owner), owned_(true) {}

  template <class T, class U>
  requires std::derived_from<T, U> Callback(T* owner, void (U::*method)(Args...))
      : Callback(static_cast<Object*>(owner), [owner, method](Args... args) { (owner->*method)(args...); }) {}

  template <class T, class U>
  requires(std::derived_from<T, U> && sizeof...(Args) > 0) Callback(T* owner, void (U::*method)())
      : Callback(static_cast<Object*>(owner), [owner, method](Args...) { (owner->*method)(); }) {}

  // A method that takes less of it: void pressed(Node* sender) for a Callback<MenuItem*>.
  template <class T, class U, class... Taken>
  requires(std::derived_from<T, U> && sizeof...(Taken) == sizeof...(Args) &&
           !std::same_as<void(Taken...), void(Args...)> && std::invocable<void (U::*)(Taken...), U*, Args...>)
      Callback(T* owner, void (U::*method)(Taken...))
      : Callback(static_cast<Object*>(owner), [owner, method](Args... args) { (owner->*method)(args...); }) {}

  explicit operator bool() const { return call_ && (!owned_ || owner_); }
  Object* owner() const { return owner_; }

  void operator()(Args... args) const {
    const auto call = call_;  // the callback itself may be replaced or destroyed by what it does
    if (!call || (owned_ && !owner_)) return;
    const KeepAlive keep(owner_.get());
    (*call)(args...);
  }

 private:
  using Function = std::function<void(Args...)>;
  template <class F>
  static std::shared_ptr<const Function> wrap(F function) {
    if constexpr (std::invocable<F, Args...>)
      return std::make_shared<const Function>(std::move(function));
    else
      return std::make_shared<const Function>([function = std::move(function)](Args...) { function(); });
  }
  std::shared_ptr<const Function> call_;
  Weak<Object> owner_;
  bool owned_ = false;
};

}  // namespace engine
