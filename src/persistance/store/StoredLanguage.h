#pragma once

#include "ports/LanguageSetting.h"

namespace tarso {

/// Keeps the language of the texts among the player's settings.
class StoredLanguage : public LanguageSetting {
 public:
  std::string language() override;
  void setLanguage(const std::string& name) override;
};

}  // namespace tarso
