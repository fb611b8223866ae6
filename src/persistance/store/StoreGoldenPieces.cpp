/*
 * Keeps the player's counters in one record and the puzzle orders, by id, in another. The methods
 * that change counters go through add, which rewrites the whole record. getPuzzleState joins the
 * two: the number of finished puzzles picks the place in an order. init has to run first, as it
 * creates both values.
 */
#include "persistance/store/StoreGoldenPieces.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "persistance/store/values/GoldenPiecesTimestampObjectValue.h"
#include "persistance/store/values/TimestampNumericArrayValue.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

constexpr char TOTAL[] = "piecesTotal";
constexpr char CONSUMED[] = "piecesConsumed";
constexpr char COMPLETED[] = "puzzlesCompleted";
constexpr char LEVEL[] = "level";

const Json NEW_PLAYER = {{TOTAL, 0}, {CONSUMED, 0}, {COMPLETED, 0}, {LEVEL, 1}};

}  // namespace

StoreGoldenPieces& StoreGoldenPieces::instance() { return engine::service<StoreGoldenPieces>(); }

void StoreGoldenPieces::init() {
  PersistentData::init();
  pieces_ = std::make_shared<GoldenPiecesTimestampObjectValue>(NEW_PLAYER);
  orders_ = std::make_shared<TimestampNumericArrayValue>();
  addDataValue("KEY_PIECES", pieces_);
  addDataValue("KEY_PUZZLE_ORDER", orders_);
}

int StoreGoldenPieces::get(const char* name) const {
  return toCount(member(pieces_->getValue(), name));
}

// All changes of one call go into a single write, so levelUp can't store the pieces used without
// the new level.
void StoreGoldenPieces::add(std::initializer_list<std::pair<const char*, int>> changes) {
  Json record = pieces_->getValue();
  if (!record.is_object()) record = NEW_PLAYER;
  for (const auto& [name, amount] : changes) {
    record[name] = toCount(member(record, name)) + amount;
  }
  pieces_->setValue(record);
}

int StoreGoldenPieces::getPiecesTotal() const { return get(TOTAL); }
int StoreGoldenPieces::getPiecesConsumed() const { return get(CONSUMED); }
int StoreGoldenPieces::getPuzzlesCompleted() const { return get(COMPLETED); }
// Keeps the level at 1 or more, even if the record holds 0 or less.
int StoreGoldenPieces::getLevel() const { return std::max(1, get(LEVEL)); }

void StoreGoldenPieces::earnPieces(int pieces, const CurrencyFlight& flight) {
  // Has to be read before add changes the total. With 50 pieces earned and 30 consumed, earning 5
  // dispatches 25 and 20.
  const int before = getPiecesAvailable();
  add({{TOTAL, pieces}});
  piecesUpdatedSignal.dispatch(getPiecesAvailable(), before, flight);
}

void StoreGoldenPieces::levelUp(int piecesToConsume, int levelsToIncrease) {
  add({{CONSUMED, piecesToConsume}, {LEVEL, levelsToIncrease}});
}

void StoreGoldenPieces::finishPuzzle() { add({{COMPLETED, 1}}); }

std::optional<std::vector<int>> StoreGoldenPieces::getPuzzleOrder(
    const std::string& orderId) const {
  const Json orders = orders_->getValue();
  const Json& stored = member(orders, orderId);
  // A stored order of another length counts as not set, so callers can rely on a full pack.
  if (!stored.is_array() || stored.size() != PUZZLES_PER_PACK) return {};
  std::vector<int> order;
  for (const Json& index : stored) {
    // Forces each entry into the pack's range, 0 to 19: 25 becomes 19 and -3 becomes 0.
    order.push_back(std::clamp(engine::toWhole(index), 0, PUZZLES_PER_PACK - 1));
  }
  return order;
}

void StoreGoldenPieces::setPuzzleOrder(const std::string& orderId, const std::vector<int>& order) {
  // Checked before anything is written, so a refused order leaves the stored ones unchanged.
  if (order.size() != PUZZLES_PER_PACK) throw engine::Error("Invalid puzzle order length");
  Json orders = orders_->getValue();
  if (!orders.is_object()) orders = Json::object();
  orders[orderId] = order;
  orders_->setValue(orders);
}

GoldenPuzzleState StoreGoldenPieces::getPuzzleState(const std::string& orderId) const {
  const auto order = getPuzzleOrder(orderId);
  if (!order) throw engine::Error("There is no puzzle order " + orderId);
  const int completed = std::max(0, getPuzzlesCompleted());
  // The order starts over after each 20 puzzles: with 23 finished, 23 % 20 = 3 picks the fourth
  // entry, and the number is 24. A negative count was raised to 0 above, as its remainder could be
  // a negative index.
  return {(*order)[completed % PUZZLES_PER_PACK], completed + 1};
}

}  // namespace tarso
