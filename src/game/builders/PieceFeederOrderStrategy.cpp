/*
 * Plays the whole feeding through in advance. Each step takes one waiting piece out of the list
 * and makes it active before the next is drawn, so later choices build on earlier ones. Comparing
 * the map of all tiles with the map of active ones shows which waiting tiles border the active
 * part. getPieceFeedOrder() uses up the waiting list, so an object gives its order once.
 */
#include "game/builders/PieceFeederOrderStrategy.h"

#include <algorithm>

#include "engine/base/Random.h"

namespace tarso {
namespace {

constexpr int MAP_SIZE = 20;  // more than the largest jigsaw
constexpr int MOST_STEPS = 500;
constexpr int DRAWS_FOR_A_JOINABLE_PIECE = 20;

// Goes by answer cells, not by where tiles lie now: pieces count as neighbours if they touch in
// the solution.
void enter(ModelMap& map, const PieceModel& piece) {
  for (const auto& tile : piece.getTileModels()) {
    if (const auto cell = tile->getAnswerCoords()) map.setValue(cell->row, cell->col, tile);
  }
}

}  // namespace

PieceFeederOrderStrategy::PieceFeederOrderStrategy(const Pieces& piecesInPlay,
                                                   Pieces piecesOutOfPlay,
                                                   double chanceOfForcedJoinable,
                                                   bool startFromCenter)
    : piecesOutOfPlay_(std::move(piecesOutOfPlay)),
      chanceOfForcedJoinable_(chanceOfForcedJoinable),
      startFromCenter_(startFromCenter),
      answerModelMap_(MAP_SIZE, MAP_SIZE),
      activeAnswerModelMap_(MAP_SIZE, MAP_SIZE) {
  for (const auto& piece : piecesInPlay) {
    enter(answerModelMap_, *piece);
    activate(*piece);
  }
  // Reads the member, because the parameter of nearly the same name has been moved from by now.
  for (const auto& piece : piecesOutOfPlay_) enter(answerModelMap_, *piece);
}

Pieces PieceFeederOrderStrategy::getPieceFeedOrder() {
  Pieces order;
  for (int step = 0; step < MOST_STEPS && !piecesOutOfPlay_.empty(); ++step) {
    order.push_back(takeNextPiece());
    activate(*order.back());
  }
  return order;
}

std::shared_ptr<PieceModel> PieceFeederOrderStrategy::takeNextPiece() {
  const bool mustJoin = chanceOfForcedJoinable_ >= 1 || engine::random() < chanceOfForcedJoinable_;
  const PieceModel* chosen = nullptr;
  // Each activation adds to this list, so it is empty here only while nothing is active yet.
  if (edgeOfActiveTiles_.empty()) {
    if (startFromCenter_) chosen = getPieceAtCenter();
  } else if (mustJoin) {
    chosen = drawJoinablePiece();
  }
  // A null choice matches no piece, so it ends in the free draw below, as does a first piece
  // without the centre rule.
  auto place = std::find_if(piecesOutOfPlay_.begin(), piecesOutOfPlay_.end(),
                            [chosen](const auto& piece) { return piece.get() == chosen; });
  if (place == piecesOutOfPlay_.end()) {
    const std::size_t drawn = engine::Random::instance().index(piecesOutOfPlay_.size());
    place = piecesOutOfPlay_.begin() + static_cast<std::ptrdiff_t>(drawn);
  }
  // Copied before the erase, which makes the iterator invalid.
  const std::shared_ptr<PieceModel> piece = *place;
  piecesOutOfPlay_.erase(place);
  return piece;
}

// Halves are rounded down: 7 columns from column 0 give column 3. A gap in the picture there gives
// null.
PieceModel* PieceFeederOrderStrategy::getPieceAtCenter() const {
  const CellRect bounds = answerModelMap_.getOccupiedBounds();
  const TileModel* tile =
      answerModelMap_.getTileAt({bounds.y + bounds.height / 2, bounds.x + bounds.width / 2});
  return tile ? tile->piece() : nullptr;
}

/// Draws among the sides on which pieces would touch, which favours those that touch on several:
/// one that touches on three is taken at once, else the first drawn that touches on two.
PieceModel* PieceFeederOrderStrategy::drawJoinablePiece() {
  const Tiles eligible = getEligibleTiles();
  if (eligible.empty()) return nullptr;
  PieceModel* drawn = nullptr;
  PieceModel* touchingTwice = nullptr;
  for (int draw = 0; draw < DRAWS_FOR_A_JOINABLE_PIECE; ++draw) {
    drawn = eligible[engine::Random::instance().index(eligible.size())]->piece();
    // The list holds a tile once per touching side, so this counts sides over all tiles of the
    // piece. With entries A, A, B, piece A has two contacts and B has one; B is returned only if
    // no draw hits A.
    const auto contacts =
        std::count_if(eligible.begin(), eligible.end(),
                      [drawn](const auto& tile) { return tile->piece() == drawn; });
    if (contacts >= 3) return drawn;
    if (contacts == 2 && !touchingTwice) touchingTwice = drawn;
  }
  return touchingTwice ? touchingTwice : drawn;
}

/// The tiles that border an active one, once for each that they border.
Tiles PieceFeederOrderStrategy::getEligibleTiles() {
  Tiles eligible;
  // Collects and tidies in one pass. A tile that adds nothing has no waiting neighbour left, and
  // can be dropped for good because active tiles never become inactive again.
  std::erase_if(edgeOfActiveTiles_, [&](const auto& tile) {
    const std::size_t before = eligible.size();
    const Coords cell = *tile->getAnswerCoords();
    for (const Coords& neighbour : {cell.above(), cell.below(), cell.left(), cell.right()}) {
      TileModel* there = answerModelMap_.getTileAt(neighbour);
      if (there && !activeAnswerModelMap_.hasTileAt(neighbour)) {
        eligible.push_back(engine::share(there));
      }
    }
    return eligible.size() == before;
  });
  return eligible;
}

void PieceFeederOrderStrategy::activate(const PieceModel& piece) {
  enter(activeAnswerModelMap_, piece);
  const Tiles tiles = piece.getTileModels();
  // Inner tiles are added too; getEligibleTiles() sorts them out later.
  edgeOfActiveTiles_.insert(edgeOfActiveTiles_.end(), tiles.begin(), tiles.end());
}

}  // namespace tarso
