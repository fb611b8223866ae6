#pragma once

#include <string>

#include "engine/base/JsonForward.h"

namespace tarso {

/// Small values that belong to the player, named by UserExtras: numbers, texts or null.
///
/// Whoever changes one calls UserData::instance().saveUserData() right after: the word editions
/// change memory alone until then.
class IUserExtras {
 public:
  virtual ~IUserExtras() = default;

  virtual engine::Json getExtraData(const std::string& key) = 0;
  virtual void setExtraData(const std::string& key, const engine::Json& value) = 0;
  /// A value that is missing or no number counts as 0. Saves at once.
  virtual void incrementExtraDataValue(const std::string& key, int step = 1) = 0;
  virtual void clearAll() = 0;
  virtual engine::Json toObject() const = 0;  ///< for reports
};

}  // namespace tarso
