#pragma once

#include <string>

#include "engine/geometry/Point.h"

namespace tarso {

/// Who made a guest designer's pack, as the row below the pack tells.
struct GuestDesigner {
  std::string packId;
  std::string name;  ///< in capitals; also the pack's name
  std::string iconName;
  std::string details;
  std::string link;
  engine::Point readMore;  ///< where the link's words follow the details
};

}  // namespace tarso
