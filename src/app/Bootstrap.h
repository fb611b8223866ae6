#pragma once

#include <memory>

#include "ports/AppMain.h"

namespace engine {
class Quad;
}  // namespace engine

namespace tarso {

class CommandQueue;
class PreloaderScreen;

/// Brings the game from the first line of the process to its first screen, and from then on sees to
/// what belongs to the process: the screen's size, the background and the way back, pauses under
/// adverts, and errors that nobody caught.
class Bootstrap : public AppMain {
 public:
  /// The splash appears as soon as its pictures are read; the rest follows behind it.
  void launch();

  void pauseRendering() override;
  void resumeRendering() override;
  void updateApplicationDisplaySettings() override;
  void addTouchbleShape() override;
  void clearTouchbleShape() override;

 private:
  void initialiseStage();
  void updateDimentions();
  void listenToTheSystem();

  // The way to the first screen.
  void showPreloaderAndLoadApp();
  void continueLoadingApp();
  void initialiseApp();
  void finishPreloader();

  void onNativeResize();
  void onGpuResize();
  void onOrientationChange(const std::string& orientation);
  void updateGpuViewPort();
  void onDeactivate();
  void onActivate();
  void startGpu();

  std::shared_ptr<PreloaderScreen> preloader_;  // until the first screen is ready
  std::shared_ptr<CommandQueue> queue_;         // while it runs
  std::shared_ptr<engine::Quad> touchableShape_;
  bool stageIsReady_ = false;
  bool renderingPaused_ = false;
  bool wasInBackground_ = false;  // since the last activation
};

}  // namespace tarso
