#include "game/menus/UGCStarRaterDialog.h"

#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "resources/Fonts.h"
#include "ui/ButtonWrapper3.h"
#include "ui/StarRater.h"
#include "ui/UIFactory.h"
#include "ui/buttons/ButtonData.h"
#include "ui/buttons/UIButtonBase.h"

namespace tarso {
namespace {

constexpr double TITLE_SIZE = 22;
constexpr double CAPTION_SIZE = 18;
constexpr double OK_WIDTH = PanelBase::PANEL_WIDTH - 2 * PanelBase::OUTER_PADDING;

}  // namespace

void UGCStarRaterDialog::drawContent() {
  const auto ground = addContentBg();
  draw();
  ground->setHeight(height_ - 2 * OUTER_PADDING);
}

void UGCStarRaterDialog::draw() {
  double y = OUTER_PADDING + 10;
  drawLine("RATE THIS PUZZLE", TITLE_SIZE, y, true);
  if (StoreSpecialCodes::instance().isTarsoModerator()) {
    y += 28;
    drawLine("As a moderator your vote is weighted", CAPTION_SIZE, y);
  }
  y = drawStars(y + 55) + 30;
  drawConfirmButtons(y);
  y += UIButtonBase::HEIGHT;
  if (showSkipButton_)
    drawSkipLine(y + INNER_PADDING);
  else
    endPanelAt(y);
}

std::shared_ptr<engine::TextField> UGCStarRaterDialog::drawLine(const std::string& text,
                                                                double fontSize, double y,
                                                                bool isTitle) {
  const engine::Colour colour = SkinTheme::instance().getColour(
      isTitle ? ThemeKeys::PANEL_TITLE_COLOUR : ThemeKeys::PANEL_TEXT_COLOUR);
  const auto line =
      panelView()->addChild(UIFactory::createLine(text, Fonts::getTextFormat(fontSize, colour)));
  line->setPosition((PANEL_WIDTH - line->width()) / 2, y);
  line->setTouchable(false);
  return line;
}

double UGCStarRaterDialog::drawStars(double y, std::optional<double> x, double scale) {
  enjoymentRater_ = panelView()->addChild(engine::make<StarRater>());
  enjoymentRater_->setScale(scale);
  enjoymentRater_->updated.add(this, &UGCStarRaterDialog::letConfirm);
  const engine::Rect stars = enjoymentRater_->bounds(panelView().get());
  const double left = x.value_or((PANEL_WIDTH - stars.width) / 2);
  enjoymentRater_->setPosition(left - stars.left(), y - stars.top());
  return y + stars.height;
}

/// The one below can't be pressed; that above it comes with the first choice.
void UGCStarRaterDialog::drawConfirmButtons(double y) {
  for (const bool works : {false, true}) {
    const auto data = ButtonData::fromLabel("OK");
    data->disabled = !works;
    confirmButton_ = panelView()->addChild(UIFactory::createButton(data, OK_WIDTH));
    confirmButton_->setPosition(PANEL_WIDTH / 2, y + UIButtonBase::HEIGHT / 2);
  }
  confirmButton_->setVisible(false);
  confirmButton_->released.add(this, [this] { confirm(); });
}

void UGCStarRaterDialog::letConfirm() { confirmButton_->setVisible(true); }

void UGCStarRaterDialog::confirm() {
  const int enjoyment = enjoymentRater_->getValue();
  const bool isExtreme = enjoyment == 1 || enjoyment == StarRater::NUM_STARS;
  const bool isModerator = StoreSpecialCodes::instance().isTarsoModerator();
  finished.dispatch(enjoyment, isModerator ? (isExtreme ? 5 : 3) : 1, "");
}

void UGCStarRaterDialog::drawSkipLine(double y) {
  const auto line = drawLine("Just skip", 16, y + 16);
  const double bottom = line->y() + line->height() + 16;
  const auto button = UIFactory::createInvisButton(PANEL_WIDTH, bottom - y);
  panelView()->addChild(button->display())->setPosition(0, y);
  button->pressed.add(this, [this] { skipped.dispatch(); });
  endPanelAt(bottom);
}

void UGCStarRaterDialog::endPanelAt(double bottom) { height_ = bottom + OUTER_PADDING; }

}  // namespace tarso
