#include "tools/scenes/sky/Sky.h"

#include <algorithm>
#include <cmath>

#include "tools/scenes/shapes/Shapes.h"
#include "tools/scenes/sky/Weather.h"

namespace scenes {
namespace {

void paintBands(Sheet& sheet, Chance& chance, const Light& light, double bottom) {
  constexpr int BANDS = 7;
  sheet.print(box(0, 0, Sheet::SIDE, bottom + 40), light.sky);
  for (int i = 1; i < BANDS; ++i) {
    const double y = bottom * i / BANDS;
    sheet.print(waves(-chance.between(0, 200), y, Sheet::SIDE + 10, bottom + 40,
                      chance.between(150, 320), chance.between(5, 14)),
                mix(light.sky, light.haze, double(i) / (BANDS - 1)));
  }
}

/// Wind, drawn in small strokes, so that no part of the sky is like another.
void paintWind(Sheet& sheet, Chance& chance, const Light& light, double bottom) {
  constexpr double FIELD = 72;
  std::string strokes;
  for (double top = 0; top < bottom; top += FIELD) {
    for (double left = 0; left < Sheet::SIDE; left += FIELD) {
      const int kind = chance.upTo(3);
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
  sheet.print(strokes, light.pale, light.night ? 0.12 : 0.28);
}

void paintKite(Sheet& sheet, Chance& chance, const Light& light, double x, double y) {
  const auto frame = sheet.at(x, y, chance.between(0.8, 1.3), chance.between(-35, 35));
  sheet.cut("M0 -16L11 0L0 20L-11 0Z", chance.of(light.papers), 3);
  sheet.print("M0 -16L11 0H-11Z", chance.of(light.papers));
  sheet.print(ribbon({{0, 20}, {6, 30}, {-4, 40}, {5, 52}, {0, 64}}, 1), light.dark);
  for (double tail : {31.0, 41.0, 52.0}) {
    sheet.print(polygon({{-2, tail - 4}, {8, tail + 4}, {8, tail - 4}, {-2, tail + 4}}),
                chance.of(light.papers));
  }
}

void paintBird(Sheet& sheet, double x, double y, double size, const std::string& colour) {
  const auto frame = sheet.at(x, y, size);
  sheet.cut("M0 0Q-5 -7 -12 -6Q-6 -3 -2 3L0 5L2 3Q6 -3 12 -6Q5 -7 0 0Z", colour, 2);
}

/// It flies to the right with a long neck; a negative `size` turns it round.
void paintCrane(Sheet& sheet, const Light& light, double x, double y, double size) {
  const auto frame = sheet.at(x, y, std::abs(size), 0, size < 0 ? -1 : 1);
  sheet.print(ribbon({{-8, 1}, {-21, 3}}, 1.2), light.dark);
  sheet.cut("M-1 0Q3 -10 -3 -19Q8 -12 6 0Z", mix(light.pale, light.dark, 0.2), 1);
  sheet.cut("M-11 2Q-4 -4 5 -2Q12 -4 18 -4L19 -2Q12 0 7 2Q-2 6 -11 2Z", light.pale, 1.5);
  sheet.cut("M-5 0Q-9 -9 -18 -14Q-4 -14 5 -1Z", light.pale, 1);
  sheet.print("M-18 -14Q-13 -14.5 -9 -13L-11 -9Q-14 -12 -18 -14Z" +
                  polygon({{18, -4}, {25, -2.4}, {19, -2}}),
              light.dark);
  sheet.print(disc(17.5, -4, 1.4), light.papers[0]);
}

/// Cranes on their way, in a wedge or a row.
void paintCranes(Sheet& sheet, Chance& chance, const Light& light, double bottom) {
  const double way = chance.oneIn(2) ? 1 : -1, size = chance.between(0.7, 1);
  const Point first{Sheet::SIDE / 2 + way * chance.between(0, 190), bottom * 0.42};
  const int arms = 1 + chance.upTo(1);
  for (int i = 4; i >= 0; --i) {
    for (int arm = 0; arm < (i == 0 ? 1 : arms); ++arm) {
      paintCrane(sheet, light, first.x - way * (i * 30 + arm * 10),
                 first.y + (arm == 0 ? -i : i) * std::min(bottom * 0.08, 17.0), way * size);
    }
  }
}

void paintFlyers(Sheet& sheet, Chance& chance, const Light& light, double bottom) {
  if (chance.oneIn(4)) return paintCranes(sheet, chance, light, bottom);
  for (int i = 0; i < 9; ++i) {
    paintBird(sheet, Sheet::SIDE * (i + chance.between(0.2, 0.8)) / 9,
              bottom * chance.between(0.08, 0.9), chance.between(0.6, 1.2),
              chance.oneIn(3) ? light.dark : light.pale);
  }
  if (light.night || !chance.oneIn(5)) return;
  for (int i = 0; i < 3; ++i) {
    paintKite(sheet, chance, light, chance.between(30, Sheet::SIDE - 30),
              bottom * chance.between(0.1, 0.5));
  }
}

void paintDrift(Sheet& sheet, Chance& chance, const Light& light, double bottom) {
  constexpr double STEP = 44;
  if (light.wind == Light::Wind::bare) return;
  for (double top = 0; top < bottom; top += STEP) {
    for (double left = 0; left < Sheet::SIDE; left += STEP) {
      const double x = left + chance.between(4, 40), y = top + chance.between(4, 40);
      const double turn = chance.between(0, 360);
      if (light.wind == Light::Wind::snow) {
        sheet.print(disc(x, y, chance.between(1.6, 3.4)) + disc(x + 14, y + 17, 1.4), light.pale);
      } else if (light.wind == Light::Wind::leaves) {
        sheet.cut(leaf(x, y, chance.between(8, 13), 4, turn), chance.of(light.leaves), 1.2);
      } else {
        sheet.cut(leaf(x, y, 7, 4, turn), mix(light.papers[0], light.pale, chance.between(0, 0.6)),
                  0.8);
      }
    }
  }
}

}  // namespace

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

void paintSky(Sheet& sheet, const Light& light, double bottom, int number) {
  Chance chance(unsigned(Chance(unsigned(number)).between(0, 1e9)));  // far from the next number's
  const auto frame = sheet.within(box(0, 0, Sheet::SIDE, bottom + 40));
  paintBands(sheet, chance, light, bottom);
  paintWind(sheet, chance, light, bottom);
  paintWeather(sheet, chance, light, bottom);
  const int clouds = 3 + chance.upTo(4);
  for (int i = 0; i < clouds; ++i) {
    paintCloud(sheet, chance, Sheet::SIDE * i / clouds + chance.between(-30, 10),
               bottom * chance.between(0.15, 0.95), chance.between(50, 110),
               mix(light.pale, light.haze, chance.between(0.1, 0.6)));
  }
  paintFlyers(sheet, chance, light, bottom);
  paintDrift(sheet, chance, light, bottom);
}

}  // namespace scenes
