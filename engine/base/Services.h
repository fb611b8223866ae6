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

template <class T>
T& service(std::shared_ptr<T> (*construct)() = &constructService<T>) {
  static T* current = nullptr;
  static unsigned madeIn = 0;
  if (!current || madeIn != Services::generation()) {
    const std::shared_ptr<T> made = construct();
    current = made.get();
    madeIn = Services::generation();
    Services::keep(made);
    ObjectMaker::build(*made);
  }
  return *current;
}

}  // namespace engine
