#include "engine/display/Filter.h"

namespace engine {

void Filter::setCached(bool cached) {
  if (cached == cached_) return;
  cached_ = cached;
  notify();
}

void Filter::notify() {
  ++version_;
  changed.dispatch();
}

}  // namespace engine
