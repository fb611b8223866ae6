#pragma once

#include "engine/text/TextFormat.h"
#include "resources/Atlases.h"
#include "ui/scroller/ScrollerButton.h"

namespace engine {
class Texture;
}
namespace tarso {

class NiceLayeredShine;

/// A row of the menus: a picture, one or two lines, and at the right how far the player is. It only
/// draws itself; what a press means is the screen's business, which knows the row by its type.
class PackMenuItem : public ScrollerButton {
 public:
  static constexpr double ITEM_HEIGHT = 60;

  // Tags at the top left corner.
  static constexpr const char* FEATURE_RECENT = "PackTag_Recent";
  static constexpr const char* FEATURE_NEXT = "PackTag_Next";
  static constexpr const char* FEATURE_FEATURED = "PackTag_Featured";
  static constexpr const char* FEATURE_AD = "PackTag_Ad";

  struct Content {
    std::string type = {};   ///< one of PackMenuTypes, and the button id
    std::string text1 = {};  ///< a small line above the other; empty: none
    std::string text2 = {};
    std::vector<std::shared_ptr<engine::Texture>> icons = {};  ///< the first one goes before `icon`
    std::string icon = {};                                     ///< a symbol of `library`
    const char* library = Atlases::MAIN_MENU_ASSETS;
    std::string featureType = {};
    bool completed = false;
    bool inProgress = false;
  };
  explicit PackMenuItem(Content content) : content_(std::move(content)) {}

  double getHeight() const override { return ITEM_HEIGHT; }
  const std::string& text2() const { return content_.text2; }

  void over() override;
  /// Rows that share their paper with another one don't darken alone.
  bool hilightWhenOver = true;

  /// One band of light. `delay` counts from now, or from when the row is first shown.
  void shine(double delay = 0);
  /// After a change of what the row shows. With `dispatchRedraw` the screen brings it into sight.
  void redrawAndShine(bool dispatchRedraw = false);
  engine::Signal<> redrawSignal;

 protected:
  void init() override;

  /// Everything anew from what the stores hold now, in the steps below.
  void draw();
  virtual void drawBackground();
  /// With a picture from the content both lines stand lower.
  virtual std::shared_ptr<engine::DisplayObject> createIcon() const;
  virtual void placeIcon(engine::DisplayObject& icon) const;
  virtual double getMainTextSize() const;
  virtual void drawTexts(double roomEnd);
  /// Returns where the free room ends.
  virtual double drawRightHandSide();
  virtual bool shouldShowNewSpinny() const { return false; }

  /// Of the part that shows what the row is: a row may be higher.
  static double centred(double height) { return (ITEM_HEIGHT - height) / 2; }
  double drawMark(const char* symbol);

  const Content& content() const { return content_; }
  const std::shared_ptr<engine::Sprite>& drawing() const { return drawing_; }

 private:
  void drawLine(const std::string& text, double size, const engine::Rect& area,
                engine::VerticalAlign align);

  const Content content_;
  std::shared_ptr<engine::Sprite> drawing_;
  std::shared_ptr<NiceLayeredShine> shine_;
};

}  // namespace tarso
