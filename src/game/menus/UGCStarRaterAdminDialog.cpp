#include "game/menus/UGCStarRaterAdminDialog.h"

#include "engine/base/Json.h"
#include "engine/text/TextField.h"
#include "resources/Atlases.h"
#include "ui/RadioButton.h"
#include "ui/RadioButtonSet.h"
#include "ui/StarRater.h"
#include "ui/buttons/UIButtonBase.h"

namespace tarso {
namespace {

constexpr double LABEL_X = 20;
constexpr double CHOICE_X = 83;      // right of the labels
constexpr double CHOICE_REACH = 15;  // into the next one's empty edge
constexpr double CHOICE_RISE = 11;   // the text of a choice lies that far below its top
constexpr double LINE_STEP = 40;
constexpr double LABEL_SIZE = 18;

}  // namespace

void UGCStarRaterAdminDialog::draw() {
  const auto title = drawLine("RATE THIS PUZZLE", 22, OUTER_PADDING + 10, true);
  double y = title->y() + title->height() + 20;
  drawLine("WEIGHT:", LABEL_SIZE, y)->setX(LABEL_X);
  weightSelector_ = drawChoices({{2, "x2"}, {10, "x10"}, {50000, "x50k"}}, y, 62);
  weightSelector_->selectItemWithValue(weighting);

  y += LINE_STEP;
  drawLine("RATING:", LABEL_SIZE, y)->setX(LABEL_X);
  drawStars(y - 5, CHOICE_X + 10, 0.65);

  y += LINE_STEP;
  drawLine("PRIVACY:", LABEL_SIZE, y)->setX(LABEL_X);
  privacySelector_ = drawChoices({{"public", "PUBLIC"}, {"private", "PRIVATE"}}, y, 92);
  privacySelector_->selectItemWithValue(existingPrivacy_.empty() ? "public" : existingPrivacy_);

  y += 60;
  drawConfirmButtons(y);
  privacySelector_->updatedSignal.add(this, [this] { letConfirm(); });
  endPanelAt(y + UIButtonBase::HEIGHT);
}

std::shared_ptr<RadioButtonSet> UGCStarRaterAdminDialog::drawChoices(
    const std::vector<Choice>& choices, double y, double step) {
  std::vector<std::shared_ptr<RadioButton>> buttons;
  for (const Choice& choice : choices) {
    const auto button = panelView()->addChild(engine::make<RadioButton>(
        choice.value, choice.label, "", Atlases::mcGame(), step + CHOICE_REACH));
    button->setPosition(CHOICE_X + step * buttons.size(), y - CHOICE_RISE);
    buttons.push_back(button);
  }
  return engine::make<RadioButtonSet>(buttons);
}

void UGCStarRaterAdminDialog::confirm() {
  weighting = weightSelector_->value().get<int>();
  finished.dispatch(stars().getValue(), weighting, privacySelector_->value().get<std::string>());
}

}  // namespace tarso
