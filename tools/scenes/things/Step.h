#pragma once

#include <string>
#include <vector>

#include "tools/scenes/lands/Atlas.h"
#include "tools/scenes/things/Stencil.h"

namespace scenes {

/// A line of a drawing. It lays paper, or puts another thing somewhere.
struct Step {
  enum Way { cut, flat, faint, hole, edged, window, use, join, stand };
  Way way = cut;
  std::string colour;
  double tone = 0;  // below 0 in shade, above 0 paler
  bool isMottled = false, isPrinted = false, isMirrored = false;
  std::string path;
  Bounds around;                         // the path
  double paneWidth = 0, paneHeight = 0;  // if it consists of panes
  int times = 1;                         // it is seen in a ring or a fan
  Point hub{};                           // around this place
  double first = 0, spread = 0;          // turned by so many degrees, and from one to the next
  std::string thing;
  std::vector<std::string> colours;  // that it has for `any`, in turn, unless chance decides
  std::vector<Shift> places = {{}};  // where it is put, each time with this size and turn
  double scale = 1, turn = 0;
};

/// Throws std::exception for a line that it doesn't understand.
Step readStep(const std::string& line, const Atlas& atlas);

}  // namespace scenes
