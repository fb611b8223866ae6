#include "gameeditor/EditorUIUser.h"

#include "appearance/Dimentions.h"
#include "appearance/ThemeKeys.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "game/GameTypes.h"
#include "sound/Sounds.h"
#include "ui/UIFactory.h"
#include "ui/buttons/ButtonData.h"
#include "ui/buttons/UIButtonBase.h"

namespace tarso {

using engine::make;
using engine::Sprite;

namespace {

// Of the buttons' middles, from the panel's upper edge.
constexpr double FIRST_BUTTON_Y = 30;
constexpr double SECOND_BUTTON_Y = 85;
constexpr double PANEL_HEIGHT = 115;

}  // namespace

double EditorUIUser::bottomOffset() {
  return Dimentions::ALLOW_FOR_NOTCH ? BUTTONS_BOTTOM_OFFSET_WITH_HOMEBAR : BUTTONS_BOTTOM_OFFSET;
}

ScreenPadding EditorUIUser::getScreenPadding() const {
  if (Dimentions::IS_LANDSCAPE) return {.right = BUTTONS_RIGHT_OFFSET};
  return {.bottom = bottomOffset()};
}

void EditorUIUser::initViews() {
  panel_ = addChild(make<Sprite>());
  panel_->setVisible(false);
  onResize();
}

void EditorUIUser::onResize() {
  if (!panel_) return;
  panel_->removeChildren();
  liveButtons_.clear();
  const double width =
      (Dimentions::IS_LANDSCAPE ? BUTTON_WIDTH_LANDSCAPE : BUTTON_WIDTH_PORTRAIT) + 2 * PANEL_PAD;
  panel_->addChild(UIFactory::createShade(width, PANEL_HEIGHT))->setX(-width / 2);
  const auto ground = panel_->addChild(UIFactory::createThemeImage(ThemeKeys::PANEL_BG));
  ground->setSize(width, PANEL_HEIGHT);
  ground->setX(-width / 2);
  addButton("REGENERATE", "IconRestore", FIRST_BUTTON_Y)
      ->released.add(this, &EditorUIUser::regenerate);
  addButton("NEXT", "", SECOND_BUTTON_Y)->released.add(this, [this] { handleLayoutFinished(); });
  setLive(isLive_);

  panel_->setPosition(Dimentions::IS_LANDSCAPE
                          ? Dimentions::GAME_WIDTH - BUTTONS_RIGHT_OFFSET + width / 2
                          : Dimentions::GAME_WIDTH / 2,
                      Dimentions::GAME_HEIGHT - bottomOffset());
}

std::shared_ptr<UIButtonBase> EditorUIUser::addButton(const char* label, const char* icon,
                                                      double y) {
  const double width = Dimentions::IS_LANDSCAPE ? BUTTON_WIDTH_LANDSCAPE : BUTTON_WIDTH_PORTRAIT;
  std::shared_ptr<UIButtonBase> button;
  for (const bool disabled : {true, false}) {
    const auto data = ButtonData::fromLabel(label);
    data->iconName = icon;
    data->disabled = disabled;
    button = panel_->addChild(UIFactory::createButton(data, width));
    button->setY(y);
  }
  liveButtons_.push_back(button);
  return button;
}

void EditorUIUser::showInitialView(bool) { panel_->setVisible(true); }
void EditorUIUser::showPostPuzzleGeneratedView() { panel_->setVisible(true); }

void EditorUIUser::showUGCBusy() { setLive(false); }
void EditorUIUser::hideUGCBusy() { setLive(true); }

void EditorUIUser::setLive(bool isLive) {
  isLive_ = isLive;
  for (const auto& button : liveButtons_) button->setVisible(isLive);
}

void EditorUIUser::regenerate() {
  Sounds::playSound(Sounds::CONFIRM);
  if (gameType() == GameTypes::JIGSAW) jigsawLayoutSignal.dispatch();
  if (gameType() == GameTypes::WORD) wordLayoutSignal.dispatch();
}

}  // namespace tarso
