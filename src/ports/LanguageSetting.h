#pragma once

#include <string>

#include "engine/base/Object.h"
#include "engine/base/Services.h"
#include "locaisation/Languages.h"

namespace tarso {

/// The name of the language that the player chose, one of Languages. By itself it is kept until the
/// game ends.
class LanguageSetting : public engine::Object {
 public:
  static LanguageSetting& instance() { return engine::service<LanguageSetting>(); }

  virtual std::string language() { return name_; }
  virtual void setLanguage(const std::string& name) { name_ = name; }

 private:
  std::string name_ = Languages::UNDEFINED;
};

}  // namespace tarso
