#pragma once

#include "tools/assets/packing/Commission.h"

namespace assets {

struct OutlineFonts {
  std::filesystem::path regular, bold;
  std::filesystem::path chinese;
  std::filesystem::path ideographs;  // has the rare ones too
};

/// Commissions the bitmap font, the outline fonts and their licences.
void addFontFiles(Commission& commission, const std::vector<Asset>& assets,
                  const OutlineFonts& fonts);

}  // namespace assets
