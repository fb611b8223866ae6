#include "game/tutorial/Tutorial.h"

#include "engine/base/Services.h"

namespace tarso {

Tutorial& Tutorial::instance() { return engine::service<Tutorial>(); }

}  // namespace tarso
