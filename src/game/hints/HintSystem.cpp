#include "game/hints/HintSystem.h"

#include "engine/base/Services.h"

namespace tarso {

HintSystems& HintSystems::instance() { return engine::service<HintSystems>(); }

}  // namespace tarso
