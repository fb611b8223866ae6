#pragma once

#include "engine/platform/FontFace.h"

namespace engine {

/// The letters of one typeface: how they measure, and what they look like at any size. Lengths are
/// shares of the font size, unless they say pixels.
class Font {
 public:
  struct Measures {
    double lineHeight = 1.2;  ///< from one baseline to the next
    double baseline = 0.9;    ///< below the top of the line
    double capitals = 0.7;    ///< height of a capital letter
  };

  virtual ~Font() = default;
  Font(const Font&) = delete;
  Font& operator=(const Font&) = delete;

  const Measures& measures() const { return measures_; }

  virtual bool has(char32_t sign) const = 0;
  virtual double advance(char32_t sign) const = 0;
  /// What is added to the advance between two letters.
  virtual double kerning(char32_t left, char32_t right) const = 0;

  /// White, with the pen `shift` pixels right of a whole one.
  virtual FontFace::Letter draw(char32_t sign, double pixelSize, double shift) const = 0;

  /// No two fonts of a process have the same.
  unsigned number() const { return number_; }

 protected:
  Font();
  void setMeasures(const Measures& measures) { measures_ = measures; }

 private:
  Measures measures_;
  unsigned number_;
};

}  // namespace engine
