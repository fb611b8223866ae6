#pragma once

#include "screens/dialogs/GenericDialog.h"

namespace tarso {

/// A new region of the jigsaw edition's challenge gallery, with its picture where the library of
/// its frame is loaded.
class RegionUnlockedDialog : public GenericDialog {
 public:
  explicit RegionUnlockedDialog(std::string regionCode);

 protected:
  double getTopPadding() const override { return 10; }
  engine::TextFormat getTitleFormat() const override;
  engine::TextFormat getCaptionFormat() const override;
  double getPaddingUnderCaption() const override { return 10; }
  void drawBody() override;

 private:
  const std::string regionCode_;
};

}  // namespace tarso
