#pragma once

#include "persistance/store/PersistentData.h"

namespace tarso {

/// The support codes that the player has used, and the switches that some of them turn. Timestamps
/// are milliseconds since 1970.
class StoreSpecialCodes : public PersistentData {
 public:
  static StoreSpecialCodes& instance();

  engine::Json getConsumedCodes();
  bool hasConsumedCode(const std::string& code);
  /// Doesn't look whether the code is there already.
  void addConsumedCode(const std::string& code, double timestamp);
  /// Any code was ever used.
  bool hasCheated();

  bool isInternetCheckerOff();
  void setInteretCheckerOff(double timestamp);
  void setInteretCheckerOn(double timestamp);

  /// Stays on, on all of the player's devices, until the store is cleared.
  bool isTarsoModerator();
  void setAsTarsoModerator(double timestamp);

  bool getUseStagingServer();
  void setUseStagingServer(bool useStaging, double timestamp);

  StoreSpecialCodes() : PersistentData("specialcodes") {}

 protected:
  void init() override;
};

}  // namespace tarso
