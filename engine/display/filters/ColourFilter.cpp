#include "engine/display/filters/ColourFilter.h"

#include "engine/display/filters/FilterPass.h"

namespace engine {
namespace {

// How bright each colour looks.
constexpr double RED = 0.299, GREEN = 0.587, BLUE = 0.114;

}  // namespace

void ColourFilter::reset() {
  values_ = UNCHANGED;
  notify();
}

void ColourFilter::adjustBrightness(double amount) {
  follow({1, 0, 0, 0, amount, 0, 1, 0, 0, amount, 0, 0, 1, 0, amount, 0, 0, 0, 1, 0});
}

void ColourFilter::adjustSaturation(double amount) {
  const double kept = 1 + amount, r = -amount * RED, g = -amount * GREEN, b = -amount * BLUE;
  follow({r + kept, g, b, 0, 0, r, g + kept, b, 0, 0, r, g, b + kept, 0, 0, 0, 0, 0, 1, 0});
}

void ColourFilter::adjustContrast(double amount) {
  const double factor = 1 + amount, shift = 0.5 * (1 - factor);
  follow({factor, 0, 0, 0, shift, 0, factor, 0, 0, shift, 0, 0, factor, 0, shift, 0, 0, 0, 1, 0});
}

void ColourFilter::tint(Colour colour, double amount) {
  const double rest = 1 - amount;
  const double r = amount * redOf(colour) / 255, g = amount * greenOf(colour) / 255,
               b = amount * blueOf(colour) / 255;
  follow({rest + r * RED,
          r * GREEN,
          r * BLUE,
          0,
          0,
          g * RED,
          rest + g * GREEN,
          g * BLUE,
          0,
          0,
          b * RED,
          b * GREEN,
          rest + b * BLUE,
          0,
          0,
          0,
          0,
          0,
          1,
          0});
}

void ColourFilter::follow(const Values& next) {
  Values result = {};
  for (int row = 0; row < 4; ++row) {
    for (int column = 0; column < 5; ++column) {
      double sum = column == 4 ? next[row * 5 + 4] : 0;
      for (int i = 0; i < 4; ++i) sum += next[row * 5 + i] * values_[i * 5 + column];
      result[row * 5 + column] = sum;
    }
  }
  values_ = result;
  notify();
}

std::shared_ptr<GpuTexture> ColourFilter::apply(const std::shared_ptr<GpuTexture>& source,
                                                double) const {
  FilterPass pass;
  pass.program = Program::ColourMatrix;
  for (std::size_t i = 0; i < values_.size(); ++i) pass.values[i] = static_cast<float>(values_[i]);
  return pass.into(source);
}

}  // namespace engine
