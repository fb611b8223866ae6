#pragma once

namespace engine {

enum class Orientation { Vertical, Horizontal };

}  // namespace engine
