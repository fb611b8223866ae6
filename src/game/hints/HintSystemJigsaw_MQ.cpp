/*
 * Replaces the hint menu on a press with a dialog that names the price, then settles it in a fixed
 * order: free if no advert is called for, else a token, else a video. The token count is read once
 * at the press and handed on to onConfirmed, so that what is charged follows from what the dialog
 * was built with. All three ways end in revealEdges.
 */
#include "game/hints/HintSystemJigsaw_MQ.h"

#include "appconfig/DevBuild.h"
#include "appconfig/packs/TutorialLevels.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "game/GameInitData.h"
#include "game/hints/HintAdverts.h"
#include "game/menus/HintMenu_MQ.h"
#include "locaisation/Lang.h"
#include "models/puzzles/PuzzleData.h"
#include "persistance/UserData.h"
#include "persistance/UserExtras.h"
#include "persistance/store/StoreHintTokens.h"
#include "screens/dialogs/PopupManager.h"
#include "sound/Sounds.h"
#include "ui/buttons/ButtonData.h"

namespace tarso {

/// Else the free hint's button is the way to it.
bool HintSystemJigsaw_MQ::shouldShowHintButtonWithoutVideo() const {
  return launch().isStarterPack() && launch().puzzleData->index == TutorialLevels::getLevelHint();
}

bool HintSystemJigsaw_MQ::shouldShowFreeHintButton() const {
  // Admins skip the test of canHint too. Once the edges are revealed the poll still offers
  // nothing, because the button itself is gone.
  if (DevBuild::instance().adminMode()) return true;
  return HintSystemJigsaw::shouldShowFreeHintButton() &&
         !launch().comesBefore(TutorialLevels::getLevelHint() + 1);
}

bool HintSystemJigsaw_MQ::allowFreeHintWithoutVideo() const {
  return launch().isStarterPack() || !HintAdverts::areDue();
}

bool HintSystemJigsaw_MQ::canShowHintButtonNow() const {
  return edgesAvailable() || HintSystemJigsaw::canShowHintButtonNow();
}

void HintSystemJigsaw_MQ::handleHintPress() {
  hintButtonPressedSignal.dispatch();
  // With 3 tokens the label is the word for free followed by "(3)". With none it names the hint,
  // and gets a video icon if an advert has to pay.
  const int tokens = StoreHintTokens::instance().getTokens();
  const auto reveal = ButtonData::fromLabel(
      tokens > 0 ? Lang::t("PRICE_TAG_FREE") + " (" + std::to_string(tokens) + ")"
                 : engine::toUpper(Lang::t("HINT_REVEAL_EDGES")));
  if (tokens == 0 && !allowFreeHintWithoutVideo()) reveal->iconName = "IconVideo";
  // Reveal must stay first: onConfirmed knows it by index 0.
  ButtonData::List buttons = {reveal};
  if (DevBuild::instance().adminMode()) buttons.push_back(ButtonData::fromLabel("SOLVE"));
  Sounds::playSound(Sounds::SHOW_HINT_2);
  PopupManager::instance().showDialogWithClose(
      "", "", buttons, Lang::t("CTA_SOFT_CANCEL"),
      {this, [this, tokens](int button) { onConfirmed(button, tokens); }});
  // Noted once the dialog has been asked for, whatever the answer will be.
  UserData::extras().setExtraData(UserExtras::DONT_SHOW_FREE_HINT_CONFIRMATION, 1);
  UserData::instance().saveUserData();
}

void HintSystemJigsaw_MQ::onConfirmed(int button, int tokens) {
  if (button != 0) return solveSignal.dispatch();
  // Asked before the tokens, so a player in the starter pack who has 3 still has 3 afterwards.
  // Elsewhere, with adverts due, the same hint leaves 2.
  if (allowFreeHintWithoutVideo()) return revealEdges();
  if (tokens == 0) return playVideoThen({this, &HintSystemJigsaw_MQ::revealEdges});
  StoreHintTokens::instance().spendTokens(1);
  revealEdges();
}

std::shared_ptr<HintMenu> HintSystemJigsaw_MQ::createHintMenu() {
  return listenTo(engine::make<HintMenu_MQ>(launch(), jigsawStatus()));
}

}  // namespace tarso
