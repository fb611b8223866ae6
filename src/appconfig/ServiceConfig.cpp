#include "appconfig/ServiceConfig.h"

#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/data/Files.h"

namespace tarso {

namespace {

engine::Json readServices(const engine::Files& files) {
  return files.readJson("services.json").value_or(engine::Json());
}

std::string textOf(const engine::Json& values, std::string_view name) {
  const engine::Json& value = engine::member(values, name);
  return value.is_string() ? value.get<std::string>() : std::string();
}

}  // namespace

ServiceConfig& ServiceConfig::instance() { return engine::service<ServiceConfig>(); }

ServiceConfig::ServiceConfig()
    : values_(readServices(engine::Files::packaged())),
      ownValues_(readServices(engine::Files::stored())) {}

std::string ServiceConfig::get(std::string_view name) const { return textOf(values_, name); }

std::string ServiceConfig::adminPassword() const {
  constexpr char NAME[] = "TARSO_SERVER_CONFIG_PW";
  const std::string own = textOf(ownValues_, NAME);
  return own.empty() ? get(NAME) : own;
}

}  // namespace tarso
