#pragma once

#include "tools/assets/packing/Commission.h"

namespace assets {

struct OutlineFonts {
  std::filesystem::path regular, bold;
  std::filesystem::path chinese;  // has ideographs, but no Latin letters
};

// Commissions the bitmap font, the outline fonts and their licences.
void addFontFiles(Commission& commission, const std::vector<Asset>& assets,
                  const OutlineFonts& fonts);

}  // namespace assets
