#include "screens/dialogs/levelsummary/LevelSummaryView2.h"

#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Text.h"
#include "engine/display/Properties.h"
#include "engine/motion/Tween.h"
#include "engine/text/TextField.h"
#include "locaisation/Lang.h"
#include "models/levels/LevelModel.h"
#include "resources/Fonts.h"
#include "screens/dialogs/levelsummary/ProgressRingBig.h"

namespace tarso {
namespace {

constexpr double MIDDLE = ProgressRingBig::RING_SIZE / 2;
constexpr double NUMBER_GAP = 5;
constexpr double PULSE_SECONDS = 0.5;

}  // namespace

void LevelSummaryView2::init() {
  Sprite::init();
  setTouchable(false);
  ring_ = addChild(engine::make<ProgressRingBig>());
  texts_ = addChild(engine::make<engine::Sprite>());
  texts_->setPosition(MIDDLE, MIDDLE);
  label_ = addText(Fonts::FONT_SIZE_MEDIUM);
  label_->setText(Lang::t("LEVEL_NUM_SHORT", "<NUMBER>", ""));
  number_ = addText(Fonts::FONT_SIZE_HUGER);

  const LevelModel& model = LevelModel::instance();
  const int level = model.getLevel();
  if (!levelUp_) {
    ring_->update(model.getPiecesAvailable(), model.getPiecesRequiredForLevelUp());
    return setLevelAndPositionText(level);
  }
  setLevelAndPositionText(level - 1);
  ring_->animationFinished.add(this, [this, level] { setLevelAndPositionText(level, true); });
  ring_->buildAndShine();
}

std::shared_ptr<engine::TextField> LevelSummaryView2::addText(double size) {
  const auto colour = SkinTheme::instance().getColour(ThemeKeys::MENU_ITEM_TEXT_COLOUR);
  const auto text = texts_->addChild(engine::make<engine::TextField>(
      1, 1, "",
      Fonts::getTextFormat(size, colour, engine::HorizontalAlign::Left, engine::VerticalAlign::Top,
                           true)));
  text->setSizing(engine::TextField::Sizing::Both);
  return text;
}

/// Both stand on one line, in the middle together.
void LevelSummaryView2::setLevelAndPositionText(int level, bool pulse) {
  number_->setText(std::to_string(level));
  const double width = label_->width() + NUMBER_GAP + number_->width();
  number_->setPosition(width / 2 - number_->width(), -number_->height() / 2);
  label_->setPosition(
      -width / 2, number_->y() + number_->layout().baselineOf(0) - label_->layout().baselineOf(0));
  if (!pulse) return;
  const auto& ring = ring_->ringContent();
  texts_->setScale(1.1);
  ring->setScale(1.05);
  engine::tween(texts_, PULSE_SECONDS).to(engine::SCALE, 1);
  engine::tween(ring, PULSE_SECONDS).to(engine::SCALE, 1);
}

}  // namespace tarso
