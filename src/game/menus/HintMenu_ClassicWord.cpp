/*
 * Chooses the rows of a word puzzle by level, by launch and by a copy of the hint status taken
 * when the menu was made. Each choice leaves as a signal; the menu itself reveals nothing. The
 * signal for the clue also carries the last point where a finger came down, which a listener set
 * up in init records.
 */
#include "game/menus/HintMenu_ClassicWord.h"

#include "appconfig/packs/TutorialLevels.h"
#include "engine/display/Touch.h"
#include "game/GameInitData.h"
#include "game/GameTypes.h"
#include "locaisation/Lang.h"

namespace tarso {

void HintMenu_ClassicWord::init() {
  HintMenu::init();
  touched.add(this, [this](engine::TouchEvent& event) {
    // Only the beginning of a touch counts. It comes before the release that triggers a button, so
    // the point is up to date when the clue's signal goes out.
    const auto touch = event.touch(*this, engine::TouchPhase::Began);
    if (touch) fingerTouchPoint_ = touch->position;
  });
}

bool HintMenu_ClassicWord::shouldShowAskFriendButton() const {
  // For UGC puzzles the level does not matter.
  return launch().isUGCPuzzle || !launch().comesBefore(TutorialLevels::getLevelAskFriend());
}

void HintMenu_ClassicWord::initSocialButtons() {
  if (!shouldShowAskFriendButton()) return;
  addButton({.label = Lang::t("HINT_ASK_A_FRIEND")},
            {this, [this] { askAFriendSignal.dispatch(); }});
}

void HintMenu_ClassicWord::initFreeHint() {
  if (launch().comesBefore(TutorialLevels::getLevelFreeHint())) return;
  const std::string label =
      Lang::t(status_.showingPartialAnswer ? "HINT_ANOTHER_PIECE" : "HINT_FIRST_PIECE");
  // The same piece is on offer either way, by video if one can pay and for coins if not. Players
  // with noAdsVIP therefore get the priced row.
  if (canVideoPay()) {
    addButton({.label = label, .videoIcon = true},
              {this, [this] { revealWordFreeSignal.dispatch(); }});
  } else {
    addPricedButton(label, SoftCurrencyKeys::CURRENCY_COST_REVEAL_PARTIAL_WORD,
                    {this, [this] { revealWordPartialSignal.dispatch(); }});
  }
}

void HintMenu_ClassicWord::initTypesSpecificButtons() {
  addPricedButton(
      Lang::t(status_.showingPartialAnswer ? "HINT_REVEAL_THE_ANSWER" : "HINT_REVEAL_AN_ANSWER"),
      SoftCurrencyKeys::CURRENCY_COST_REVEAL_WORD, {this, [this] { revealWordSignal.dispatch(); }},
      true);
  // Leaves out just the clue; the row for the answer has been added by then.
  if (launch().getClueType() != GameTypes::MYSTERY_CLUE || status_.mysteryClueRevealed) return;
  addPricedButton(Lang::t("HINT_REVEAL_CLUE"), SoftCurrencyKeys::CURRENCY_COST_REVEAL_CLUE,
                  {this, [this] { revealClueSignal.dispatch(fingerTouchPoint_); }});
}

}  // namespace tarso
