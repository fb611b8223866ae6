#pragma once

#include <memory>
#include <string>

#include "engine/platform/Bitmap.h"

namespace engine {

/// An outline font of the device. Lengths are shares of the font size, unless they say pixels. Main
/// thread only.
class FontFace {
 public:
  /// A white letter. Its top left corner lies at (left, top) from the pen on the baseline, in
  /// pixels.
  struct Letter {
    Bitmap picture;
    int left = 0;
    int top = 0;
  };

  /// Fonts in this folder, named like their files without ".ttf", come before the device's own.
  static void setFolder(const std::string& folder);

  /// The font of that name, or the one that the device thinks nearest to it. Nothing on a device
  /// without fonts.
  static std::shared_ptr<FontFace> open(const std::string& name);

  /// Any font of the device that has the letter, else one of that folder, or nothing.
  static std::shared_ptr<FontFace> openWith(char32_t sign);

  bool has(char32_t sign) const;

  /// Above and below the baseline.
  double ascent() const;
  double descent() const;
  double capitalHeight() const;

  double advance(char32_t sign) const;
  double kerning(char32_t left, char32_t right) const;

  /// The pen stands `shift` pixels right of a whole one.
  Letter draw(char32_t sign, double pixelSize, double shift) const;

  ~FontFace();

 private:
  struct State;
  explicit FontFace(std::unique_ptr<State> state);
  static std::shared_ptr<FontFace> openFile(const std::string& file, int index);

  std::unique_ptr<State> state_;
};

}  // namespace engine
