#pragma once

#include <cstddef>
#include <cstring>
#include <functional>
#include <memory>
#include <tuple>
#include <type_traits>
#include <typeinfo>
#include <utility>

#include "engine/base/Object.h"

namespace engine {

/// Calls `function` with as many of the leading values as it can take.
template <class Function, class... Values>
void callWithLeading(Function&& function, Values&&... values);

namespace detail {

template <class Function, class Tuple, std::size_t... Index>
constexpr bool takes(std::index_sequence<Index...>) {
  return std::is_invocable_v<Function, std::tuple_element_t<Index, Tuple>...>;
}

template <std::size_t Count, class Function, class Tuple>
void callWithFirst(Function&& function, Tuple&& values) {
  if constexpr (takes<Function, std::remove_cvref_t<Tuple>>(std::make_index_sequence<Count>())) {
    [&]<std::size_t... Index>(std::index_sequence<Index...>) {
      std::invoke(std::forward<Function>(function),
                  std::get<Index>(std::forward<Tuple>(values))...);
    }
    (std::make_index_sequence<Count>());
  } else {
    static_assert(Count > 0, "the listener can't take what is sent");
    if constexpr (Count > 0) {
      callWithFirst<Count - 1>(std::forward<Function>(function), std::forward<Tuple>(values));
    }
  }
}

}  // namespace detail

template <class Function, class... Values>
void callWithLeading(Function&& function, Values&&... values) {
  detail::callWithFirst<sizeof...(Values)>(std::forward<Function>(function),
                                           std::forward_as_tuple(std::forward<Values>(values)...));
}

/// Tells whether two additions name the same listener: the same method (or plain function) of the
/// same owner. Lambdas and methods with bound values are never the same as another.
class ListenerIdentity {
 public:
  ListenerIdentity() = default;

  template <class Function>
  ListenerIdentity(const void* owner, Function function) : owner_(owner), type_(&typeid(Function)) {
    static_assert(std::is_trivially_copyable_v<Function> && sizeof(Function) <= sizeof(bytes_));
    std::memcpy(bytes_, &function, sizeof(Function));
  }

  bool operator==(const ListenerIdentity& other) const {
    return type_ && other.type_ && owner_ == other.owner_ && *type_ == *other.type_ &&
           std::memcmp(bytes_, other.bytes_, sizeof(bytes_)) == 0;
  }

 private:
  const void* owner_ = nullptr;
  const std::type_info* type_ = nullptr;
  unsigned char bytes_[2 * sizeof(void*)] = {};
};

/// Throws while the owner is under construction, since it can't be held yet: listeners are added in
/// init().
std::weak_ptr<const Object> ownerOfListener(const Object& owner);

/// A function to be called later that belongs to an object: held weakly, kept alive during the
/// call, and silently skipped when the object is destroyed or gone. Without an owner it is called
/// always. Copies share the function, with what a mutable lambda remembers from call to call.
template <class... Values>
class Callback {
 public:
  Callback() = default;

  template <class Function>
  requires(!std::is_same_v<std::remove_cvref_t<Function>, Callback> &&
           !std::is_base_of_v<Object, std::remove_pointer_t<std::decay_t<Function>>>)
      Callback(Function&& function)
      : owned_(false),
        call_(shared([function = std::forward<Function>(function)](Values... values) mutable {
          callWithLeading(function, std::forward<Values>(values)...);
        })) {}

  /// `function` is a lambda, or a method of the owner; `bound` come before the values sent.
  template <class Owner, class Function, class... Bound>
  requires std::is_base_of_v<Object, Owner> Callback(Owner* owner, Function function,
                                                     Bound... bound)
      : owned_(true), owner_(ownerOfListener(*owner)) {
    if constexpr (std::is_member_function_pointer_v<Function>) {
      call_ = shared([owner, function, ... bound = std::move(bound)](Values... values) mutable {
        callWithLeading(std::bind_front(function, owner, bound...),
                        std::forward<Values>(values)...);
      });
    } else {
      call_ = shared(
          [function = std::move(function), ... bound = std::move(bound)](Values... values) mutable {
            callWithLeading(std::bind_front(std::ref(function), bound...),
                            std::forward<Values>(values)...);
          });
    }
  }

  explicit operator bool() const { return call_ != nullptr; }

  /// False when there is nobody left to call.
  bool alive() const { return call_ && (!owned_ || canHear(owner_.lock())); }

  void operator()(Values... values) const {
    if (!call_) return;
    const std::shared_ptr<const Object> owner = owner_.lock();  // kept alive during the call
    if (owned_ && !canHear(owner)) return;
    const auto call = call_;  // the callback itself may be replaced by what it calls
    (*call)(std::forward<Values>(values)...);
  }

  bool belongsTo(const Object* owner) const { return owned_ && owner_.lock().get() == owner; }

 private:
  using Function = std::function<void(Values...)>;

  static std::shared_ptr<const Function> shared(Function call) {
    return std::make_shared<const Function>(std::move(call));
  }
  static bool canHear(const std::shared_ptr<const Object>& owner) {
    return owner && !owner->isDestroyed();
  }

  bool owned_ = false;
  std::weak_ptr<const Object> owner_;
  std::shared_ptr<const Function> call_;
};

}  // namespace engine
