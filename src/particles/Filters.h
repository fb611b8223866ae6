#pragma once

#include <memory>

namespace engine {
class DisplayObject;
class Filter;
}  // namespace engine

namespace tarso {

/// Filters that several screens share.
struct Filters {
  /// Softens one object at a time: the one before gets sharp again.
  static void applyBlurTo(const std::shared_ptr<engine::DisplayObject>& object);
  static void desposeFragmentFilter();

  /// Darkens a button or row while a finger is on it.
  static std::shared_ptr<engine::Filter> createPressed();

  /// Lifts a tooltip off its ground. What it makes is kept, so its cache must be cleared when the
  /// tooltip changes.
  static std::shared_ptr<engine::Filter> createOutlineAndDropShaddowChain(
      bool includeOutline = true, bool includeDropShadow = true);
};

}  // namespace tarso
