#pragma once

#include <memory>
#include <typeinfo>
#include <vector>

#include "engine/base/Object.h"

namespace engine {

/// The process-wide services, each made on first use and kept until all are dropped at once, after
/// which a test starts as a fresh process does.
///
///     static Coins& instance() { return service<Coins>(); }
///     static PackIds& instance() { return service<PackIds>(&PackIds::choose); }  // by edition
///
/// A service is known before it is built, so two may ask for each other in their init(). One whose
/// init() throws is forgotten, and made anew when it is asked for again.
class Services {
 public:
  /// Destroys all services, newest first. References to them end here.
  static void dropAll();

  /// Grows with each dropAll(), which is how a kept pointer knows that it is stale.
  static unsigned generation();

  /// Builds the service, which is kept from before it begins and forgotten if that fails.
  static void build(const std::shared_ptr<Object>& service);

  [[noreturn]] static void refuseSecond(const std::type_info& type);
};

template <class T>
std::shared_ptr<T> constructService() {
  return ObjectMaker::construct<T>();
}

/// Where the service of one type is remembered.
template <class T>
struct ServiceSlot {
  static inline T* current = nullptr;
  static inline unsigned madeIn = 0;

  static bool isTaken() { return current && madeIn == Services::generation(); }

  static void fill(const std::shared_ptr<T>& service) {
    current = service.get();
    madeIn = Services::generation();
    try {
      Services::build(service);
    } catch (...) {
      current = nullptr;
      throw;
    }
  }
};

template <class T>
T& service(std::shared_ptr<T> (*construct)() = &constructService<T>) {
  using Slot = ServiceSlot<T>;
  if (!Slot::isTaken()) Slot::fill(construct());
  return *Slot::current;
}

/// Makes a Real, and lets service<T>() answer with it until all are dropped. This is how a higher
/// layer serves a lower one, which knows only the silent base class T, and how a test puts a
/// scripted one in place:
///
///     const auto dialogs = provide<Dialogs, ScriptedDialogs>();
///
/// Throws when service<T>() was already used, since whoever listens to that one would stay deaf.
template <class T, class Real, class... Arguments>
std::shared_ptr<Real> provide(Arguments&&... arguments) {
  if (ServiceSlot<T>::isTaken()) Services::refuseSecond(typeid(T));
  const auto real = ObjectMaker::construct<Real>(std::forward<Arguments>(arguments)...);
  ServiceSlot<T>::fill(real);
  return real;
}

}  // namespace engine
