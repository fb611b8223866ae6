#include "engine/base/Calendar.h"
#include "tests/main/PlayedGame.h"

namespace tarso {
namespace {

/// A player of the jigsaw edition over the end of a month, by touches, with a new start each day.
struct JigsawDaysTest : PlayedGame {
  void startDay(int month, int day) {
    Options options;
    options.edition = "MQ";
    options.wallMilliseconds = engine::millisecondsOf({2027, month, day, 18});
    open(options);
  }
  /// From the card with the puzzle's region to the end of what follows the last piece.
  void solve() { play("tap 160 500\nwait 4\nplay\nwait 6\nexpect \"TAP TO CONTINUE\""); }
  void goOn() { play("tap 160 500\nwait 5"); }
};

/// The starter pack, the day's quiz and jigsaw, and the pack that level 2 opens.
TEST_F(JigsawDaysTest, LeadOverTheEndOfAMonthToLevelsChallengesAndTheArchive) {
  startDay(0, 30);
  play("tap \"TAP TO BEGIN\"\nwait 3\nplay\nwait 6");
  for (int puzzle = 1; puzzle < 6; ++puzzle) {
    goOn();
    solve();
  }
  goOn();
  play("expect \"PACK COMPLETE\"");
  startDay(0, 30);
  play("tap \"Paris\"\nwait 3\ntap \"Egypt\"\nwait 4\ntap \"OK\"\nwait 1");
  play("tap \"DAILY PUZZLE\"\nwait 5");
  solve();
  goOn();
  play("tap \"SEE THE PACK\"\nwait 5\nexpect \"AUSTRALIA\"");

  // Level 3 opens Scotland.
  startDay(0, 31);
  play("tap \"Nairobi\"\nwait 1\ntap \"Iran\"\nwait 3");
  play("tap \"Home\"\nwait 1\ntap \"PLAY\"\nwait 5");
  for (int puzzle = 0; puzzle < 12 && !driver->find("SEE THE CHALLENGE"); ++puzzle) {
    solve();
    goOn();
  }
  play("tap \"SEE THE CHALLENGE\"\nwait 5\ntap \"CONTINUE\"\nwait 2");
  play("tap 165 270\nwait 1\ntap \"SCOTLAND\"\nwait 5");
  solve();
  goOn();
  play("expect \"CHALLENGES\"");

  startDay(1, 1);
  play("tap \"Close\"\nwait 1\ntap \"Packs\"\nwait 1");
  play("drag 160 480 160 80 0.1\nwait 0.3\ndrag 160 480 160 80 0.1\nwait 1");
  play("tap \"ARCHIVE PACKS\"\nwait 1\ntap \"PACKS FROM 2027\"\nwait 2\nexpect \"3%\"");
  play("server offline\ntap \"JANUARY 2027\"\nwait 3");
  play("server well\ntap \"OK\"\nwait 3\ntap \"JANUARY 2027\"\nwait 5\nexpect \"JANUARY 1\"");
}

}  // namespace
}  // namespace tarso
