/*
 * Declares the word edition's prefixes and starter id; table() is static because it runs before
 * the base class has been constructed.
 */
#pragma once

#include "appconfig/packs/PackIds.h"

namespace tarso {

/// The word edition's packs.
class PackIds_LQX : public PackIds {
 public:
  static constexpr char PREFIX_LQX_CLASSIC[] = "p";
  static constexpr char PREFIX_LQX_SHOWCASE[] = "dp";
  static constexpr char PREFIX_LQX_GUEST_DESIGNER[] = "gd";
  static constexpr char PREFIX_LQX_JUMBO[] = "jumbo";
  static constexpr char LQX_STARTER[] = "p0";

  PackIds_LQX();

 private:
  static Table table();
};

}  // namespace tarso
