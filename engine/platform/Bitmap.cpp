/*
 * Copies, resizes and flattens pictures in main memory. Copying moves whole pixels, while resizing
 * and flattening take them apart into four floats and round once at the end. Since colours are
 * already multiplied by alpha, plain weighted sums are right: a transparent pixel adds no colour
 * to its neighbours.
 */
#include "engine/platform/Bitmap.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace engine {
namespace {

using Channels = std::array<float, 4>;

Channels channelsOf(std::uint32_t pixel) {
  return {static_cast<float>(pixel & 0xFF), static_cast<float>((pixel >> 8) & 0xFF),
          static_cast<float>((pixel >> 16) & 0xFF), static_cast<float>(pixel >> 24)};
}

std::uint32_t pixelOf(const Channels& channels) {
  std::uint32_t pixel = 0;
  for (int i = 0; i < 4; ++i) {
    // The cast cuts off the fraction, so 0.5 is added first: 127.6 becomes 128. The clamp keeps a
    // channel from spilling into the next byte.
    const float value = std::clamp(channels[i] + 0.5f, 0.0f, 255.0f);
    pixel |= static_cast<std::uint32_t>(value) << (8 * i);
  }
  return pixel;
}

/// The average of a row of `from` samples, resized to `to`: each new sample covers its share of the
/// old ones when shrinking, and lies between two of them when growing.
struct Span {
  int first;
  std::vector<float> weights;
};

// Weights fall off in a straight line from the centre. From 4 to 2 samples, the first new one has
// centre 0.5 and reach 2, so samples 0, 1 and 2 weigh 0.75, 0.75 and 0.25 before the division by
// their sum.
std::vector<Span> spans(int from, int to) {
  std::vector<Span> result(to);
  const double step = static_cast<double>(from) / to;
  const double reach = std::max(1.0, step);
  for (int i = 0; i < to; ++i) {
    const double centre = (i + 0.5) * step - 0.5;
    const int first = std::max(0, static_cast<int>(std::ceil(centre - reach)));
    const int last = std::min(from - 1, static_cast<int>(std::floor(centre + reach)));
    result[i].first = first;
    float sum = 0;
    for (int j = first; j <= last; ++j) {
      const auto weight = static_cast<float>(std::max(0.0, 1 - std::abs(j - centre) / reach));
      result[i].weights.push_back(weight);
      sum += weight;
    }
    // At the edges part of the reach is cut off; without this division the picture would fade
    // there.
    for (float& weight : result[i].weights) weight /= sum;
  }
  return result;
}

}  // namespace

std::vector<std::uint8_t> Bitmap::opacity() const {
  std::vector<std::uint8_t> opacity(pixels_.size());
  std::transform(pixels_.begin(), pixels_.end(), opacity.begin(),
                 [](std::uint32_t pixel) { return static_cast<std::uint8_t>(pixel >> 24); });
  return opacity;
}

Bitmap Bitmap::part(int x, int y, int width, int height) const {
  Bitmap result(width, height);
  result.place(*this, -x, -y);
  return result;
}

void Bitmap::place(const Bitmap& picture, int x, int y) {
  // Columns of `picture`, not of this one. At x = -3, a picture 10 wide on one 5 wide gives 3 to
  // 8, which land on columns 0 to 4.
  const int left = std::max(0, -x), right = std::min(picture.width_, width_ - x);
  if (left >= right) return;
  for (int from = std::max(0, -y); from < std::min(picture.height_, height_ - y); ++from) {
    std::copy(picture.row(from) + left, picture.row(from) + right, row(y + from) + x + left);
  }
}

Bitmap Bitmap::resized(int width, int height) const {
  if (width == width_ && height == height_) return *this;
  Bitmap result(width, height);
  if (isEmpty() || result.isEmpty()) return result;
  const auto columns = spans(width_, width), rows = spans(height_, height);
  // Width first, then height, each with its own weights. The result between them stays in floats,
  // so that nothing is rounded twice.
  std::vector<Channels> narrowed(static_cast<std::size_t>(width) * height_);
  for (int y = 0; y < height_; ++y) {
    for (int x = 0; x < width; ++x) {
      Channels sum = {};
      for (std::size_t i = 0; i < columns[x].weights.size(); ++i) {
        const Channels source = channelsOf(row(y)[columns[x].first + i]);
        for (int c = 0; c < 4; ++c) sum[c] += source[c] * columns[x].weights[i];
      }
      narrowed[static_cast<std::size_t>(y) * width + x] = sum;
    }
  }
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      Channels sum = {};
      for (std::size_t i = 0; i < rows[y].weights.size(); ++i) {
        const Channels& source = narrowed[static_cast<std::size_t>(rows[y].first + i) * width + x];
        for (int c = 0; c < 4; ++c) sum[c] += source[c] * rows[y].weights[i];
      }
      result.row(y)[x] = pixelOf(sum);
    }
  }
  return result;
}

Bitmap Bitmap::flattenedOn(std::uint32_t colour) const {
  const Channels ground = {static_cast<float>((colour >> 16) & 0xFF),
                           static_cast<float>((colour >> 8) & 0xFF),
                           static_cast<float>(colour & 0xFF), 255};
  Bitmap result = *this;
  for (std::uint32_t& pixel : result.pixels_) {
    Channels channels = channelsOf(pixel);
    const float rest = 1 - channels[3] / 255;
    // Alpha comes out as 255, as the ground has 255 there. Half-transparent red (128, 0, 0, 128)
    // on white becomes (255, 127, 127, 255).
    for (int c = 0; c < 4; ++c) channels[c] += ground[c] * rest;
    pixel = pixelOf(channels);
  }
  return result;
}

}  // namespace engine
