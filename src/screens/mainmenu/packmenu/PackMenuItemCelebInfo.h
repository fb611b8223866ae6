#pragma once

#include "appconfig/menus/GuestDesigner.h"
#include "ui/scroller/ScrollerButton.h"

namespace tarso {

/// What a guest designer says, on paper that continues that of the pack above it. A press leads to
/// the designer's page.
class PackMenuItemCelebInfo : public ScrollerButton {
 public:
  static constexpr const char* TYPE = "celebInfo";
  static constexpr double OVERLAP = 40;  ///< how far it reaches into the pack's row

  explicit PackMenuItemCelebInfo(const GuestDesigner& guest) : guest_(guest) {}

  double getHeight() const override;
  double getContentYOffset() const override;
  void over() override { setOver(true); }
  void out() override { setOver(false); }

 protected:
  void init() override;

 private:
  const GuestDesigner guest_;
};

}  // namespace tarso
