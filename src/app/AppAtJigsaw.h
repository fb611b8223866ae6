#pragma once

#include <string>
#include <utility>

#include "app/App.h"

namespace tarso {

/// The jigsaw edition that begins in a jigsaw cut for this start alone: one of its starter pack's
/// pictures, in any mode and size.
class AppAtJigsaw : public App {
 public:
  /// The mode is one of GameModeTypes, or several joined with "-"; without a size, in tiles a side,
  /// it chooses one.
  AppAtJigsaw(std::string picture, std::string mode, int size)
      : picture_(std::move(picture)), mode_(std::move(mode)), size_(size) {}

 protected:
  void startApp() override;

 private:
  const std::string picture_;
  const std::string mode_;
  const int size_;  // 0: none
};

}  // namespace tarso
