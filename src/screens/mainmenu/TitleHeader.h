#pragma once

#include "ui/header/HeaderViewTitle.h"

namespace tarso {

/// With a button for the news beside the one for the settings.
class TitleHeader : public HeaderViewTitle {
 public:
  engine::Signal<> newsPressed;
  /// There is something that the player hasn't read.
  void showNewsNumber(bool show);

  /// Makes way for the list, which upright screens have to move under it. `scrolled` is the list's
  /// offset, 0 or less.
  void fadeFor(double scrolled);

 protected:
  void initButtons() override;
  void onResizeBackButton() override;

 private:
  std::shared_ptr<engine::Sprite> newsButton_;  // placed by its middle
  std::shared_ptr<engine::Image> newsNumber_;
};

}  // namespace tarso
