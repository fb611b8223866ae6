#pragma once

#include <memory>

#include "engine/base/Object.h"

namespace tarso {

class GameInitData;
struct GameViewSignals;

/// What a puzzle that came from other players, or from a server, asks for beside play.
class PlayerMadePuzzle : public engine::Object {
 public:
  /// The signals must live as long.
  PlayerMadePuzzle(std::shared_ptr<GameInitData> launch, GameViewSignals& signals)
      : launch_(std::move(launch)), signals_(signals) {}

  /// Of a board that can't be built, and of a puzzle that was removed or reported. Each warning
  /// offers the way back.
  void warn(bool boardIsDamaged);
  /// Play has started.
  void recordStart() const;

 private:
  bool isReported() const;
  void leaveRemoved();

  const std::shared_ptr<GameInitData> launch_;
  GameViewSignals& signals_;
};

}  // namespace tarso
