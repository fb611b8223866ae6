#pragma once

#include <string>
#include <vector>

#include "engine/display/Sprite.h"
#include "engine/text/TextFormat.h"

namespace engine {
class TextField;
}

namespace tarso {

/// The name of a country or of a part of one. Long names that have such a form stand on two lines,
/// of which one is small: "REPUBLIC OF" above or below "SOMEWHERE".
class RegionTextView : public engine::Sprite {
 public:
  static constexpr double NO_LIMIT = -1;

  /// Without `autosize` it fills a box of getWidth() x getHeight(), and longer names are written
  /// smaller. With it the view is as large as its text, and names on one line are written smaller
  /// from `maxWidth` on.
  explicit RegionTextView(std::string regionCode, bool autosize = false,
                          double maxWidth = NO_LIMIT);

 protected:
  void init() override;

  virtual double getWidth() const { return 128; }
  virtual double getHeight() const { return 39; }
  // Of the fields of a name on two lines.
  virtual double getTextHeightMid() const { return 25; }
  virtual double getTextHeightSmall() const { return 17; }

  virtual engine::TextFormat getTextFormatOneLine(bool alignCenter = false) const;
  virtual engine::TextFormat getTextFormatTwoLineLarge() const;
  virtual engine::TextFormat getTextFormatTwoLineSmall() const;

 private:
  void drawOneLine(const std::string& name);
  void drawTwoLines(const std::vector<std::string>& lines);
  std::shared_ptr<engine::TextField> addLine(const std::string& text, double y, double height,
                                             const engine::TextFormat& format);

  const std::string regionCode_;
  const bool autoSize_;
  const double maxWidth_;
};

}  // namespace tarso
