/*
 * Gives the clue card a label for jigsaws and, if there is a picture and the theme wants it, a
 * disc made of that picture.
 */
#include "screens/cluescreens/ClueScreenJigsaw.h"

#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "locaisation/Lang.h"

namespace tarso {
namespace {

bool hasPictureGround() {
  return SkinTheme::instance().getBoolean(ThemeKeys::USE_INVERSE_ON_JIGSAW_CLUE_SCREEN);
}

}  // namespace

ClueScreenJigsaw::ClueScreenJigsaw(ClueData clueData,
                                   std::shared_ptr<engine::Texture> clueBgTexture)
    : ClueScreen(std::move(clueData), clueBgTexture && hasPictureGround()),
      clueBgTexture_(std::move(clueBgTexture)) {}

std::string ClueScreenJigsaw::clueLabel() const { return Lang::t("CLUE_LABEL_JIGSAW"); }

std::shared_ptr<engine::DisplayObject> ClueScreenJigsaw::createCircle(double radius) {
  // The same condition as in the constructor, so inverse colours go only with a picture.
  if (!clueBgTexture_ || !hasPictureGround()) return ClueScreen::createCircle(radius);
  return ClueDisc::createPicture(clueBgTexture_, radius);
}

}  // namespace tarso
