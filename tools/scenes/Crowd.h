#pragma once

#include <functional>
#include <vector>

#include "tools/scenes/Cast.h"
#include "tools/scenes/Scatter.h"

namespace scenes {

/// Fills a part of the sheet with the cast: the hero first, then the others, as large as there is
/// room for, and small plants in what is left.
class Crowd {
 public:
  /// How large a disc may be around a place; 0 where nothing stands.
  using Room = std::function<double(Point)>;
  /// How far off a place is, from 0 to 1.
  using Haze = std::function<double(Point)>;

  Crowd(Sheet& sheet, Chance& chance, const Light& light, Cast& cast)
      : sheet_(sheet), chance_(chance), light_(light), cast_(cast) {}

  /// Keeps a place free of the others.
  void reserve(Point middle, double radius) { taken_.push_back({middle.x, middle.y, radius}); }
  void addHero(Point middle, double radius);
  /// `least` is the smallest part of the room that one may take.
  void addOthers(const Room& room, double least = 0.24);
  void addSwimmers(const Room& room);
  /// From the back to the front.
  void paint(const Haze& haze = {});

 private:
  enum class Kind { hero, other, swimmer, sprig };
  struct Place {
    Spot spot;
    Kind kind;
  };

  void fill(const Room& room, Kind kind, double least);

  Sheet& sheet_;
  Chance& chance_;
  const Light& light_;
  Cast& cast_;
  std::vector<Spot> taken_;
  std::vector<Place> places_;
};

/// Grass, flowers, stones, toadstools or a bush: what fills a disc on the ground.
void paintSprig(Sheet& sheet, Chance& chance, const Light& light, Point middle, double radius,
                double haze = 0);

}  // namespace scenes
