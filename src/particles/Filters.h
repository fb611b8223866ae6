#pragma once

#include <memory>

namespace engine {
class Filter;
}  // namespace engine

namespace tarso {

/// Filters that several screens share.
struct Filters {
  /// Softens what lies below popups.
  static std::shared_ptr<engine::Filter> createBlur();

  /// Darkens a button or row while a finger is on it.
  static std::shared_ptr<engine::Filter> createPressed();

  /// Lifts a tooltip off its ground. What it makes is kept, so its cache must be cleared when the
  /// tooltip changes.
  static std::shared_ptr<engine::Filter> createOutlineAndDropShaddowChain(
      bool includeOutline = true, bool includeDropShadow = true);
};

}  // namespace tarso
