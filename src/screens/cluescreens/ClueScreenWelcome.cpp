/*
 * Builds the opening card from two atlas images, the tinted name above the logo, stacked around
 * the zero point of their sprite. instatntiate() picks the class by edition, so a caller that
 * wants the edition's own card must use it and not a constructor.
 */
#include "screens/cluescreens/ClueScreenWelcome.h"

#include "appconfig/Edition.h"
#include "appearance/Dimentions.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/display/Image.h"
#include "external/Tracking.h"
#include "locaisation/Lang.h"
#include "resources/Atlases.h"
#include "screens/cluescreens/ClueScreenWelcome_MQ.h"

namespace tarso {
namespace {

constexpr double WORDS_SCALE = 0.9;
constexpr double WORDS_GAP = 8;

}  // namespace

std::shared_ptr<ClueScreenWelcome> ClueScreenWelcome::instatntiate(
    const std::shared_ptr<engine::Texture>& titleTexture) {
  // Only the MQ edition uses titleTexture; elsewhere it is ignored.
  if (AppConfig::APP_TYPE == CommonConfig::MQ) {
    return engine::make<ClueScreenWelcome_MQ>(titleTexture);
  }
  return engine::make<ClueScreenWelcome>();
}

void ClueScreenWelcome::init() {
  ClueScreen::init();
  Tracking::instance().logScreenView("s_welcome");
}

std::string ClueScreenWelcome::tapText() const { return Lang::t("INTRO_TAP_TO_BEGIN"); }

engine::Point ClueScreenWelcome::holderCentre() const {
  return {Dimentions::GAME_WIDTH / 2,
          Dimentions::GAME_HEIGHT * (Dimentions::IS_LANDSCAPE ? 0.42 : 0.43)};
}

std::shared_ptr<engine::DisplayObject> ClueScreenWelcome::createClueContent() const {
  const auto words = engine::make<engine::Sprite>();
  const auto name = words->addChild(Atlases::mcGame().createImage("TarsoText"));
  name->setColour(SkinTheme::instance().getColour(ThemeKeys::WELCOME_TARSO_COLOUR));
  const auto secondLine = words->addChild(Atlases::mcGame().createImage("VormiLogo"));
  // Half the total height above zero, so that the stack is centred. Heights of 40 and 60 give 0.9
  // * 100 + 8 = 98, so y starts at -49. The heights are read before the scaling here and after it
  // in the loop, hence the factor only in this line.
  double y = -(WORDS_SCALE * (name->height() + secondLine->height()) + WORDS_GAP) / 2;
  for (const auto& word : {name, secondLine}) {
    word->setScale(WORDS_SCALE);
    word->setPosition(-word->width() / 2, y);
    y += word->height() + WORDS_GAP;
  }
  return words;
}

}  // namespace tarso
