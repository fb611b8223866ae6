#pragma once

#include <cmath>

#include "engine/geometry/Rect.h"

namespace bench {

/// The scene that is drawn by the engine and by hand: a board of 60 pieces of 6 tiles each, a
/// background and two lines of text. Lengths are pixels.
constexpr int WIDTH = 640, HEIGHT = 1136;
constexpr int PIECES = 60, TILES = 6, LETTERS = 40;

struct Placement {
  double x, y;
  double rotation = 0;
  double scale = 1;
};

inline bool movesEveryFrame(int piece) { return piece % 6 == 0; }

inline Placement placementOf(int i, int frame) {
  Placement place = {110.0 + 105 * (i % 5), 88.0 + 87 * (i / 5)};
  if (movesEveryFrame(i)) {
    place.x += 30 * std::sin(.05 * frame + i);
    place.y += 20 * std::cos(.05 * frame + i);
    place.rotation = .2 * std::sin(.03 * frame + i);
    place.scale = 1 + .1 * std::sin(.04 * frame + i);
  } else if (i % 3 == 1) {
    place.rotation = .06 * (i % 7 - 3);
  } else if (i % 3 == 2) {
    place.scale = .71 + .05 * (i % 5);
  }
  return place;
}

// Where the pictures lie in the atlas.
inline engine::Rect background() { return {0, 0, 640, 1136}; }
inline engine::Rect tileBody(int k) { return {656.0 + 64 * k, 4, 60, 60}; }
inline engine::Rect borderStrip() { return {656, 68, 48, 6}; }
inline engine::Rect tileLetter(int n) {
  return {656.0 + 44 * (n % 13), 80.0 + 44 * (n / 13), 40, 40};
}
inline engine::Rect textLetter(int n) {
  return {656.0 + 28 * (n % 13), 180.0 + 36 * (n / 13), 24, 32};
}

// Where they stand: tile parts from the piece's middle, letters on the screen.
inline engine::Point tileCorner(int j) { return {60.0 * (j % 3) - 90, 60.0 * (j / 3) - 60}; }
inline int letterOfTile(int i, int j) { return (7 * i + 3 * j) % 26; }
inline engine::Point letterPlace(int k) { return {22.0 + 30 * (k % 20), 20.0 + 1064 * (k / 20)}; }

}  // namespace bench
