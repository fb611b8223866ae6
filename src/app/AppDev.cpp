#include "app/AppDev.h"

#include "app/PackAuthoring.h"
#include "appconfig/DevBuild.h"

namespace tarso {

void AppDev::initStagingLabel() {
  DevBuild::instance().setToDefaultAdminMode();
  App::initStagingLabel();
}

std::shared_ptr<Navigation> AppDev::createNavigation() {
  return engine::make<PackAuthoring>(screens(), playerPuzzles());
}

}  // namespace tarso
