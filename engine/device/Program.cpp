/*
 * Runs another program on a thread of its own and hands its exit status, and its output if wanted,
 * back through Jobs. The thread spawns the process, reads its output to the end, waits for it and
 * posts the answer. It holds Jobs weakly, so a result that comes after Jobs has gone is dropped.
 */
#include "engine/device/Program.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <thread>

#include "engine/data/Jobs.h"

namespace engine {
namespace {

constexpr int NOT_STARTED = 127;

/// The process's number, or 0 when it did not start. Its output goes to `output`, if that is open.
pid_t start(const std::vector<std::string>& words, int output) {
  // The pointers lead into `words`, which must outlive the spawn and hold at least the program's
  // name. The list has to end with a null pointer.
  std::vector<char*> arguments;
  for (const std::string& word : words) arguments.push_back(const_cast<char*>(word.c_str()));
  arguments.push_back(nullptr);
  posix_spawn_file_actions_t actions;
  posix_spawn_file_actions_init(&actions);
  posix_spawn_file_actions_addopen(&actions, STDIN_FILENO, "/dev/null", O_RDONLY, 0);
  // The copy made by dup2 stays open in the new program, although the pipe's own ends close on
  // exec.
  if (output >= 0)
    posix_spawn_file_actions_adddup2(&actions, output, STDOUT_FILENO);
  else
    posix_spawn_file_actions_addopen(&actions, STDOUT_FILENO, "/dev/null", O_WRONLY, 0);
  pid_t process = 0;
  const int error =
      ::posix_spawnp(&process, arguments[0], &actions, nullptr, arguments.data(), environ);
  posix_spawn_file_actions_destroy(&actions);
  return error == 0 ? process : 0;
}

std::string readAll(int file) {
  std::string text;
  char part[4096];
  for (ssize_t count; (count = ::read(file, part, sizeof(part))) > 0;) {
    text.append(part, static_cast<std::size_t>(count));
  }
  return text;
}

ProgramResult run(const std::vector<std::string>& words, ProgramOutput output) {
  int ends[2] = {-1, -1};
  // Without O_CLOEXEC a program started meanwhile by another thread could inherit the writing end
  // and keep readAll() waiting for as long as it runs.
  if (output == ProgramOutput::Read && ::pipe2(ends, O_CLOEXEC) != 0) return {NOT_STARTED, {}};
  const pid_t process = start(words, ends[1]);
  // Our own writing end must be closed before reading, or the pipe would never report its end.
  if (ends[1] >= 0) ::close(ends[1]);
  ProgramResult result = {NOT_STARTED, {}};
  if (ends[0] >= 0) {
    // Reading comes before waiting: a program that fills the pipe stops until somebody reads, and
    // would not end.
    result.output = readAll(ends[0]);
    ::close(ends[0]);
  }
  int status = 0;
  // A process that a signal ended has no exit status, so its result stays NOT_STARTED.
  if (process && ::waitpid(process, &status, 0) == process && WIFEXITED(status)) {
    result.status = WEXITSTATUS(status);
  }
  return result;
}

}  // namespace

void runProgram(const std::vector<std::string>& words, ProgramOutput output,
                Callback<const ProgramResult&> ended) {
  // Not a job: nobody waits for the player when this program closes.
  auto answer = std::make_shared<Callback<const ProgramResult&>>(std::move(ended));
  std::thread([=, answer = std::move(answer),
               jobs = std::weak_ptr(share(&Jobs::instance()))]() mutable {
    const ProgramResult result = run(words, output);
    if (const auto receiver = jobs.lock()) {
      receiver->post([answer = std::move(answer), result] { (*answer)(result); });
    }
  }).detach();
}

}  // namespace engine
