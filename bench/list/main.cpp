// How much of our own work a frame of a long list takes while it is dragged and thrown: 500 rows,
// of which a dozen can be seen.

#include <cstdio>
#include <cstdlib>

#include "bench/Measure.h"
#include "bench/PacedGame.h"
#include "engine/app/Application.h"
#include "engine/controls/ListArranger.h"
#include "engine/platform/GraphicsDevice.h"
#include "screens/ScrollingScreen.h"
#include "ui/scroller/SettingsScrollerButton.h"

namespace {

constexpr int ROWS = 500;
constexpr int FRAMES = 600;
constexpr double PIXELS_A_FRAME = 50;
constexpr int DRAGGED = 15;  // frames of a drag, which as many of a glide follow

struct LongList : tarso::ScrollingScreen {
  void addItems() override {
    for (int i = 0; i < ROWS; ++i) {
      const auto row = engine::make<tarso::SettingsScrollerButton>("Row " + std::to_string(i), "",
                                                                   "", "IconSound", i % 3 == 0);
      list().add(row);
    }
    updateListSize();
  }
};

/// Thrown up three times, then down once.
void touch(engine::Application& game, int frame) {
  using Kind = engine::WindowEvent::Kind;
  const int moment = frame % (2 * DRAGGED), throws = frame / (2 * DRAGGED);
  if (moment > DRAGGED) return;
  const double way = PIXELS_A_FRAME * (moment - DRAGGED / 2.0);
  const Kind kind = moment == 0         ? Kind::TouchBegan
                    : moment == DRAGGED ? Kind::TouchEnded
                                        : Kind::TouchMoved;
  game.handle({.kind = kind, .x = 400, .y = 568 + (throws % 4 == 3 ? way : -way)});
}

}  // namespace

int main() {
  setenv("GALLIUM_NOOP", "1", 1);  // the graphics library draws nothing
  bench::PacedGame paced;
  paced.show(engine::make<LongList>());
  engine::Application& game = engine::Application::instance();
  for (int i = 0; i < 30; ++i) game.step();
  game.draw();
  const double began = bench::processorMilliseconds();
  for (int frame = 0; frame < FRAMES; ++frame) {
    touch(game, frame);
    game.step();
    game.draw();
    engine::GraphicsDevice::instance().finish();
  }
  std::printf("own_ms_per_frame: %.3f\n", (bench::processorMilliseconds() - began) / FRAMES);
}
