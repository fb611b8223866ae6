#include "models/DailyShuffle.h"

#include "engine/base/Services.h"

namespace tarso {

DailyShuffle& DailyShuffle::instance() { return engine::service<DailyShuffle>(); }

}  // namespace tarso
