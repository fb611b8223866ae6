#include "services/gameservices/GameServiceManager.h"

#include "engine/base/Services.h"

namespace tarso {

GameServiceManager& GameServiceManager::instance() { return engine::service<GameServiceManager>(); }

}  // namespace tarso
