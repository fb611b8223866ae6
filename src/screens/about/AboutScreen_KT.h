/*
 * Supplies only the texts and the link colour; the base does the rest.
 */
#pragma once

#include "screens/about/AboutScreenWithPhoto.h"

namespace tarso {

class AboutScreen_KT : public AboutScreenWithPhoto {
 protected:
  double drawTexts() override;
  engine::Colour getFooterButtonColour() const override;
};

}  // namespace tarso
