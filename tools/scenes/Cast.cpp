/*
 * Draws things by name, each fitted to a disc and tinted by the light and its distance. Before the
 * hero or one of the others is painted, its name and place go into a list, and paintNextOf reads
 * that list to keep things of a kind apart. Each choice therefore depends on the calls before it
 * and on the draws of chance so far.
 */
#include "tools/scenes/Cast.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <stdexcept>

namespace scenes {
namespace {

// They stand in when none of the others swims; check() doesn't look them up.
const std::vector<std::string> SWIMMERS = {"shoal", "yacht", "buoy", "canoe", "gulls", "steamer"};

}  // namespace

Cast::Cast(const Things& things, const Light& light, Sheet& sheet, Chance& chance)
    : things_(things), light_(light), sheet_(sheet), chance_(chance) {}

// Hero and others are filled in separately, so a recipe may name one and leave the other to its
// scene.
void Cast::orElse(const std::string& otherHero, const std::vector<std::string>& otherThings) {
  if (hero.empty()) hero = otherHero;
  if (others.empty()) others = otherThings;
}

void Cast::check() const {
  std::vector<std::string> all = others;
  if (!hero.empty()) all.push_back(hero);
  for (const std::string& thing : all) {
    if (!things_.has(thing)) throw std::invalid_argument("nothing is called " + thing);
  }
}

void Cast::paint(const std::string& thing, Point middle, double radius, double haze) {
  constexpr double FILL = 1.04;  // corners of the square are mostly empty
  const double tint = (light_.night ? 0.17 : 0.07) + haze * 0.6;
  // The frame holds the place, scale and mirroring, so it has to live until the thing is drawn.
  const auto frame = sheet_.at(middle.x, middle.y, radius * FILL / things_.size(thing), 0,
                               chance_.oneIn(2) ? -1 : 1);
  things_.draw(sheet_, chance_, thing, light_.night ? light_.sky : light_.haze, tint);
}

void Cast::paintHero(Point middle, double radius, double haze) {
  sheet_.focusOn(middle);
  seen_.push_back({hero, middle});
  paint(hero, middle, radius, haze);
}

void Cast::paintOther(Point middle, double radius, double haze) {
  paintNextOf(others, middle, radius, haze);
}

void Cast::paintAshore(Point middle, double radius, double haze) {
  const std::vector<std::string> ashore = thoseThatSwim(false);
  paintNextOf(ashore.empty() ? others : ashore, middle, radius, haze);
}

void Cast::paintAfloat(Point middle, double radius, double haze) {
  const std::vector<std::string> afloat = thoseThatSwim(true);
  paintNextOf(afloat.empty() ? SWIMMERS : afloat, middle, radius, haze);
}

std::vector<std::string> Cast::thoseThatSwim(bool swim) const {
  std::vector<std::string> result;
  std::copy_if(others.begin(), others.end(), std::back_inserter(result),
               [&](const std::string& thing) { return things_.swims(thing) == swim; });
  return result;
}

void Cast::paintNextOf(const std::vector<std::string>& things, Point middle, double radius,
                       double haze) {
  std::string next;
  double most = -1;
  for (const std::string& thing : things) {
    double nearest = 2 * Sheet::SIDE;
    int count = 0;
    for (const Seen& other : seen_) {
      if (other.thing != thing) continue;
      ++count;
      nearest = std::min(nearest, std::hypot(middle.x - other.place.x, middle.y - other.place.y));
    }
    // A thing not yet seen counts as two sheet sides away. One seen twice, the nearest 150 points
    // off, gets 150 / 1.5 = 100; one seen once at 120 gets 120 / 1.25 = 96, and the draw of up to
    // 25 may still turn that round.
    const double merit = nearest / (1 + 0.25 * count) + chance_.between(0, 25);
    if (merit > most) {
      most = merit;
      next = thing;
    }
  }
  seen_.push_back({next, middle});
  paint(next, middle, radius, haze);
}

}  // namespace scenes
