#pragma once

#include "tests/GameScreen.h"

namespace tarso {

/// The atlas libraries hold plain pictures of the right sizes.
class WidgetFixture : public GameScreen {
 protected:
  WidgetFixture() { loadLibraries(); }

  void restart(const char* edition) {
    GameScreen::restart(edition);
    loadLibraries();
  }

 private:
  void loadLibraries() const;
};

}  // namespace tarso
