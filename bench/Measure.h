#pragma once

#include <time.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <string>
#include <vector>

namespace bench {

template <class Work>
double milliseconds(Work work) {
  using Clock = std::chrono::steady_clock;
  const auto start = Clock::now();
  work();
  return std::chrono::duration<double, std::milli>(Clock::now() - start).count();
}

/// Worked so far by the whole process, or by this thread alone. Other programs don't count.
inline double processorMilliseconds(clockid_t clock = CLOCK_PROCESS_CPUTIME_ID) {
  timespec time;
  ::clock_gettime(clock, &time);
  return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

/// `percent` of 100 values are no larger.
inline double percentile(std::vector<double> values, int percent) {
  std::sort(values.begin(), values.end());
  return values.at(values.size() * percent / 100);
}

/// What the process holds of the machine's memory.
inline double residentMegabytes() {
  std::ifstream status("/proc/self/status");
  for (std::string word; status >> word;) {
    if (word != "VmRSS:") continue;
    double kilobytes = 0;
    status >> kilobytes;
    return kilobytes / 1024;
  }
  return 0;
}

/// Goes on as a new process with that argument. Comes back only when that fails.
inline int continueWith(const char* program, const char* argument) {
  std::fflush(stdout);
  ::execl("/proc/self/exe", program, argument, nullptr);
  std::perror(program);
  return 1;
}

/// Goes on with "--own": the graphics library then draws nothing, and what is left is our own work.
inline int measureOwnWork(const char* program) {
  ::setenv("GALLIUM_NOOP", "1", 1);
  return continueWith(program, "--own");
}

}  // namespace bench
