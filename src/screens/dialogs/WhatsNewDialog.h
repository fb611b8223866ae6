#pragma once

#include "screens/dialogs/GenericDialog.h"

namespace tarso {

/// Its text is a list, and so begins at the left.
class WhatsNewDialog : public GenericDialog {
 public:
  WhatsNewDialog(std::string title, std::string caption, ButtonData::List buttons,
                 double captionOffset)
      : GenericDialog(std::move(title), std::move(caption), std::move(buttons)),
        captionOffset_(captionOffset) {}

 protected:
  double getCaptionXOffset() const override { return captionOffset_; }
  engine::TextFormat getCaptionFormat() const override {
    engine::TextFormat format = GenericDialog::getCaptionFormat();
    format.horizontal = engine::HorizontalAlign::Left;
    return format;
  }

 private:
  const double captionOffset_;
};

}  // namespace tarso
