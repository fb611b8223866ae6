#include "engine/base/Random.h"

#include "engine/base/Services.h"

namespace engine {

thread_local Random* Random::ofThread_ = nullptr;

Random& Random::instance() { return ofThread_ ? *ofThread_ : service<Random>(); }

Random::Random() : generator_(std::random_device{}()) {}

double Random::next() {
  if (!fed_.empty()) {
    const double value = fed_.front();
    fed_.pop_front();
    return value;
  }
  // The upper 53 bits: the standard distributions differ between libraries, and a seeded run must
  // not.
  return static_cast<double>(generator_() >> 11) * 0x1.0p-53;
}

std::size_t Random::index(std::size_t count) {
  return static_cast<std::size_t>(next() * static_cast<double>(count));
}

void Random::seed(std::uint64_t seed) {
  fed_.clear();
  generator_.seed(seed);
}

void Random::feed(const std::vector<double>& values) {
  fed_.insert(fed_.end(), values.begin(), values.end());
}

}  // namespace engine
