#pragma once

#include <string>

#include "engine/data/DiskSync.h"
#include "engine/data/Files.h"

namespace engine {

/// Replaces a store's file, of which the disk has no earlier version.
inline void damageStore(const std::string& fileName, const std::string& text) {
  DiskSync::finish();
  Files::stored().remove(DiskSync::secondName(fileName));
  Files::stored().write(fileName, text);
}

}  // namespace engine
