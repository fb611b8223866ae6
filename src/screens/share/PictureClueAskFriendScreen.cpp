#include "screens/share/PictureClueAskFriendScreen.h"

#include <cmath>

#include "engine/app/Application.h"
#include "engine/display/Image.h"
#include "locaisation/Lang.h"
#include "screens/dialogs/HideWhenShowingPopup.h"
#include "ui/CircleMaskedImage.h"

namespace tarso {

using engine::make;

namespace {
constexpr engine::Point CLUE_PLACE = {180, -20};
}

PictureClueAskFriendScreen::PictureClueAskFriendScreen(BoardSource source,
                                                       std::shared_ptr<engine::Texture> clue,
                                                       double clueScale)
    : AskFriendScreen(std::move(source)), clue_(std::move(clue)), clueScale_(clueScale) {}

std::string PictureClueAskFriendScreen::getPreviewHeaderLabel() const {
  return Lang::t("CLUE_LABEL_PICTURE") + ":";
}

void PictureClueAskFriendScreen::draw() {
  AskFriendScreen::draw();
  const auto image = make<engine::Image>(clue_);
  image->setScale(clueScale_);
  const auto disc = preview()->addChild(make<CircleMaskedImage>(image));
  disc->setTouchable(false);
  disc->setScale(0.5);
  disc->setPosition(CLUE_PLACE);
  showScreenshot();
}

/// In place of the preview, over whose edge the clue reaches: the player sees what he sends.
void PictureClueAskFriendScreen::showScreenshot() {
  shownScreenshot_ = engine::Application::instance().overlay().addChild(
      make<engine::Image>(engine::Texture::create(*getScreenshot())));
  shownScreenshot_->setTouchable(false);
  hideWhenShowingPopup(*shownScreenshot_);
  preview()->setVisible(false);
  onResize();
}

void PictureClueAskFriendScreen::onResize() {
  AskFriendScreen::onResize();
  if (!shownScreenshot_) return;
  const engine::Matrix toPixels = stage()->pixelMatrix();
  const engine::Rect area = toPixels.mapBounds(
      preview()->matrixTo(stage()).mapBounds({0, 0, IMAGE_DISPLAY_SIZE, IMAGE_DISPLAY_SIZE}));
  shownScreenshot_->setPosition(std::round(area.x), std::round(area.y));
  shownScreenshot_->setSize(std::round(area.width), std::round(area.height));
}

void PictureClueAskFriendScreen::destroy() {
  if (shownScreenshot_) shownScreenshot_->destroy();
  AskFriendScreen::destroy();
}

}  // namespace tarso
