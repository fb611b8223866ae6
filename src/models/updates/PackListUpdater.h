#pragma once

#include "engine/base/Object.h"

namespace tarso {

/// Fetches the newest pack list on demand and says how it went; for admins.
class PackListUpdater : public engine::Object {
 public:
  static PackListUpdater& instance();

  // What is said when the list can't be had.
  static constexpr char NO_CONNECTION[] =
      "Internet issues grabbing the latest PackList. Can't be sure you have the latest Pack data.";
  static constexpr char DOWNLOAD_FAILED[] =
      "There was a problem downloading the latest PackList. Can't be sure you have the latest Pack "
      "data.";

  /// False when the device isn't connected.
  bool updatePackList();

 private:
  void onDownloaded();
  void onFailed();
};

}  // namespace tarso
