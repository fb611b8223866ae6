#pragma once

#include <string>

#include "engine/base/Signal.h"
#include "engine/display/Sprite.h"
#include "engine/geometry/Colour.h"

namespace engine {
class Image;
class TextField;
}  // namespace engine

namespace tarso {

/// The band at the lower end of the results, with a remark about the puzzle. Its parent lies at the
/// screen's top left corner.
class ResultsFooter : public engine::Sprite {
 public:
  explicit ResultsFooter(bool isPressable) : isPressable_(isPressable) {}

  engine::Signal<> pressed;

  /// With what the device keeps free at its lower edge.
  double bandHeight() const;
  /// After some seconds; until then it is out of sight.
  void slideIn(double delay);
  void layOut();

 protected:
  void init() override;

  /// Writes the texts into the empty band, and answers how high it has to be.
  virtual double drawText() = 0;

  /// As wide as the screen. Without a height it is as high as its text.
  std::shared_ptr<engine::TextField> addLine(const std::string& text, double size,
                                             engine::Colour colour, double y, double height = 0);
  /// Behind the last letter of the line; both together then stand in the middle.
  void addLink(engine::TextField& line, const std::string& link, double size);

 private:
  const bool isPressable_;
  std::shared_ptr<engine::Sprite> content_;
  std::shared_ptr<engine::Image> bg_;
  std::shared_ptr<engine::Sprite> texts_;
};

struct ResultsRemark {
  std::string header;  ///< a smaller line above the text, or empty
  std::string text;
  std::string link;  ///< what a press leads to, behind the text; without it there is no press
};

/// Words about a word puzzle.
class ResultsFooterWord : public ResultsFooter {
 public:
  explicit ResultsFooterWord(ResultsRemark remark)
      : ResultsFooter(!remark.link.empty()), remark_(std::move(remark)) {}

 protected:
  double drawText() override;

 private:
  const ResultsRemark remark_;
};

}  // namespace tarso
