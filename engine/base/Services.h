#pragma once

#include <memory>
#include <vector>

#include "engine/base/Object.h"

namespace engine {

/// The process-wide services, each made on first use and kept until all are dropped at once, after
/// which a test starts as a fresh process does.
///
///     static Coins& instance() { return service<Coins>(); }
///     static PackIds& instance() { return service<PackIds>(&PackIds::choose); }  // by edition
///
/// A service is known before it is built, so two may ask for each other in their init().
class Services {
 public:
  /// Destroys all services, newest first. References to them end here.
  static void dropAll();

  /// Grows with each dropAll(), which is how a kept pointer knows that it is stale.
  static unsigned generation();

  static void keep(std::shared_ptr<Object> service);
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

  static void set(T* service) {
    current = service;
    madeIn = Services::generation();
  }
};

template <class T>
T& service(std::shared_ptr<T> (*construct)() = &constructService<T>) {
  using Slot = ServiceSlot<T>;
  if (!Slot::current || Slot::madeIn != Services::generation()) {
    const std::shared_ptr<T> made = construct();
    Slot::set(made.get());
    Services::keep(made);
    ObjectMaker::build(*made);
  }
  return *Slot::current;
}

/// Makes `made` what service<T>() answers, until all are dropped. This is how a higher layer serves
/// a lower one, which knows only the silent base class T, and how a test puts a scripted one in
/// place.
template <class T>
void provide(std::shared_ptr<T> made) {
  ServiceSlot<T>::set(made.get());
  Services::keep(std::move(made));
}

}  // namespace engine
