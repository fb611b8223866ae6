#pragma once

#include "tools/assets/packing/Commission.h"

namespace assets {

/// Commissions every atlas library that the assets name, with what its movies show.
void addLibraryFiles(Commission& commission, const std::vector<Asset>& assets);

}  // namespace assets
