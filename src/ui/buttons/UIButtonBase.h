#pragma once

#include "engine/display/Sprite.h"
#include "engine/text/TextFormat.h"

namespace engine {
class Image;
class TextField;
}  // namespace engine

namespace tarso {

struct ButtonData;
class MyMovieCreator;

/// A rectangle with a label, and what else its ButtonData asks for. Its position names its centre.
/// It serves one showing: once off the stage it is deaf.
class UIButtonBase : public engine::Sprite {
 public:
  static constexpr double WIDTH = 280;  ///< in menus
  static constexpr double HEIGHT = 50;
  /// An icon that leaves its room free, so that the label stands in line with others.
  static constexpr const char* INVISIBLE_ICON = "invisibleIcon";

  explicit UIButtonBase(std::shared_ptr<ButtonData> buttonData, double buttonWidth = 252,
                        double buttonHeight = HEIGHT, engine::Colour colour = 0x333333,
                        double fontSize = 22);

  /// A finger that came down on the button was lifted.
  engine::Signal<> released;

  /// Also notes it in the ButtonData.
  void showTick(bool show = true);

 protected:
  void init() override;

  // In the order in which they are called.
  virtual void setupItemSpacing();
  virtual void drawLabels();
  virtual bool shouldDrawIcon() const { return true; }
  virtual const MyMovieCreator& getIconAtlas() const;
  virtual void drawGoldenTickImage();
  virtual void wrapAsButton();
  virtual void updateAlignment();

  virtual engine::TextFormat getTextFormat(
      engine::HorizontalAlign align = engine::HorizontalAlign::Left) const;
  /// Whether something stands at the right that the label has to leave room for.
  virtual bool hasRightHandSide() const;

  const ButtonData& data() const { return *data_; }
  double buttonWidth() const { return buttonWidth_; }
  double buttonHeight() const { return buttonHeight_; }

  const std::shared_ptr<engine::Sprite>& content() const { return content_; }
  std::shared_ptr<engine::TextField> label_;
  std::shared_ptr<engine::Image> icon_;  // none without an icon name
  double iconX_ = 0;
  double iconLabelGap_ = 45;
  double sidePadding_ = 30;

 private:
  void drawIcon();
  void drawPrice();
  void drawSigns();
  void drawVeil();
  void centreWithLabel();
  void keepClearOfTick();
  void shrinkBeforeTick();
  /// In the middle of the button's height.
  std::shared_ptr<engine::Image> addImage(const std::string& symbol);

  const std::shared_ptr<ButtonData> data_;
  const double buttonWidth_;
  const double buttonHeight_;
  const engine::Colour colour_;
  const double fontSize_;
  std::shared_ptr<engine::Sprite> content_;
  std::shared_ptr<engine::Image> tick_;
  std::shared_ptr<engine::Image> goldenTick_;  // or none
};

}  // namespace tarso
