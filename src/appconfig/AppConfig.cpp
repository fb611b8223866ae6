#include "appconfig/AppConfig.h"

#include <string>

#include "appconfig/CommonConfig.h"
#include "engine/base/Error.h"

namespace tarso {

void AppConfig::setEdition(std::string_view code) {
  for (const std::string_view known : {CommonConfig::KT, CommonConfig::LQX, CommonConfig::MQ}) {
    if (code != known) continue;
    edition_ = known;
    return;
  }
  throw engine::Error("There is no edition " + std::string(code));
}

}  // namespace tarso
