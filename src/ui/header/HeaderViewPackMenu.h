#pragma once

#include "ui/header/HeaderView.h"

namespace tarso {

/// Above the lists of packs, and the settings.
class HeaderViewPackMenu : public HeaderView {
 public:
  explicit HeaderViewPackMenu(const std::string& text);

  std::shared_ptr<HeaderView> cloneForPopop() const override { return createFaintCopy(); }

  /// Little more than the counters, for a popup above a header that keeps its bar.
  static std::shared_ptr<HeaderView> createFaintCopy();

 protected:
  double getBgAlpha() const override { return 1; }
  bool keepsBgUnderPopup() const override { return true; }
};

}  // namespace tarso
