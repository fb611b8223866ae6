#pragma once

#include "tools/assets/packing/Commission.h"

namespace assets {

/// Commissions the grounds and pictures that are files of their own, at all their levels.
void addPictureFiles(Commission& commission, const std::vector<Asset>& assets);

}  // namespace assets
