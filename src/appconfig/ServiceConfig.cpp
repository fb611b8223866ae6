#include "appconfig/ServiceConfig.h"

#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/data/Files.h"

namespace tarso {

ServiceConfig& ServiceConfig::instance() { return engine::service<ServiceConfig>(); }

ServiceConfig::ServiceConfig() {
  const auto text = engine::Files::packaged().readText("services.json");
  if (text) values_ = engine::parseJson(*text).value_or(engine::Json());
}

std::string ServiceConfig::get(std::string_view name) const {
  const engine::Json& value = engine::member(values_, name);
  return value.is_string() ? value.get<std::string>() : std::string();
}

}  // namespace tarso
