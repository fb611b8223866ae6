#pragma once

#include <string>

#include "app/App.h"

namespace tarso {

class CommandQueue;
class GameInitData;
class GameView;

/// Opens one puzzle of a pack at once, in place of the menu, to which the way back leads.
class OnePuzzle : public App {
 public:
  /// The puzzle's place in the pack, from 0.
  OnePuzzle(std::string packId, int puzzleIndex)
      : packId_(std::move(packId)), puzzleIndex_(puzzleIndex) {}

  void start(engine::Sprite& stage) override;

 private:
  void load(const std::shared_ptr<GameInitData>& launch);
  void show(const std::shared_ptr<GameInitData>& launch);
  void close();

  const std::string packId_;
  const int puzzleIndex_;
  engine::Sprite* stage_ = nullptr;
  std::shared_ptr<CommandQueue> queue_;
  std::shared_ptr<GameView> gameView_;
};

}  // namespace tarso
