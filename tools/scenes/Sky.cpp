/*
 * Paints a sky in layers from back to front: bands of colour, wind, stars at night, the sun or
 * moon, clouds, birds and, by day, kites. Later layers cover earlier ones, so the order of calls
 * in paintSky is the order of depth. The layers share one Chance, so a draw added to one shifts
 * what the next ones get; only the wind stands apart. paintCloud and paintBird are also open to
 * other scenes.
 */
#include "tools/scenes/Sky.h"

#include <algorithm>

#include "tools/scenes/Shapes.h"

namespace scenes {
namespace {

void paintBands(Sheet& sheet, Chance& chance, const Light& light, double bottom) {
  constexpr int BANDS = 7;
  sheet.print(box(0, 0, Sheet::SIDE, bottom + 40), light.sky);
  // Each band reaches from its own top down to bottom + 40, so the next must be painted over it.
  // With a bottom of 140 the tops lie at 20, 40 and so on to 120, while the haze grows from 1/6 to
  // 1. Without the cast, whole-number division would give 0 for all but the last.
  for (int i = 1; i < BANDS; ++i) {
    const double y = bottom * i / BANDS;
    sheet.print(waves(-chance.between(0, 200), y, Sheet::SIDE + 10, bottom + 40,
                      chance.between(150, 320), chance.between(5, 14)),
                mix(light.sky, light.haze, double(i) / (BANDS - 1)));
  }
}

/// Wind, drawn in small strokes, so that no part of the sky is like another. Draws of its own keep
/// it from moving what is painted afterwards.
void paintWind(Sheet& sheet, const Light& light, double bottom) {
  constexpr double FIELD = 72;
  // The seed depends on the height alone: a bottom of 136 gives 1360, and so the same wind each
  // time.
  Chance chance(unsigned(bottom * 10));
  std::string strokes;
  for (double top = 0; top < bottom; top += FIELD) {
    for (double left = 0; left < Sheet::SIDE; left += FIELD) {
      const int kind = chance.upTo(3);
      // A whole field has rows at 12, 27, 42 and 57 with three strokes in each, all of one kind.
      for (double y = top + 12; y < std::min(top + FIELD, bottom); y += 15) {
        for (double x = left + chance.between(0, 14); x < left + FIELD; x += 24) {
          if (kind == 0) strokes += leaf(x, y, 15, 1, 90);
          if (kind == 1) strokes += disc(x, y, 1.5) + disc(x + 6, y + 2, 1);
          if (kind == 2)
            strokes += ribbon({{x, y}, {x + 5, y - 3}, {x + 10, y}, {x + 15, y - 3}}, 1.3);
          if (kind == 3) strokes += dome(x + 6, y, 6, 3.4);
        }
      }
    }
  }
  sheet.print(strokes, light.pale, light.night ? 0.12 : 0.32);
}

void paintStars(Sheet& sheet, Chance& chance, const Light& light, double bottom) {
  for (int i = 0; i < 70; ++i) {
    const double size = chance.between(1, 4.5);
    sheet.print(star(chance.between(0, Sheet::SIDE), chance.between(0, bottom), size, size * 0.35,
                     chance.oneIn(3) ? 5 : 4, chance.between(0, 90)),
                chance.oneIn(4) ? light.papers[1] : light.pale);
  }
}

void paintKite(Sheet& sheet, Chance& chance, const Light& light, double x, double y) {
  // The kite is drawn about (0, 0); its place, scale and tilt hold for as long as this variable
  // lives.
  const auto frame = sheet.at(x, y, chance.between(0.8, 1.3), chance.between(-35, 35));
  sheet.cut("M0 -16L11 0L0 20L-11 0Z", chance.of(light.papers), 3);
  sheet.print("M0 -16L11 0H-11Z", chance.of(light.papers));
  sheet.print(ribbon({{0, 20}, {6, 30}, {-4, 40}, {5, 52}, {0, 64}}, 1), light.dark);
  for (double tail : {31.0, 41.0, 52.0}) {
    sheet.print(polygon({{-2, tail - 4}, {8, tail + 4}, {8, tail - 4}, {-2, tail + 4}}),
                chance.of(light.papers));
  }
}

}  // namespace

// Here x is the left end and y the flat underside. A width of 80 with 4 humps puts centres 20
// apart with radii from 12.4 to 19: more than half the step, so neighbours overlap and make one
// outline. The outer humps stick out a little beyond the width.
void paintCloud(Sheet& sheet, Chance& chance, double x, double y, double width,
                const std::string& colour) {
  const int humps = 3 + chance.upTo(1);
  std::string path;
  for (int i = 0; i < humps; ++i) {
    const double radius = width / humps * chance.between(0.62, 0.95);
    path += dome(x + width * (i + 0.5) / humps, y, radius, radius * chance.between(0.8, 1.2));
  }
  sheet.cut(path, colour, 3);
}

void paintBird(Sheet& sheet, double x, double y, double size, const std::string& colour) {
  const auto frame = sheet.at(x, y, size);
  sheet.cut("M0 0Q-5 -7 -12 -6Q-6 -3 -2 3L0 5L2 3Q6 -3 12 -6Q5 -7 0 0Z", colour, 2);
}

void paintSky(Sheet& sheet, Chance& chance, const Light& light, double bottom) {
  paintBands(sheet, chance, light, bottom);
  paintWind(sheet, light, bottom);
  if (light.night) paintStars(sheet, chance, light, bottom);

  const double x = chance.between(90, Sheet::SIDE - 90), y = bottom * chance.between(0.25, 0.5);
  const double radius = chance.between(26, 40);
  sheet.print(disc(x, y, radius * 1.5), light.lamp, 0.25);
  if (light.night) {
    // A crescent of two arcs. The second runs back by just what the first went forward, for radius
    // 30 by (30, 36), so the outline closes. Its smaller radius still spans the gap between the
    // ends: 1.8 radii across against 1.56.
    sheet.cut("M" + digits(x) + " " + digits(y - radius) + "a" + digits(radius) + " " +
                  digits(radius) + " 0 1 0 " + digits(radius) + " " + digits(radius * 1.2) + "a" +
                  digits(radius * 0.9) + " " + digits(radius * 0.9) + " 0 0 1 " + digits(-radius) +
                  " " + digits(-radius * 1.2) + "Z",
              light.lamp, 3);
  } else {
    sheet.cut(disc(x, y, radius), light.lamp, 3);
  }

  for (int i = 0; i < 7; ++i) {
    const double width = chance.between(50, 110);
    paintCloud(sheet, chance, Sheet::SIDE * i / 7 + chance.between(-30, 10),
               bottom * chance.between(0.15, 0.95), width,
               mix(light.pale, light.haze, chance.between(0.1, 0.6)));
  }
  for (int i = 0; i < 9; ++i) {
    paintBird(sheet, chance.between(10, Sheet::SIDE - 10), bottom * chance.between(0.08, 0.9),
              chance.between(0.6, 1.2), chance.oneIn(3) ? light.dark : light.pale);
  }
  if (light.night) return;
  for (int i = 0; i < 3; ++i) {
    paintKite(sheet, chance, light, chance.between(30, Sheet::SIDE - 30),
              bottom * chance.between(0.1, 0.5));
  }
}

}  // namespace scenes
