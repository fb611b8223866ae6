#pragma once

#include <string>

#include "engine/display/Mesh.h"
#include "engine/text/TextFormat.h"
#include "engine/text/TextLayout.h"

namespace engine {

/// A text in a box. Setting the width or height changes the box and not the letters. Whatever is
/// set can be measured at once.
class TextField : public Mesh {
 public:
  /// Which sides of the box follow the text.
  enum class Sizing { Fixed, Width, Height, Both };

  TextField(double width, double height, std::string text, TextFormat format);

  const std::string& text() const { return text_; }
  std::string shownText() const override { return text_; }
  void setText(std::string text);

  const TextFormat& format() const { return format_; }
  void setFormat(TextFormat format);

  /// Where the width follows the text, only line breaks in the text itself end a line.
  void setSizing(Sizing sizing);

  /// On at first: lines end where the box does.
  void setWrapping(bool wrapping);

  /// Takes a smaller font size where the text would not fit into the box with whole words.
  void setShrinking(bool shrinking);

  /// Makes the box as narrow as the text can be without one more line or smaller letters, so that
  /// the last line is no single word. The left edge stays.
  void balanceLines();

  /// Around the text itself, in own coordinates. As high for small letters as for capitals, so that
  /// what stands beside and below keeps its place whatever is written.
  Rect textBounds() const;

  double width() const override;
  double height() const override;
  void setWidth(double width) override;
  void setHeight(double height) override;

  /// The text as it was broken into lines.
  const TextLayout& layout() const;

  /// Where a caret stands before that letter, or behind the last one: a line without width.
  Rect caretAt(std::size_t letter) const;
  /// The caret's place that is nearest to a point.
  std::size_t letterAt(Point point) const;

 protected:
  void init() override;
  Rect ownArea() const override;
  void prepare(double pixelsAPoint) override;

 private:
  bool widthFollows() const { return sizing_ == Sizing::Width || sizing_ == Sizing::Both; }
  bool heightFollows() const { return sizing_ == Sizing::Height || sizing_ == Sizing::Both; }
  Point originOf(std::size_t line) const;
  void layOutAgain();
  void layOut() const;
  TextLayout shrunk() const;
  bool fits(const TextLayout& layout) const;
  double widest() const;

  std::string text_;
  TextFormat format_;
  std::shared_ptr<const Font> font_;
  Sizing sizing_ = Sizing::Fixed;
  bool wrapping_ = true;
  bool shrinking_ = false;

  mutable Rect box_;
  mutable TextLayout layout_;
  mutable bool layoutKnown_ = false;
  double drawnFor_ = 0;  // pixels a point; 0 when the letters must be drawn again
};

}  // namespace engine
