#pragma once

#include <limits>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/geometry/Point.h"
#include "engine/text/Font.h"

namespace engine {

/// A text broken into lines, in points. Each line begins at x = 0, the first one's top lies at y =
/// 0.
class TextLayout {
 public:
  /// One for each character of the text, also for blanks and line breaks.
  struct Letter {
    char32_t sign;
    double x;
    double advance;
    const Font* font;
  };
  /// The letters from `first` up to `end`, the blank or line break at its end included.
  struct Line {
    std::size_t first;
    std::size_t end;
    double width;  ///< without blanks at the end
  };

  TextLayout() = default;
  /// Lines are broken between words when they would be wider than `widest`, and within a word that
  /// is wider by itself.
  TextLayout(std::u32string_view text, std::shared_ptr<const Font> font, double size,
             double widest = std::numeric_limits<double>::infinity());

  const std::vector<Letter>& letters() const { return letters_; }
  /// At least one, also of an empty text.
  const std::vector<Line>& lines() const { return lines_; }

  double size() const { return size_; }
  double lineHeight() const { return size_ * measures_.lineHeight; }
  double baselineOf(std::size_t line) const {
    return size_ * (measures_.baseline + measures_.lineHeight * static_cast<double>(line));
  }

  /// Whether a line ends within a word.
  bool breaksWords() const { return breaksWords_; }

  double width() const;
  /// Reaches as far below the last line's capitals as it begins above the first one's, so that
  /// capitals stand in the middle of it. Nothing of an empty text.
  double height() const { return letters_.empty() ? 0 : heightOf(lines_.size()); }
  /// The same for any number of lines.
  double heightOf(std::size_t lines) const;

 private:
  void addLetters(std::u32string_view text);
  bool mayBreakBefore(std::size_t letter) const;
  bool joinsWords(std::size_t hyphen) const;
  void breakLines(double widest);
  double widthOf(std::size_t first, std::size_t end) const;

  std::shared_ptr<const Font> font_;
  std::vector<std::shared_ptr<const Font>> standIns_;
  Font::Measures measures_;
  double size_ = 0;
  bool breaksWords_ = false;
  std::vector<Letter> letters_;
  std::vector<Line> lines_;
};

}  // namespace engine
