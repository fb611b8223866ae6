#include "main/PuzzlePlayer.h"

#include <algorithm>
#include <utility>

#include "appearance/Dimentions.h"
#include "engine/app/Application.h"
#include "engine/base/Random.h"
#include "engine/driver/Driver.h"
#include "game/GameView.h"
#include "game/play/PlayTable.h"
#include "game/views/TileImages.h"
#include "ui/buttons/HintButton.h"

namespace tarso {
namespace {

using engine::Point;

constexpr double MARGIN = 25;  // nearer to the edge of the screen the board scrolls
constexpr double EDGE = 10;    // here it does
constexpr int MOST_TRIES = 20;
constexpr double CHANCE_OF_TWO_FINGERS = 0.3;

const GameView* findGameView(const engine::Sprite& sprite) {
  for (const auto& child : sprite.children()) {
    if (const auto* view = dynamic_cast<const GameView*>(child.get())) return view;
    const auto* inner = dynamic_cast<const engine::Sprite*>(child.get());
    const GameView* found = inner ? findGameView(*inner) : nullptr;
    if (found) return found;
  }
  return nullptr;
}

Point middleOfScreen() { return {Dimentions::GAME_WIDTH / 2, Dimentions::GAME_HEIGHT / 2}; }

/// A finger there presses a button instead; there are two at most.
bool isUnderButtons(Point point) {
  constexpr double BOTTOM = HintButton::BUTTON_Y_OFFET_1 + 2 * HintButton::SPACING_Y;
  return point.x > HintButton::columnX() && point.y < Dimentions::HEADER_HEIGHT + BOTTOM;
}

bool isReachable(Point point) {
  return point.x > MARGIN && point.x < Dimentions::GAME_WIDTH - MARGIN &&
         point.y > Dimentions::HEADER_HEIGHT + MARGIN &&
         point.y < Dimentions::GAME_HEIGHT - MARGIN && !isUnderButtons(point);
}

template <class List>
const auto& chooseFrom(const List& list) {
  return list[engine::Random::instance().index(list.size())];
}

}  // namespace

/// False when there is nothing to play.
bool PuzzlePlayer::look() {
  fragments_.clear();
  piecesWait_ = false;
  const GameView* view = findGameView(engine::Application::instance().stage());
  if (!view) return false;
  board_ = view->table().scene().camera;
  cellSide_ = (board_->toGlobal({CELL_SIDE, 0}) - board_->toGlobal({0, 0})).length();
  for (const auto& group : view->table().model().tileGroups()) {
    const PieceModification& modification = group->piece()->modification();
    piecesWait_ |= modification.outOfPlay;
    if (modification.outOfPlay) continue;
    Fragment& fragment = fragments_.emplace_back();
    fragment.piece = group->piece();
    fragment.turns = (4 - modification.rotationIndex) % 4;
    fragment.mirrored = modification.flipped;
    for (const auto& tile : group->tileModels()) {
      const Point middle = TileView::of(*tile)->content().toGlobal({CELL_SIDE / 2, CELL_SIDE / 2});
      const Coords place = *tile->getAnswerCoords();
      fragment.tiles.push_back(middle);
      fragment.origin =
          middle -
          Point{static_cast<double>(place.col), static_cast<double>(place.row)} * cellSide_;
    }
  }
  std::size_t most = 0;
  for (const Fragment& fragment : fragments_) {
    const std::size_t ease = countInPlace(fragment.origin) + countReachable(fragment.origin);
    if (ease > most) origin_ = fragment.origin;
    most = std::max(most, ease);
  }
  return true;
}

std::size_t PuzzlePlayer::countInPlace(Point origin) const {
  std::size_t count = 0;
  for (const Fragment& fragment : fragments_) {
    if ((fragment.origin - origin).length() < cellSide_ / 2) count += fragment.tiles.size();
  }
  return count;
}

std::size_t PuzzlePlayer::countReachable(Point origin) const {
  std::size_t count = 0;
  for (const Fragment& fragment : fragments_) {
    for (const Point tile : fragment.tiles) count += isReachable(tile + origin - fragment.origin);
  }
  return count;
}

bool PuzzlePlayer::isInPlace(const Fragment& fragment) const {
  return fragment.turns == 0 && !fragment.mirrored &&
         (fragment.origin - origin_).length() < cellSide_ / 2;
}

bool PuzzlePlayer::isSolved() const {
  return !fragments_.empty() && !piecesWait_ &&
         std::all_of(fragments_.begin(), fragments_.end(),
                     [this](const auto& each) { return isInPlace(each); });
}

/// Whatever lies where the fragment belongs, or where those joined to it do, comes first.
const PuzzlePlayer::Fragment& PuzzlePlayer::clearTheWay(const Fragment& fragment) const {
  const Point way = origin_ - fragment.origin;
  const auto isHitBy = [&](const Fragment& other, Point tile) {
    return std::any_of(other.tiles.begin(), other.tiles.end(), [&](Point obstacle) {
      return (tile + way - obstacle).length() < cellSide_ / 2;
    });
  };
  for (const Fragment& part : fragments_) {
    if (part.piece != fragment.piece) continue;
    for (const Fragment& other : fragments_) {
      if (other.piece == fragment.piece || isInPlace(other)) continue;
      const auto hits = [&](Point tile) { return isHitBy(other, tile); };
      if (std::any_of(part.tiles.begin(), part.tiles.end(), hits)) return other;
    }
  }
  return fragment;
}

std::vector<const PuzzlePlayer::Fragment*> PuzzlePlayer::fragmentsLeft() const {
  std::vector<const Fragment*> left;
  for (const Fragment& fragment : fragments_) {
    if (!isInPlace(fragment)) left.push_back(&fragment);
  }
  return left;
}

std::optional<PuzzlePlayer::Drag> PuzzlePlayer::chooseDrag() const {
  std::vector<const Fragment*> left = fragmentsLeft();
  engine::shuffle(left);
  for (const Fragment* wanted : left) {
    const Fragment& fragment = clearTheWay(*wanted);
    const Point from = chooseFrom(fragment.tiles);
    // Two fragments that lie in each other's way: one steps aside.
    const bool stepsAside = &clearTheWay(fragment) != &fragment;
    const Point aside = Point{engine::random() - 0.5, engine::random() - 0.5} * (12 * cellSide_);
    const Point to = from + (stepsAside ? aside : origin_ - fragment.origin);
    if (isReachable(from) && isReachable(to)) return Drag{from, to};
  }
  return std::nullopt;
}

bool PuzzlePlayer::seesAll() const {
  return std::all_of(fragments_.begin(), fragments_.end(), [](const Fragment& fragment) {
    return std::any_of(fragment.tiles.begin(), fragment.tiles.end(), isReachable);
  });
}

/// Of a piece that is in place, because too much of the solution would lie at the edge.
PuzzlePlayer::Drag PuzzlePlayer::moveToMiddle() const {
  const Point middle = middleOfScreen();
  Drag drag = {middle, middle};
  for (const Fragment& fragment : fragments_) {
    for (const Point tile : fragment.tiles) {
      if (isInPlace(fragment) && isReachable(tile)) drag.from = tile;
    }
  }
  return drag;
}

bool PuzzlePlayer::play(int drags) {
  int tries = 0;
  std::size_t straightened = 0;  // without a drag, which may be what a hidden piece needs
  bool fetches = false;          // in turn with moving the board, whatever was carried between
  while (look() && drags > 0 && !isSolved()) {
    if (straightened < fragments_.size() && straightenOne()) {
      ++straightened;
      continue;
    }
    straightened = 0;
    std::vector<Drag> chosen;
    for (int finger = 0; finger < 2; ++finger) {
      if (finger == 1 && engine::random() > CHANCE_OF_TWO_FINGERS) break;
      const auto drag = chooseDrag();
      const bool isNew = drag && (chosen.empty() || chosen.front().from != drag->from);
      if (isNew) chosen.push_back(*drag);
    }
    tries = chosen.empty() ? tries + 1 : 0;
    if (tries > MOST_TRIES) return false;
    if (chosen.empty() && std::exchange(fetches, !fetches)) {
      fetchOne();
      --drags;
      continue;
    }
    if (chosen.empty() && !seesAll()) {
      doubleTap();
      continue;
    }
    if (chosen.empty()) chosen.push_back(moveToMiddle());
    carry(chosen);
    drags -= static_cast<int>(chosen.size());
  }
  return !fragments_.empty();
}

/// As hands do: all fingers move within a frame, and the last movement of each comes with its lift.
void PuzzlePlayer::carry(const std::vector<Drag>& drags) {
  constexpr int STEPS = 12;
  const int fingers = static_cast<int>(drags.size());
  for (int finger = 0; finger < fingers; ++finger) driver_.press(finger, drags[finger].from);
  for (int step = 1; step < STEPS; ++step) {
    driver_.together([&] {
      for (int finger = 0; finger < fingers; ++finger) {
        const auto& [from, to] = drags[finger];
        driver_.move(finger, from + (to - from) * (step / double(STEPS)));
      }
    });
  }
  for (int finger = 0; finger < fingers; ++finger) {
    driver_.together([&] {
      driver_.move(finger, drags[finger].to);
      driver_.lift(finger);
    });
  }
  driver_.wait(0.5);
}

/// Shows all pieces when some of them are off the screen.
void PuzzlePlayer::doubleTap() {
  const Point middle = middleOfScreen();
  driver_.tap(middle);
  driver_.tap(middle);
  driver_.wait(1);
}

bool PuzzlePlayer::straightenOne() {
  const auto found = std::find_if(fragments_.begin(), fragments_.end(), [](const auto& fragment) {
    return (fragment.turns > 0 || fragment.mirrored) &&
           std::any_of(fragment.tiles.begin(), fragment.tiles.end(), isReachable);
  });
  if (found == fragments_.end()) return false;
  driver_.tap(*std::find_if(found->tiles.begin(), found->tiles.end(), isReachable));
  driver_.wait(0.3);
  const Fragment fragment = *found;
  for (int turn = 0; turn < fragment.turns; ++turn) driver_.tapOn("icon_rotation");
  if (fragment.mirrored) driver_.tapOn("icon_mirror");
  driver_.wait(0.5);
  return true;
}

void PuzzlePlayer::fetchOne() {
  const std::vector<const Fragment*> left = fragmentsLeft();
  if (left.empty()) return;
  const Fragment& fragment = clearTheWay(*chooseFrom(left));
  const Point tile = board_->toLocal(fragment.tiles.front());
  const Point target = board_->toLocal(fragment.tiles.front() + origin_ - fragment.origin);
  const Point middle = middleOfScreen();
  for (int i = 0; i < MOST_TRIES && !isReachable(board_->toGlobal(tile)); ++i) {
    moveBoard(middle - board_->toGlobal(tile));
  }
  const Point from = board_->toGlobal(tile);
  if (!isReachable(from)) return;
  driver_.press(1, from);
  for (int i = 0; i < MOST_TRIES && !isReachable(board_->toGlobal(target)); ++i) {
    const Point to = board_->toGlobal(target);
    driver_.move(
        1, {std::clamp(to.x, EDGE, Dimentions::GAME_WIDTH - EDGE),
            std::clamp(to.y, Dimentions::HEADER_HEIGHT + EDGE, Dimentions::GAME_HEIGHT - EDGE)});
    driver_.wait(0.5);
  }
  driver_.move(1, board_->toGlobal(target));
  driver_.lift(1);
  driver_.wait(0.5);
}

void PuzzlePlayer::moveBoard(Point way) {
  const auto from = findBareGround();
  if (!from) return;
  const Point to = {std::clamp(from->x + way.x, MARGIN, Dimentions::GAME_WIDTH - MARGIN),
                    std::clamp(from->y + way.y, Dimentions::HEADER_HEIGHT + MARGIN,
                               Dimentions::GAME_HEIGHT - MARGIN)};
  driver_.drag(*from, to, 0.3);
  driver_.wait(0.5);
}

std::optional<Point> PuzzlePlayer::findBareGround() const {
  const auto isBare = [this](Point point) {
    return std::none_of(fragments_.begin(), fragments_.end(), [&](const Fragment& fragment) {
      return std::any_of(fragment.tiles.begin(), fragment.tiles.end(),
                         [&](Point tile) { return (tile - point).length() < 2 * cellSide_; });
    });
  };
  for (int i = 0; i < MOST_TRIES * MOST_TRIES; ++i) {
    const Point point = {engine::random() * Dimentions::GAME_WIDTH,
                         engine::random() * Dimentions::GAME_HEIGHT};
    if (isReachable(point) && isBare(point)) return point;
  }
  return std::nullopt;
}

}  // namespace tarso
