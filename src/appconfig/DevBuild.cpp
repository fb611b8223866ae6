#include "appconfig/DevBuild.h"

#include "appconfig/Edition.h"
#include "engine/base/Services.h"

namespace tarso {

DevBuild& DevBuild::instance() {
  return engine::service<DevBuild>(&constructByEdition<DevBuild, DevBuild, DevBuild, DevBuild_MQ>);
}

}  // namespace tarso
