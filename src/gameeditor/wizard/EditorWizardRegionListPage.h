#pragma once

#include <string>

#include "screens/ScrollingScreen.h"

namespace tarso {

/// All regions of the world by name.
class EditorWizardRegionListPage : public ScrollingScreen {
 public:
  engine::Signal<const std::string&> selectRegionSignal;  ///< with its code

 protected:
  void addItems() override;
  double getListOffsetFromEdge() const override;
};

}  // namespace tarso
