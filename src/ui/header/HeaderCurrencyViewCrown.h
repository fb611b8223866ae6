#pragma once

#include "ui/header/HeaderCurrencyView.h"

namespace tarso {

/// What the header shows during a challenge of the jigsaw edition: a crown, dim until it is won.
class HeaderCurrencyViewCrown : public HeaderCurrencyView {
 public:
  using HeaderCurrencyView::HeaderCurrencyView;

  /// Lights the crown for good: in silence, or after a second and with a sound.
  void makeCrown(bool animate);

 protected:
  void init() override;

 private:
  void lightCrown();

  std::shared_ptr<engine::DisplayObject> dimCrown_;
};

}  // namespace tarso
