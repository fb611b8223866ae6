#pragma once

#include <memory>
#include <string>

#include "screens/ScrollingScreen.h"

namespace tarso {

/// All regions of the world by name.
class EditorWizardRegionListPage : public ScrollingScreen {
 public:
  engine::Signal<const std::string&> selectRegionSignal;  ///< with its code

 protected:
  void addItems() override;
  void initHeader() override;
  void onResize() override;
  double getListOffsetFromEdge() const override;

 private:
  std::shared_ptr<engine::Quad> headerGround_;  // under the game's header, which has none
};

}  // namespace tarso
