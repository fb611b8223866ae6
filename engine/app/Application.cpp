/*
 * Drives the program: run() waits for window events, hands them to handle(), advances the game in
 * fixed steps and draws if something changed. Touches are passed to one of two layers as they
 * arrive, and step() has the layers deliver them, each with its own clock. Whether the stage runs,
 * whether the program is active and whether a drawing is owed are kept as flags that events set
 * and step() and draw() obey. The layers are made in init(), so nothing else here may be called
 * before it.
 */
#include "engine/app/Application.h"

#include <algorithm>
#include <chrono>
#include <cmath>

#include "engine/base/Services.h"
#include "engine/data/Jobs.h"
#include "engine/data/Timers.h"
#include "engine/motion/AnimationClock.h"

namespace engine {
namespace {

/// After a hold-up longer than this the game goes on from where it was instead of catching up.
constexpr double LONGEST_CATCH_UP = 0.1;

// In seconds on a steady clock, so that setting the device's time neither stalls the game nor
// makes it race.
double now() {
  return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

/// With the graphics context the pictures were lost that stand in for what is filtered or cut.
void drawAfresh(DisplayObject& object) {
  object.filterAgain();
  if (const auto* sprite = dynamic_cast<const Sprite*>(&object)) {
    for (const auto& child : sprite->children()) drawAfresh(*child);
  }
}

}  // namespace

Application& Application::instance() { return service<Application>(); }

void Application::init() {
  Object::init();
  stage_ = make<Stage>();
  overlay_ = make<Stage>();
  stage_->setStageSize(screenWidth(), screenHeight());
  stage_->setViewport({0, 0, double(screenWidth()), double(screenHeight())});
  fitOverlay();
  GraphicsDevice::instance().contextLost.add(this, [this] {
    for (const auto& layer : {stage_, overlay_}) drawAfresh(*layer);
    mustDraw_ = true;
  });
}

void Application::fitOverlay() {
  overlay_->setStageSize(screenWidth(), screenHeight());
  overlay_->setViewport({0, 0, double(screenWidth()), double(screenHeight())});
}

void Application::startStage() { stageRuns_ = true; }

// Fingers still on the stage are cancelled here, since step() delivers no touches to it from now
// on.
void Application::stopStage() {
  if (!stageRuns_) return;
  stageRuns_ = false;
  stage_->touches().cancelAll();
}

void Application::quit() { quits_ = true; }

void Application::run() {
  // The moment at which the next step should happen; each step moves it on by STEP.
  double due = now();
  while (!quits_) {
    // Whole milliseconds, rounded up: it would spin through what is left of the last one.
    const int wait = static_cast<int>(std::ceil(std::max(0.0, due - now()) * 1000));
    for (const WindowEvent& event : Window::instance().events(wait)) {
      handle(event);
    }
    // After a hold-up of 2 s the due time moves to 0.1 s ago, so six or seven steps follow instead
    // of about 120.
    due = std::max(due, now() - LONGEST_CATCH_UP);
    // The time is read anew for each step, so steps that fall due meanwhile are made up before
    // drawing. A step that calls quit() is the last.
    while (!quits_ && due <= now()) {
      step();
      due += STEP;
    }
    draw();
  }
  deactivate();  // who keeps things for later listens to that, and may hand them on
  Jobs::instance().deliver();
  exiting.dispatchGuarded();
}

void Application::handle(const WindowEvent& event) {
  using Kind = WindowEvent::Kind;
  switch (event.kind) {
    case Kind::TouchBegan:
    case Kind::TouchMoved:
    case Kind::TouchEnded:
    case Kind::TouchCancelled:
      return handleTouch(event);
    case Kind::Wheel:
      return handleWheel(event);
    case Kind::KeyDown:
    case Kind::KeyUp:
      return handleKey(event);
    case Kind::Text:
      return typed.dispatchGuarded(event.text);
    case Kind::Resized:
      fitOverlay();
      mustDraw_ = true;
      resized.dispatchGuarded();
      return;
    case Kind::Exposed:
      mustDraw_ = true;
      return;
    case Kind::Activated:
      return activate();
    case Kind::Deactivated:
      return deactivate();
    case Kind::Closed:
      return quit();
  }
}

void Application::handleTouch(const WindowEvent& event) {
  using Kind = WindowEvent::Kind;
  // Cancelling isn't tied to one finger: it ends all touches on both layers.
  if (event.kind == Kind::TouchCancelled) {
    overlay_->touches().cancelAll();
    stage_->touches().cancelAll();
    return;
  }
  const Point pixels = {event.x, event.y};
  if (event.kind == Kind::TouchBegan) {
    touchedAnywhere.dispatchGuarded(event);
    // The upper layer is asked first and takes window pixels as they are, while the stage needs
    // them converted to its own points. A touch that hits nothing above a standing stage is
    // dropped.
    if (overlay_->touches().hits(pixels))
      overlay_->touches().began(event.finger, pixels);
    else if (stageRuns_)
      stage_->touches().began(event.finger, stage_->toStage(pixels));
    return;
  }
  // A finger belongs to the layer on which it began; the other one knows nothing of it.
  for (Stage* layer : {overlay_.get(), stage_.get()}) {
    const Point place = layer->toStage(pixels);
    if (event.kind == Kind::TouchMoved)
      layer->touches().moved(event.finger, place);
    else
      layer->touches().ended(event.finger, place);
  }
}

void Application::handleWheel(const WindowEvent& event) {
  const Point pixels = {event.x, event.y};
  // A wheel has no finger to belong to a layer, so the layer is chosen anew for each turn.
  const bool isAbove = overlay_->touches().hits(pixels);
  if (!isAbove && !stageRuns_) return;
  Stage& layer = isAbove ? *overlay_ : *stage_;
  layer.touches().wheel({layer.toStage(pixels), event.turnsAcross, event.turnsUp});
}

void Application::handleKey(const WindowEvent& event) {
  KeyEvent key{event.key};
  const bool down = event.kind == WindowEvent::Kind::KeyDown;
  (down ? keyDown : keyUp).dispatchGuarded(key);
  // Looked at after the listeners, which get the key by reference and may have called
  // preventDefault(). Only going down counts, or one press could quit twice over.
  if (down && key.code == KEY_BACK && !key.defaultPrevented) quit();
}

void Application::activate() {
  if (active_) return;
  active_ = true;
  // Nothing is drawn while inactive, so the window is owed a picture even if no object has
  // changed.
  mustDraw_ = true;
  activated.dispatchGuarded();
}

void Application::deactivate() {
  if (!active_) return;
  active_ = false;
  overlay_->touches().cancelAll();
  stage_->touches().cancelAll();
  deactivated.dispatchGuarded();
}

// One step of STEP seconds. Timers and the upper layer go on in any case; the stage follows only
// while it runs and the program is active. Each layer's touches come before its clock advances, so
// they carry the time at which the step began.
void Application::step() {
  Jobs::instance().deliver();
  Timers::instance().advance(STEP * 1000);
  AnimationClock& above = AnimationClock::overlay();
  overlay_->touches().deliver(above.seconds());
  above.advance(STEP);
  if (!stageRuns_ || !active_) return;
  AnimationClock& clock = AnimationClock::stage();
  stage_->touches().deliver(clock.seconds());
  // Asked again because a touch just delivered may have stopped the stage, whose clock must then
  // not move.
  if (stageRuns_) clock.advance(STEP);
}

bool Application::draw() {
  // updateLayers() stands before mustDraw_ on purpose: the other way round, an owed drawing would
  // skip the update and show the layers as they were.
  if (!active_ || !(updateLayers() || mustDraw_)) return false;
  drawLayers();
  Window::instance().present();
  return true;
}

void Application::drawAgain() {
  stage_->update();  // also while it stands still: it may never have been drawn as it is
  overlay_->update();
  drawLayers();
}

bool Application::updateLayers() {
  // Kept in a variable so that both layers are updated: joined directly by ||, a change in one
  // would skip the other.
  const bool stageChanged = stageRuns_ && stage_->update();
  return overlay_->update() || stageChanged;
}

void Application::drawLayers() {
  // Cleared before drawing, so that a request made during the drawing, such as after a lost
  // context, holds for the next frame.
  mustDraw_ = false;
  GraphicsDevice& device = GraphicsDevice::instance();
  device.setTarget(nullptr);
  device.clear(0, 1);
  stage_->draw();
  overlay_->draw();
}

}  // namespace engine
