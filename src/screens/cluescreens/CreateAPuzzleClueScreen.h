#pragma once

#include "screens/cluescreens/ClueScreen.h"

namespace tarso {

/// Before an empty table in the editor.
class CreateAPuzzleClueScreen : public ClueScreen {
 public:
  explicit CreateAPuzzleClueScreen(bool useInverseColour = false)
      : ClueScreen({}, useInverseColour) {}

 protected:
  std::string tapText() const override;
  std::shared_ptr<engine::DisplayObject> createClueContent() const override;
  /// -1 leaves the title white.
  virtual double titleColour() const;
};

/// The same for a jigsaw, on a picture.
class CreateAJigsawClueScreen : public CreateAPuzzleClueScreen {
 public:
  explicit CreateAJigsawClueScreen(std::shared_ptr<engine::Texture> clueBgTexture)
      : CreateAPuzzleClueScreen(true), clueBgTexture_(std::move(clueBgTexture)) {}

 protected:
  std::shared_ptr<engine::DisplayObject> createCircle(double radius) override {
    return ClueDisc::createPicture(clueBgTexture_, radius);
  }
  double titleColour() const override { return -1; }

 private:
  const std::shared_ptr<engine::Texture> clueBgTexture_;
};

}  // namespace tarso
