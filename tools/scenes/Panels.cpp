/*
 * Divides a rectangle by random cuts: cutOn splits a panel, calls itself for both parts and
 * appends those that are done to one list, which cutUp returns.
 */
#include "tools/scenes/Panels.h"

#include <algorithm>

namespace scenes {
namespace {

void cutOn(Chance& chance, const Panel& whole, const Cuts& cuts, std::vector<Panel>& panels) {
  const bool across = whole.width * chance.between(cuts.leastBias, cuts.mostBias) > whole.height;
  const double length = across ? whole.width : whole.height;
  if (std::max(whole.width, whole.height) < cuts.largest || length < 2 * cuts.smallest)
    return panels.push_back(whole);
  // The check above makes the length at least twice `smallest`, so the bounds can't cross: 100
  // with a smallest of 40 is cut between 40 and 60.
  const double first = std::clamp(length * chance.between(cuts.leastShare, 1 - cuts.leastShare),
                                  cuts.smallest, length - cuts.smallest);
  Panel one = whole, other = whole;
  if (across) {
    one.width = first;
    other.x += first;
    other.width -= first;
  } else {
    one.height = first;
    other.y += first;
    other.height -= first;
  }
  cutOn(chance, one, cuts, panels);
  cutOn(chance, other, cuts, panels);
}

}  // namespace

std::vector<Panel> cutUp(Chance& chance, const Panel& whole, const Cuts& cuts) {
  std::vector<Panel> panels;
  cutOn(chance, whole, cuts, panels);
  return panels;
}

}  // namespace scenes
