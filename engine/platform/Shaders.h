#pragma once

#include "engine/platform/GraphicsDevice.h"

namespace engine {

const char* vertexShader();
const char* fragmentShader(Program program);

}  // namespace engine
