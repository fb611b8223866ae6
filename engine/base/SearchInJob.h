#pragma once

#include <cstdint>

#include "engine/base/Random.h"
#include "engine/base/Time.h"

namespace engine {

/// Chance and time for a search that runs in a job, since both services belong to the main thread.
/// To be made there: it draws its seed from that thread's chance, so that seeded runs repeat.
///
///     Jobs::instance().run([services = SearchInJob()] { return services.run(&search); }, ...);
class SearchInJob {
 public:
  SearchInJob();

  /// Meanwhile random(), Random::instance() and Stopwatch answer this thread by what is its own.
  template <class Search>
  auto run(Search&& search) const {
    const Services services(*this);
    return search();
  }

 private:
  class Services {
   public:
    explicit Services(const SearchInJob& search);
    ~Services();

   private:
    Random random_;
    Time time_;
  };

  const std::uint64_t seed_;
  const bool timeIsManual_;
};

}  // namespace engine
