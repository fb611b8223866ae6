#pragma once

#include <memory>
#include <string>

#include "engine/geometry/Colour.h"
#include "screens/ScrollingScreen.h"

namespace tarso {

class HardwareBackHandler;

/// Who made the game, what its name means, and the ways to the makers' pages. Each edition fills it
/// in with its own papers and credits.
class AboutScreen : public ScrollingScreen {
 public:
  /// That of the running edition.
  static std::shared_ptr<AboutScreen> instantiate();

  ~AboutScreen() override;

  engine::Signal<> backSignal;

  void destroy() override;

 protected:
  void draw() override;
  void initHeader() override;
  double getContentWidth() const override;
  void updateListAndContent() override;
  void onScrollerUpdate() override {}  // there are no rows
  void handleBackGesture() override { goBack(); }

  /// Fills content() from the top.
  virtual void initContent() = 0;
  virtual engine::Colour getFooterButtonColour() const = 0;

  const std::shared_ptr<engine::Sprite>& content() const { return content_; }

  /// In the middle of the panel's width; returns where the object ends.
  double addCentred(const std::shared_ptr<engine::DisplayObject>& object, double y);
  /// Lines in the game's own font, as high as they are; returns where they end.
  double addText(const std::string& text, double size, double y);

  /// The links to the makers' pages, one below the other; returns where they end.
  double drawFooterButtons(double y);

  /// Lays the page out again, once a picture has made it longer.
  void onContentChanged() { onResize(); }

  static constexpr double VANITY_IMAGE_WIDTH = 220;
  static constexpr double PHOTO_GAP = 20;  ///< above a picture

 private:
  void goBack();

  std::shared_ptr<engine::Sprite> content_;
  std::shared_ptr<HardwareBackHandler> backHandler_;
};

}  // namespace tarso
