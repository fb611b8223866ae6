/*
 * Starts real commands and waits for their results, to show that words reach a program without a
 * shell reading them and that its exit status comes back.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <optional>
#include <thread>

#include "engine/base/Services.h"
#include "engine/data/Jobs.h"
#include "engine/device/Program.h"

namespace engine {
namespace {

ProgramResult resultOf(const std::vector<std::string>& words) {
  std::optional<ProgramResult> result;
  runProgram(words, ProgramOutput::Read, [&](const ProgramResult& ended) { result = ended; });
  // The result arrives through Jobs, so this thread has to keep delivering. It gives up after 2000
  // rounds with status -1.
  for (int i = 0; i < 2000 && !result; ++i) {
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    Jobs::instance().deliver();
  }
  return result.value_or(ProgramResult{-1, "no answer"});
}

TEST(Program, HandsOverTheWordsAsTheyAre) {
  const std::string tricky = "; echo $HOME `id` 'a' \"b\" > c";
  // printf repeats the word as it got it, so an expansion or redirection would show up as a
  // difference.
  EXPECT_EQ(resultOf({"printf", "%s", tricky}).output, tricky);
}

TEST(Program, TellsHowItEnded) {
  EXPECT_EQ(resultOf({"true"}).status, 0);
  EXPECT_EQ(resultOf({"false"}).status, 1);
  EXPECT_NE(resultOf({"no-such-program"}).status, 0);
}

}  // namespace
}  // namespace engine
