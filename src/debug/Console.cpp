/*
 * Keeps a running text and shows it in an overlay. debug() and report() both go through append(),
 * which unifies the line ends and holds the text to MAX_LINES, and then through show(), which
 * builds the view at the first call and refits it at each one. Hiding touches only the view, so
 * the next message brings the earlier ones back too.
 */
#include "debug/Console.h"

#include <algorithm>

#include "engine/app/Application.h"
#include "engine/base/Services.h"
#include "engine/display/Quad.h"
#include "engine/text/TextField.h"

namespace tarso {

namespace {
constexpr int MAX_MESSAGES = 40;
constexpr double WIDTH = 500;  // pixels
constexpr engine::Colour ALARMING_RED = 0xFF0000;
}  // namespace

Console& Console::instance() { return engine::service<Console>(); }

void Console::debug(const std::string& text) {
  append(text + "\n");
  // The 41st message drops one line and sets the count back to 40.
  if (++messages_ > MAX_MESSAGES) {
    eraseOldestLine();
    --messages_;
  }
  show();
}

void Console::report(const std::string& text) {
  append(text + "\n\n");
  show();
}

void Console::append(std::string text) {
  std::replace(text.begin(), text.end(), '\n', '\r');
  text_ += text;
  // Counting once is enough, since each pass removes exactly one line end.
  for (auto lines = std::count(text_.begin(), text_.end(), '\r'); lines > MAX_LINES; --lines) {
    eraseOldestLine();
  }
}

// Without a line end find() gives npos, npos + 1 wraps to 0 and nothing is erased.
void Console::eraseOldestLine() { text_.erase(0, text_.find('\r') + 1); }

void Console::clearDebugMessage() {
  if (view_) view_->setVisible(false);
}

void Console::show() {
  if (!view_) {
    const engine::TextFormat format = {.font = "Arial",
                                       .size = 12,
                                       .colour = ALARMING_RED,
                                       .horizontal = engine::HorizontalAlign::Left,
                                       .vertical = engine::VerticalAlign::Top};
    view_ = engine::make<engine::Sprite>();
    view_->setTouchable(false);
    paper_ = view_->addChild(engine::make<engine::Quad>(WIDTH, 1));
    field_ = view_->addChild(engine::make<engine::TextField>(WIDTH, 1, "", format));
    field_->setSizing(engine::TextField::Sizing::Height);
  }
  engine::Application::instance().overlay().addChild(view_);  // on top
  field_->setText(text_);
  // Only with its new text does the field have the height that the paper must cover.
  paper_->setHeight(field_->height());
  view_->setVisible(true);
}

}  // namespace tarso
