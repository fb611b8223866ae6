#pragma once

namespace tarso {

/// What the player of a word edition gets for his coins.
struct GetCurrencyProcessor_Classic {
  /// Days without adverts, from tomorrow on.
  static void earnAdOffDays(int days);
};

}  // namespace tarso
