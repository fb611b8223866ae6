#pragma once

#include <memory>
#include <string>

#include "engine/app/KeyEvent.h"
#include "engine/base/Object.h"
#include "engine/base/Signal.h"
#include "engine/display/Stage.h"
#include "engine/platform/Window.h"

namespace engine {

/// The running program: two display layers, the clocks that move them, and what the system tells.
///
/// The game moves in steps of 1/60 s whatever the screen's rate. A step is: answers of jobs and
/// timers, touches, then delayed calls and tweens, then the frame event; a frame is drawn only when
/// something looks different. While the stage stands still (suspended, or covered by an advert) the
/// layer above it, timers, loads and requests go on.
class Application : public Object {
 public:
  static constexpr double STEP = 1.0 / 60;

  static Application& instance();

  /// The game's layer, in points of its own choice: whoever uses it sets its size and viewport.
  Stage& stage() { return *stage_; }
  /// The layer above, in pixels of the window. It takes touches first, and lets through what lands
  /// on nothing.
  Stage& overlay() { return *overlay_; }

  int screenWidth() const { return Window::instance().width(); }
  int screenHeight() const { return Window::instance().height(); }

  /// The stage stands still from the start until it is started.
  void startStage();
  void stopStage();
  bool isStageRunning() const { return stageRuns_; }

  /// Ends run() after the present step.
  void quit();

  Signal<> activated;
  Signal<> deactivated;  ///< also before the end of run()
  Signal<> exiting;
  Signal<> resized;
  Signal<KeyEvent&> keyDown;
  Signal<KeyEvent&> keyUp;
  /// Finished characters from a keyboard, for whoever has the text focus.
  Signal<const std::string&> typed;
  /// A touch anywhere on the window, before any object hears of it.
  Signal<const WindowEvent&> touchedAnywhere;

  /// Runs in real time until quit() or until the window is closed.
  void run();

  // What run() does, for programs that move time themselves.
  void handle(const WindowEvent& event);
  void step();
  /// Draws when something looks different; tells whether it did.
  bool draw();
  /// Draws all the same and leaves the picture where it can be read back.
  void drawAgain();

 protected:
  void init() override;

 private:
  void handleTouch(const WindowEvent& event);
  void handleWheel(const WindowEvent& event);
  void handleKey(const WindowEvent& event);
  void activate();
  void deactivate();
  void fitOverlay();
  bool updateLayers();
  void drawLayers();

  std::shared_ptr<Stage> stage_;
  std::shared_ptr<Stage> overlay_;
  bool stageRuns_ = false;
  bool active_ = true;  // false from a deactivation until the next activation
  bool quits_ = false;
  bool mustDraw_ = true;
};

}  // namespace engine
