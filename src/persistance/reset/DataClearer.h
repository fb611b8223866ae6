#pragma once

#include "engine/base/Object.h"

namespace tarso {

/// Wipes the player's data when he asks for it.
class DataClearer : public engine::Object {
 public:
  static DataClearer& instance();

  /// What can be downloaded again: packs, lists and pictures.
  void clearStorage();

  /// A soft reset takes the progress alone; in the jigsaw edition all but the achievements.
  virtual void clearAllData(bool soft) = 0;
};

class DataClearer_Classic : public DataClearer {
 public:
  void clearAllData(bool soft) override;
};

class DataClearer_MQ : public DataClearer {
 public:
  void clearAllData(bool soft) override;
};

}  // namespace tarso
