#pragma once

#include <array>
#include <span>

namespace engine {

/// Keeps the sum of all sounds between -1 and 1. Cutting what is too loud would crackle; this turns
/// the volume down shortly before the loud place, and slowly up again after it. What is not too
/// loud passes unchanged, DELAY frames later.
class Limiter {
 public:
  static constexpr std::size_t DELAY = 64;

  /// Left and right in turn, in whole frames.
  void apply(std::span<float> samples);

 private:
  using Block = std::array<float, DELAY>;  // half as many frames

  void finishBlock();

  Block coming_ = {};   // being filled
  Block waiting_ = {};  // complete, but the next one may ask for less
  Block leaving_ = {};
  std::size_t position_ = 0;
  float allowedForWaiting_ = 1;
  float gain_ = 1;  // where the leaving block ends
};

}  // namespace engine
