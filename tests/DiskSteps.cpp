/*
 * Defines write, rename, unlink and link in place of the C library's, so that each call can be
 * counted before it goes on to the system. They use syscall directly, since calling the function
 * of the same name would lead back here. The counters are shared by the whole process, and INT_MAX
 * switches one off.
 */
#include "tests/DiskSteps.h"

#include <fcntl.h>
#include <signal.h>
#include <sys/syscall.h>
#include <unistd.h>

#include <atomic>
#include <cerrno>
#include <climits>

namespace {

std::atomic<int> stepsUntilKilled = INT_MAX;
std::atomic<int> stepsUntilFull = INT_MAX;
std::atomic<bool> refusesLinks = false;

/// False when the disk is full.
bool step() {
  // After killAfter(2) two steps pass, lowering the counter to 0, and the third is killed before
  // it changes anything.
  if (stepsUntilKilled != INT_MAX && stepsUntilKilled-- <= 0) ::kill(::getpid(), SIGKILL);
  if (stepsUntilFull == INT_MAX) return true;
  if (stepsUntilFull > 0) --stepsUntilFull;
  return stepsUntilFull > 0;
}

int fail(int error) {
  errno = error;
  return -1;
}

}  // namespace

void DiskSteps::killAfter(int count) { stepsUntilKilled = count; }
// One more than count, because step lowers the counter before testing it: fillAfter(1) stores 2,
// the first step leaves 1 and passes, the second leaves 0 and fails, as do all later ones.
void DiskSteps::fillAfter(int count) { stepsUntilFull = count + 1; }
void DiskSteps::refuseLinks(bool refuse) { refusesLinks = refuse; }

extern "C" {

ssize_t write(int file, const void* bytes, size_t count) {
  // Pipes can't seek, so output to them is neither counted nor refused.
  const bool isPipe = ::lseek(file, 0, SEEK_CUR) < 0;
  if (!isPipe && !step()) return fail(ENOSPC);
  return ::syscall(SYS_write, file, bytes, count);
}

int rename(const char* from, const char* to) {
  step();  // needs no room
  return static_cast<int>(::syscall(SYS_renameat2, AT_FDCWD, from, AT_FDCWD, to, 0));
}

int unlink(const char* path) {
  step();
  return static_cast<int>(::syscall(SYS_unlinkat, AT_FDCWD, path, 0));
}

int link(const char* from, const char* to) {
  // A refused link returns before step and uses up no count.
  if (refusesLinks) return fail(EPERM);
  if (!step()) return fail(ENOSPC);
  return static_cast<int>(::syscall(SYS_linkat, AT_FDCWD, from, AT_FDCWD, to, 0));
}
}
