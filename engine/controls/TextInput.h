#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/controls/CharacterSet.h"
#include "engine/display/Sprite.h"
#include "engine/platform/Window.h"
#include "engine/text/TextFormat.h"

namespace engine {

class DelayedCall;
class Quad;
class TextField;
struct KeyEvent;

/// A box with a text that the player edits. Setting the width or height changes the box and not the
/// letters; a text that is larger than the box moves so that the caret can be seen.
class TextInput : public Sprite {
 public:
  /// What becomes a capital while it is typed.
  enum class Capitals { None, All, Word, Sentence };

  TextInput(double width, double height, TextFormat format);

  const std::string& text() const { return text_; }
  std::string shownText() const override { return text_; }
  /// Any text, also one that could not be typed.
  void setText(const std::string& text);

  /// After each change, whether typed or set. Listeners may correct the text, which is a change of
  /// its own; the caret stays where it was seen from the end.
  Signal<> changed;

  /// Off at first: line breaks can't be typed, and the return key ends the editing.
  void setMultiline(bool multiline);
  /// In characters; 0 for any number.
  void setMaximum(std::size_t characters) { maximum_ = characters; }
  /// See CharacterSet. Instead of a sign that is not allowed its plain one is taken.
  void setAllowed(std::string_view pattern) { allowed_ = CharacterSet(pattern); }
  void setKeyboard(const KeyboardStyle& style) { keyboard_ = style; }
  void setCapitals(Capitals capitals) { capitals_ = capitals; }
  /// Between the box and the text, left and right, above and below.
  void setMargins(double horizontal, double vertical);

  /// Typed characters go to the one input that has the focus. It is lost when the input leaves the
  /// stage.
  void focus();
  void clearFocus();
  bool hasFocus() const;

  /// Before which character the next one is put; at the end at first.
  std::size_t caret() const { return caret_; }
  void setCaret(std::size_t character);

  void setWidth(double width) override;
  void setHeight(double height) override;

 protected:
  void init() override;
  Rect boundsUnder(const Matrix& matrix) const override { return matrix.mapBounds(box_); }
  DisplayObject* hitInside(Point local) override { return box_.contains(local) ? this : nullptr; }

 private:
  void onTouched(TouchEvent& event);
  void onKey(KeyEvent& event);
  void onTyped(const std::string& text);

  void insert(const std::u32string& typed);
  void erase(std::size_t first, std::size_t end);
  void change(const std::u32string& characters, std::size_t caret);
  void moveCaret(int lines);
  std::u32string capitalised(char32_t character, const std::u32string& before) const;

  void layOut();
  void showCaret();
  void blink();

  Rect box_;
  Point margins_;
  TextFormat format_;
  std::string text_;
  bool multiline_ = false;
  std::size_t maximum_ = 0;
  std::optional<CharacterSet> allowed_;
  KeyboardStyle keyboard_;
  Capitals capitals_ = Capitals::None;
  std::size_t caret_ = 0;

  std::shared_ptr<Sprite> window_;
  std::shared_ptr<TextField> field_;
  std::shared_ptr<Quad> line_;
  std::shared_ptr<DelayedCall> blinking_;
};

}  // namespace engine
