#pragma once

#include "engine/base/Object.h"

namespace tarso {

/// Fetches the newest pack list on demand and says how it went; for admins.
class PackListUpdater : public engine::Object {
 public:
  static PackListUpdater& instance();

  /// False when the device isn't connected.
  bool updatePackList();

 private:
  void onDownloaded();
  void onFailed();
};

}  // namespace tarso
