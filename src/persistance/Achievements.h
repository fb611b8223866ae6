#pragma once

namespace tarso {

/// Awards what the player has achieved. Nothing is remembered: everything reached is submitted
/// again each time, and the game service keeps it once.
struct Achievements {
  /// For a puzzle that was finished now: late at night, or early in the morning.
  static void awardForTimeOfDay();
  static void awardForCompletedDailyPuzzles(int totalFinished);
  static void awardPackCompleteAchievement();
};

}  // namespace tarso
