#pragma once

#include "ui/CounterView.h"

namespace tarso {

/// The coins in the header, with a badge while free ones can be collected. Its owner sets the
/// number, since coins may still be on their way.
class CounterViewCoins : public CounterView {
 public:
  void onResize(bool onlyChangeIfSignificant = false) override;

 protected:
  std::shared_ptr<engine::Image> createBGAsset() const override;
  void initIcon() override;
  void initText() override;
  void listenForUpdates() override {}
  double getRightHandWidth() const override;

 private:
  void startChecking();
  void checkForFreeCoins();

  std::shared_ptr<engine::Image> plusImage_;
  std::shared_ptr<engine::Image> badge_;
};

}  // namespace tarso
