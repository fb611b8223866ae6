#pragma once

#include <optional>
#include <vector>

#include "engine/base/Signal.h"
#include "persistance/store/PersistentData.h"
#include "persistance/store/objects/CurrencyFlight.h"

namespace tarso {

class TimestampValue;

/// The next golden puzzle of an order.
struct GoldenPuzzleState {
  int puzzleId = -1;      ///< its index in the pack
  int puzzleNumber = -1;  ///< how many there will have been with it
};

/// The jigsaw edition's currency and the player's level. Pieces are never spent: a level uses them
/// up, and what is left counts towards the next.
class StoreGoldenPieces : public PersistentData {
 public:
  static constexpr int PUZZLES_PER_PACK = 20;

  static StoreGoldenPieces& instance();

  /// After pieces were earned: how many are available now, and were before; how they fly.
  engine::Signal<int, int, CurrencyFlight> piecesUpdatedSignal;

  int getPiecesAvailable() const { return getPiecesTotal() - getPiecesConsumed(); }
  int getPiecesTotal() const;     ///< ever earned
  int getPiecesConsumed() const;  ///< used up by levels
  void earnPieces(int pieces, const CurrencyFlight& flight = {});

  int getLevel() const;  ///< 1 for a new player
  void levelUp(int piecesToConsume, int levelsToIncrease = 1);

  /// Golden puzzles that were finished.
  int getPuzzlesCompleted() const;
  void finishPuzzle();

  // The orders in which the puzzles of golden packs are played: each PUZZLES_PER_PACK indices.

  bool isPuzzleOrderSet(const std::string& orderId) const {
    return getPuzzleOrder(orderId).has_value();
  }
  std::optional<std::vector<int>> getPuzzleOrder(const std::string& orderId) const;
  /// Throws for an order of another length.
  void setPuzzleOrder(const std::string& orderId, const std::vector<int>& order);
  /// Throws for an order that is not set.
  GoldenPuzzleState getPuzzleState(const std::string& orderId) const;

  StoreGoldenPieces() : PersistentData("golden_pieces") {}

 protected:
  void init() override;

 private:
  int get(const char* name) const;
  void add(std::initializer_list<std::pair<const char*, int>> changes);

  std::shared_ptr<TimestampValue> pieces_;
  std::shared_ptr<TimestampValue> orders_;
};

}  // namespace tarso
