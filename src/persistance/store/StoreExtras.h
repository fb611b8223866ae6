#pragma once

#include "engine/base/Json.h"
#include "persistance/IUserExtras.h"
#include "persistance/store/PersistentData.h"

namespace tarso {

/// Extras that follow the player to other devices: in the jigsaw edition all but those of the
/// sign-in, a few in the others (see UserExtras). An extra that was never set is 0.
class StoreExtras : public PersistentData, public IUserExtras {
 public:
  static StoreExtras& instance();

  engine::Json getExtraData(const std::string& name) override;
  void setExtraData(const std::string& name, const engine::Json& value) override;
  void incrementExtraDataValue(const std::string& name, int step = 1) override;

  /// Values of a new player. They are stamped now, so that they also win over the cloud's.
  void clearAll() override;
  engine::Json toObject() const override { return PersistentData::toObject(); }

  StoreExtras() : PersistentData("extras") {}

 protected:
  void init() override;

 private:
  /// The key of an extra, whose value is registered on first use at the latest.
  std::string keyOf(const std::string& name);
};

}  // namespace tarso
