#pragma once

#include <memory>

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "engine/base/Object.h"

namespace tarso {

/// Constructs the running edition's subclass; the one place that tells editions apart for services:
///
///     URLs& URLs::instance() {
///       return engine::service<URLs>(&constructByEdition<URLs, URLs_KT, URLs_LQX, URLs_MQ>);
///     }
template <class Base, class KT, class LQX, class MQ>
std::shared_ptr<Base> constructByEdition() {
  if (AppConfig::APP_TYPE == CommonConfig::MQ) return engine::ObjectMaker::construct<MQ>();
  if (AppConfig::APP_TYPE == CommonConfig::LQX) return engine::ObjectMaker::construct<LQX>();
  return engine::ObjectMaker::construct<KT>();
}

}  // namespace tarso
