// How much of our own work a frame of the daily feed takes while it is scrolled and its pictures
// arrive.

#include <cstdio>

#include "bench/Measure.h"
#include "bench/PacedGame.h"
#include "feed/feeditemviews/FeedScreen.h"
#include "screens/ScreenMemory.h"
#include "utils/SignalDispatcher.h"

namespace {

constexpr int SHOWINGS = 12;
constexpr double X = 320, MIDDLE = 568, WAY = 500;  // pixels
constexpr double GLIDE = 0.4;                       // seconds

}  // namespace

int main(int argc, char** argv) {
  if (argc < 2) return bench::measureOwnWork(argv[0]);
  bench::PacedGame game;
  game.takePercentile99();
  for (int showing = 0; showing < SHOWINGS; ++showing) {
    tarso::ScreenMemory::instance().feedScrollY = 0;
    const auto feed = engine::make<tarso::FeedScreen>(engine::make<tarso::SignalDispatcher>());
    game.show(feed);
    for (const double way : {-WAY, -WAY, -WAY, WAY, WAY}) {
      game.swipe(X, MIDDLE - way / 2, 0, way);
      game.frames(GLIDE);
    }
    feed->destroy();
  }
  std::printf("own_ms_p99: %.3f\n", game.takePercentile99());
}
