#pragma once

#include "ui/CounterView.h"

namespace tarso {

/// How many days without adverts the player has left, "7D"; hidden without any.
class CounterViewAds : public CounterView {
 public:
  static constexpr double WIDTH = 21;  ///< of the box, before it is first measured

  void onResize(bool onlyChangeIfSignificant = false) override;

 protected:
  std::shared_ptr<engine::Image> createBGAsset() const override;
  void initIcon() override;
  void initText() override;
  void initValue() override;
  void listenForUpdates() override;
  engine::TextFormat getTextFormat() const override;
};

}  // namespace tarso
