#include "main/PuzzlePlayer.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "appearance/Dimentions.h"
#include "engine/app/Application.h"
#include "engine/base/Json.h"
#include "engine/base/Random.h"
#include "engine/driver/Driver.h"
#include "game/GameInitData.h"
#include "game/GameView.h"
#include "game/views/TileImages.h"
#include "models/puzzles/PuzzleData.h"

namespace tarso {
namespace {

using engine::Point;

constexpr double MARGIN = 25;  // nearer to the edge of the screen the board scrolls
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

/// By the numbers in their names, which follow the order of the puzzle's file.
void findTiles(const engine::Sprite& sprite, std::map<int, const engine::Sprite*>& tiles) {
  int number = 0;
  if (std::sscanf(sprite.name().c_str(), "TileView_%d", &number) == 1) tiles[number] = &sprite;
  for (const auto& child : sprite.children()) {
    if (const auto* inner = dynamic_cast<const engine::Sprite*>(child.get())) {
      findTiles(*inner, tiles);
    }
  }
}

bool isReachable(Point point) {
  return point.x > MARGIN && point.x < Dimentions::GAME_WIDTH - MARGIN &&
         point.y > Dimentions::HEADER_HEIGHT + MARGIN && point.y < Dimentions::GAME_HEIGHT - MARGIN;
}

template <class List>
const auto& chooseFrom(const List& list) {
  return list[engine::Random::instance().index(list.size())];
}

}  // namespace

/// False when there is nothing to play.
bool PuzzlePlayer::look() {
  fragments_.clear();
  const GameView* view = findGameView(engine::Application::instance().stage());
  if (!view) return false;
  std::map<int, const engine::Sprite*> tiles;
  findTiles(*view, tiles);
  auto tile = tiles.begin();
  for (const engine::Json& group : view->gameInitData().puzzleData->tileGroups) {
    Fragment& fragment = fragments_.emplace_back();
    for (const engine::Json& cell : engine::member(group, "tiles")) {
      if (tile == tiles.end()) return false;
      const Point corner = tile->second->toGlobal({0, 0});
      cellSide_ = tile->second->toGlobal({CELL_SIDE, 0}).x - corner.x;
      const Point middle = corner + Point{cellSide_ / 2, cellSide_ / 2};
      const Point place = {engine::toNumber(engine::member(group, "answerCol")) +
                               engine::toNumber(engine::member(cell, "localCol")),
                           engine::toNumber(engine::member(group, "answerRow")) +
                               engine::toNumber(engine::member(cell, "localRow"))};
      fragment.tiles.push_back(middle);
      fragment.origin = middle - place * cellSide_;
      ++tile;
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
  return (fragment.origin - origin_).length() < cellSide_ / 2;
}

bool PuzzlePlayer::isSolved() const {
  return !fragments_.empty() && std::all_of(fragments_.begin(), fragments_.end(),
                                            [this](const auto& each) { return isInPlace(each); });
}

/// Whatever lies where the fragment belongs comes first.
const PuzzlePlayer::Fragment& PuzzlePlayer::clearTheWay(const Fragment& fragment) const {
  const Point way = origin_ - fragment.origin;
  for (const Fragment& other : fragments_) {
    if (&other == &fragment || isInPlace(other)) continue;
    for (const Point tile : fragment.tiles) {
      for (const Point obstacle : other.tiles) {
        if ((tile + way - obstacle).length() < cellSide_ / 2) return other;
      }
    }
  }
  return fragment;
}

std::optional<PuzzlePlayer::Drag> PuzzlePlayer::chooseDrag() const {
  std::vector<const Fragment*> left;
  for (const Fragment& fragment : fragments_) {
    if (!isInPlace(fragment)) left.push_back(&fragment);
  }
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
  const Point middle = {Dimentions::GAME_WIDTH / 2, Dimentions::GAME_HEIGHT / 2};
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
  while (look() && drags > 0 && !isSolved()) {
    std::vector<Drag> chosen;
    for (int finger = 0; finger < 2; ++finger) {
      if (finger == 1 && engine::random() > CHANCE_OF_TWO_FINGERS) break;
      const auto drag = chooseDrag();
      const bool isNew = drag && (chosen.empty() || chosen.front().from != drag->from);
      if (isNew) chosen.push_back(*drag);
    }
    tries = chosen.empty() ? tries + 1 : 0;
    if (tries > MOST_TRIES) return false;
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
  const Point middle = {Dimentions::GAME_WIDTH / 2, Dimentions::GAME_HEIGHT / 2};
  driver_.tap(middle);
  driver_.tap(middle);
  driver_.wait(1);
}

}  // namespace tarso
