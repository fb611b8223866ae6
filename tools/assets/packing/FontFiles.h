#pragma once

#include "tools/assets/packing/Commission.h"

namespace assets {

// Commissions the bitmap font, the outline fonts and their licence. `regular` and `bold` are
// outline fonts.
void addFontFiles(Commission& commission, const std::vector<Asset>& assets,
                  const std::filesystem::path& regular, const std::filesystem::path& bold);

}  // namespace assets
