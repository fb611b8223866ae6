#include "engine/text/TextLayout.h"

#include <algorithm>

#include "engine/text/FontCatalogue.h"

namespace engine {
namespace {

constexpr double TOLERANCE = 1e-6;  // a box made as wide as its text holds it

bool isBreak(char32_t sign) { return sign == '\n' || sign == '\r'; }
bool isBlank(char32_t sign) { return sign == ' ' || sign == '\t' || isBreak(sign); }

/// Chinese, Japanese and Korean lines break between any two signs.
bool isIdeograph(char32_t sign) { return sign >= 0x2E80 && sign < 0xFF61; }
bool isIn(std::u32string_view signs, char32_t sign) {
  return signs.find(sign) != std::u32string_view::npos;
}
bool opens(char32_t sign) { return isIn(U"（「『【《〈“‘", sign); }
bool closes(char32_t sign) { return isIn(U"、。，．！？：；）」』】》〉”’…", sign); }

/// French sets these marks apart from their words by a blank, but never on another line.
bool leansBack(char32_t sign) { return isIn(U"?!:;»", sign); }
bool leansOn(char32_t sign) { return sign == U'«'; }

}  // namespace

TextLayout::TextLayout(std::u32string_view text, std::shared_ptr<const Font> font, double size,
                       double widest)
    : font_(std::move(font)), measures_(font_->measures()), size_(size) {
  addLetters(text);
  breakLines(widest + TOLERANCE);
}

void TextLayout::addLetters(std::u32string_view text) {
  letters_.reserve(text.size());
  for (const char32_t sign : text) {
    const Font* font = font_.get();
    if (!isBlank(sign) && !font->has(sign)) {
      if (auto standIn = FontCatalogue::instance().findWith(sign)) {
        font = standIn.get();
        standIns_.push_back(std::move(standIn));
      }
    }
    const double advance = isBreak(sign) ? 0 : font->advance(sign == '\t' ? U' ' : sign) * size_;
    letters_.push_back({sign, 0, advance, font});
  }
}

/// Whether a hyphen stands within a word of several parts. Where it stands for a letter, or beside
/// a single one, the line goes on.
bool TextLayout::joinsWords(std::size_t hyphen) const {
  const auto isPart = [this](std::size_t letter) {
    return letter < letters_.size() && letters_[letter].sign != '-' &&
           !isBlank(letters_[letter].sign);
  };
  return hyphen >= 2 && isPart(hyphen - 2) && isPart(hyphen - 1) && isPart(hyphen + 1) &&
         isPart(hyphen + 2);
}

/// Between the letter and the one before it.
bool TextLayout::mayBreakBefore(std::size_t letter) const {
  const char32_t before = letters_[letter - 1].sign, after = letters_[letter].sign;
  if (isBlank(after)) return false;
  if (isBlank(before)) {
    return !leansBack(after) && !(letter > 1 && leansOn(letters_[letter - 2].sign));
  }
  if (before == '-') return joinsWords(letter - 1);
  return (isIdeograph(before) || isIdeograph(after)) && !opens(before) && !closes(after);
}

void TextLayout::breakLines(double widest) {
  std::size_t first = 0, breakAt = 0;
  double x = 0;
  const auto endLine = [&](std::size_t end) {
    lines_.push_back({first, end, widthOf(first, end)});
    first = breakAt = end;
    x = 0;
  };
  for (std::size_t i = 0; i < letters_.size();) {
    Letter& letter = letters_[i];
    if (i > first) {
      const Letter& before = letters_[i - 1];
      // Fonts pull blanks and points together so far that words run into each other.
      const bool isWithinWord = !isBlank(before.sign) && !isBlank(letter.sign);
      if (isWithinWord && before.font == letter.font)
        x += letter.font->kerning(before.sign, letter.sign) * size_;
      if (mayBreakBefore(i)) breakAt = i;
      if (!isBlank(letter.sign) && x + letter.advance > widest) {
        breaksWords_ |= breakAt == first;
        endLine(breakAt > first ? breakAt : i);
        i = first;
        continue;
      }
    }
    letter.x = x;
    x += letter.advance;
    ++i;
    const bool isPair = letter.sign == '\r' && i < letters_.size() && letters_[i].sign == '\n';
    if (isBreak(letter.sign) && !isPair) endLine(i);
  }
  endLine(letters_.size());
}

double TextLayout::widthOf(std::size_t first, std::size_t end) const {
  while (end > first && isBlank(letters_[end - 1].sign)) --end;
  return end == first ? 0 : letters_[end - 1].x + letters_[end - 1].advance;
}

double TextLayout::width() const {
  double width = 0;
  for (const Line& line : lines_) width = std::max(width, line.width);
  return width;
}

double TextLayout::heightOf(std::size_t lines) const {
  return baselineOf(lines - 1) + size_ * (measures_.baseline - measures_.capitals);
}

}  // namespace engine
