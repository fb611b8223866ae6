#pragma once

#include "screens/share/AskFriendScreen.h"

namespace engine {
class Image;
class Texture;
}  // namespace engine

namespace tarso {

/// The same for a puzzle whose clue is a picture, which lies on a corner of the board's.
class PictureClueAskFriendScreen : public AskFriendScreen {
 public:
  PictureClueAskFriendScreen(BoardSource source, std::shared_ptr<engine::Texture> clue,
                             double clueScale = 1);

  void destroy() override;

 protected:
  std::string getPreviewHeaderLabel() const override;
  void draw() override;
  void onResize() override;

 private:
  void showScreenshot();

  const std::shared_ptr<engine::Texture> clue_;
  const double clueScale_;
  std::shared_ptr<engine::Image> shownScreenshot_;
};

}  // namespace tarso
