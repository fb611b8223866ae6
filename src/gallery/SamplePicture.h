#pragma once

#include <memory>

namespace engine {
class Image;
}

namespace tarso {

/// Something colourful with fine and round parts, 70 x 70 points, to try effects on.
std::shared_ptr<engine::Image> createSamplePicture();

}  // namespace tarso
