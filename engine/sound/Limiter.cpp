#include "engine/sound/Limiter.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace engine {
namespace {

constexpr float RISE_A_BLOCK = 0.0025F;  // from half to full volume in 0.15 s

}  // namespace

void Limiter::apply(std::span<float> samples) {
  for (float& sample : samples) {
    coming_[position_] = std::exchange(sample, leaving_[position_]);
    if (++position_ == coming_.size()) finishBlock();
  }
}

void Limiter::finishBlock() {
  float peak = 1;
  for (const float sample : coming_) peak = std::max(peak, std::abs(sample));
  const float allowed = 1 / peak;
  // A straight line that ends where the blocks on both sides are soft enough is so all along.
  const float end = std::min({allowed, allowedForWaiting_, gain_ + RISE_A_BLOCK});
  for (std::size_t i = 0; i < waiting_.size(); ++i) {
    const float way = static_cast<float>(i / 2) / static_cast<float>(waiting_.size() / 2);
    leaving_[i] = waiting_[i] * (gain_ + (end - gain_) * way);
  }
  gain_ = end;
  waiting_ = coming_;
  allowedForWaiting_ = allowed;
  position_ = 0;
}

}  // namespace engine
