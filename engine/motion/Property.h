#pragma once

#include "engine/base/Object.h"

namespace engine {

/// A number of an object that a tween can change. Made from a getter and a setter:
///
///     constexpr Property ANGLE = property<&Layers::rotation, &Layers::setRotation>;
struct Property {
  double (*get)(const Object& object);
  void (*set)(Object& object, double value);

  bool operator==(const Property&) const = default;
};

namespace detail {

template <class>
struct OwnerOf;
template <class Result, class Owner>
struct OwnerOf<Result (Owner::*)() const> {
  using Type = Owner;
};

}  // namespace detail

template <auto Get, auto Set>
inline constexpr Property property = {
    [](const Object& object) -> double {
      return (static_cast<const typename detail::OwnerOf<decltype(Get)>::Type&>(object).*Get)();
    },
    [](Object& object, double value) {
      (static_cast<typename detail::OwnerOf<decltype(Get)>::Type&>(object).*Set)(value);
    }};

}  // namespace engine
