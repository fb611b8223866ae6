#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Listener.h"

namespace engine {

/// One kind of event, told at once to everyone who listens, in the order of adding.
///
///     signal.add(this, &Screen::onPressed);            // held weakly, and ends with its owner
///     signal.add(this, &Screen::onButton, index);      // called with index, then what is sent
///     signal.addOnce(this, [this] { close(); });       // off before it runs
///
/// A listener may take fewer values than are sent. The same method of the same owner is one
/// listener however often it is added; lambdas and methods with bound values are new each time, and
/// leave with remove(owner) or removeAll(). A dispatch walks the list as it was when it began:
/// listeners added meanwhile wait for the next one, listeners removed meanwhile still run, unless
/// their owner is destroyed or dead. Listeners may destroy the signal. A lambda must not own its
/// owner.
template <class... Values>
class Signal {
 public:
  template <class... Listener>
  void add(Listener&&... listener) {
    addListener(false, std::forward<Listener>(listener)...);
  }

  template <class... Listener>
  void addOnce(Listener&&... listener) {
    addListener(true, std::forward<Listener>(listener)...);
  }

  /// A method of an owner, with whatever bound values it was added.
  template <class Owner, class Method>
  void remove(Owner* owner, Method method) {
    const ListenerIdentity identity(static_cast<const Object*>(owner), method);
    removeIf([&](const Slot& slot) { return slot.method == identity; });
  }

  void remove(const Object* owner) {
    removeIf([&](const Slot& slot) { return slot.callback.belongsTo(owner); });
  }

  /// A plain function, not a lambda.
  template <class Result, class... Arguments>
  void remove(Result (*function)(Arguments...)) {
    const ListenerIdentity identity(nullptr, function);
    removeIf([&](const Slot& slot) { return slot.method == identity; });
  }

  void removeAll() {
    if (list_) list_->slots.reset();
  }

  bool hasListeners() const {
    return list_ && list_->slots &&
           std::any_of(list_->slots->begin(), list_->slots->end(),
                       [](const auto& slot) { return slot->callback.alive(); });
  }

  void dispatch(Values... values) {
    callEach([&](const auto& listener) { listener(values...); });
  }

  /// For what enters the game from outside: an error ends only the listener that throws it, and is
  /// reported as uncaught.
  void dispatchGuarded(Values... values) {
    callEach([&](const auto& listener) { guard([&] { listener(values...); }); });
  }

 private:
  struct Slot {
    Callback<const Values&...> callback;
    ListenerIdentity method;  // told apart by remove()
    bool repeatable = false;  // a second addition is another listener
    bool once = false;
    bool spent = false;
  };
  using Slots = std::vector<std::shared_ptr<Slot>>;

  /// The listeners are never changed in place: a running dispatch keeps the list that it walks.
  struct List {
    std::shared_ptr<const Slots> slots;

    template <class Condition>
    void removeIf(Condition condition) {
      if (!slots) return;
      auto kept = std::make_shared<Slots>(*slots);
      std::erase_if(*kept, [&](const auto& slot) { return condition(*slot); });
      slots = std::move(kept);
    }
  };

  template <class Owner, class Function, class... Bound>
  requires std::is_base_of_v<Object, Owner>
  void addListener(bool once, Owner* owner, Function function, Bound... bound) {
    Slot slot;
    if constexpr (std::is_member_function_pointer_v<Function>) {
      slot.method = ListenerIdentity(static_cast<const Object*>(owner), function);
      slot.repeatable = sizeof...(Bound) > 0;
    } else {
      slot.repeatable = true;
    }
    slot.callback = Callback<const Values&...>(owner, std::move(function), std::move(bound)...);
    append(std::move(slot), once);
  }

  template <class Function>
  void addListener(bool once, Function&& function) {
    Slot slot;
    using Plain = std::decay_t<Function>;
    if constexpr (std::is_pointer_v<Plain>) {
      slot.method = ListenerIdentity(nullptr, static_cast<Plain>(function));
    } else {
      slot.repeatable = true;
    }
    slot.callback = Callback<const Values&...>(std::forward<Function>(function));
    append(std::move(slot), once);
  }

  void append(Slot slot, bool once) {
    slot.once = once;
    if (!list_) list_ = std::make_shared<List>();
    auto slots = std::make_shared<Slots>();
    if (list_->slots) {
      slots->reserve(list_->slots->size() + 1);
      for (const auto& other : *list_->slots) {
        if (!other->callback.alive()) continue;
        if (!slot.repeatable && other->method == slot.method) return;
        slots->push_back(other);
      }
    }
    slots->push_back(std::make_shared<Slot>(std::move(slot)));
    list_->slots = std::move(slots);
  }

  template <class Condition>
  void removeIf(Condition condition) {
    if (list_) list_->removeIf(condition);
  }

  template <class Call>
  void callEach(Call call) {
    const auto list = list_;  // outlives the signal, which a listener may destroy
    if (!list || !list->slots) return;
    const auto slots = list->slots;
    for (const auto& slot : *slots) {
      if (slot->once) {
        if (slot->spent) continue;
        slot->spent = true;
        list->removeIf([&](const Slot& other) { return &other == slot.get(); });
      }
      call(slot->callback);
    }
  }

  std::shared_ptr<List> list_;
};

}  // namespace engine
