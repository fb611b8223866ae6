#pragma once

#include "app/App.h"

namespace tarso {

/// The game that begins in the screen, puzzle or dialog that Debug::TEST_MODE names, so that a
/// developer needn't play until it comes. A mode of the other editions starts the ordinary way.
class AppDebug : public App {
 protected:
  void initStagingLabel() override;
  void startApp() override;
  std::shared_ptr<Navigation> createNavigation() override;

 private:
  /// False for a mode that only adds something to the ordinary start, or that is none.
  bool startInstead(int mode);
  void startAfterwards(int mode);
  bool startWords(int mode);
  bool startJigsaws(int mode);
  void readRegionMap();
};

}  // namespace tarso
