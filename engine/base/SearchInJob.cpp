/*
 * Hands one random draw from the thread that makes it to the job's thread, where services seeded
 * with it answer until the search ends.
 */
#include "engine/base/SearchInJob.h"

namespace engine {

SearchInJob::SearchInJob()
    : seed_(static_cast<std::uint64_t>(random() * 0x1.0p53)),
      timeIsManual_(Time::instance().isManual()) {}

SearchInJob::Services::Services(const SearchInJob& search) {
  random_.seed(search.seed_);
  if (search.timeIsManual_) time_.set(0);
  Random::ofThread_ = &random_;
  Time::ofThread_ = &time_;
}

SearchInJob::Services::~Services() {
  Random::ofThread_ = nullptr;
  Time::ofThread_ = nullptr;
}

}  // namespace engine
