#pragma once

#include <string>
#include <utility>

#include "app/App.h"

namespace tarso {

/// The game that begins in a certain puzzle of a pack, from where everything else can be reached.
class AppAtPuzzle : public App {
 public:
  /// The puzzle's place in the pack, from 0.
  AppAtPuzzle(std::string packId, int puzzleIndex)
      : packId_(std::move(packId)), puzzleIndex_(puzzleIndex) {}

 protected:
  void startApp() override;

 private:
  const std::string packId_;
  const int puzzleIndex_;
};

}  // namespace tarso
