/*
 * Tells the answer of a word puzzle piece by piece or whole, and keeps count in status_ of what
 * has been told. In the hint tutorial a press tells the whole answer at once; otherwise it goes on
 * to the base class. The menu's signals end in revealWholeAnswer or revealAnotherPiece, which set
 * the status and the model's hint word before they dispatch the piece counts. onSolveWordAnswer
 * sets the count back to zero, so that the next word starts from its first piece.
 */
#include "game/hints/HintSystemWord.h"

#include <algorithm>

#include "appconfig/packs/TutorialLevels.h"
#include "appearance/Dimentions.h"
#include "engine/display/Sprite.h"
#include "game/GameInitData.h"
#include "game/menus/HintMenu_ClassicWord.h"
#include "game/models/GameModel.h"
#include "ui/buttons/HintButton.h"

namespace tarso {
namespace {

constexpr double ANOTHER_HINT_Y = 48;       // below the header, and so below the hint word
constexpr double ANOTHER_HINT_SECONDS = 3;  // until the next piece is offered

}  // namespace

// The buttons

void HintSystemWord::initButtons() {
  HintSystem::initButtons();
  // On earlier levels the button is not made at all, so whatever uses anotherHintButton_ has to
  // allow for null.
  if (!launch().comesBefore(TutorialLevels::getLevelFreeHint())) initAnotherHintButton();
}

void HintSystemWord::initAnotherHintButton() {
  anotherHintButton_ = createHintButton("AnotherHintButton", "anotherHint");
  anotherHintButton_->released.add(this, &HintSystemWord::handleHintPress);
}

void HintSystemWord::enterButtonsNormal(double delay) {
  enterButtons(delay, anotherHintButton_.get());
}

void HintSystemWord::enterButtonsAnother() {
  holder().setVisible(true);
  // The usual buttons are sent out first and the one for the next piece enters last, so it alone
  // is left standing.
  for (const auto& button : buttons()) button->exit(false);
  if (anotherHintButton_) anotherHintButton_->enter(ANOTHER_HINT_SECONDS);
}

void HintSystemWord::onResize() {
  HintSystem::onResize();
  // The base class lays out first, so that this height has the last word.
  if (anotherHintButton_ && anotherHintButton_->enabled()) {
    anotherHintButton_->outer()->setY(Dimentions::HEADER_HEIGHT + ANOTHER_HINT_Y);
  }
}

// What a press leads to

void HintSystemWord::handleHintPress() {
  if (!model().getHintWord()) return;  // somebody has sent a puzzle without any
  if (!isHintTutorial()) return HintSystem::handleHintPress();
  hintButtonPressedSignal.dispatch();
  revealWholeAnswer();
}

std::shared_ptr<HintMenu> HintSystemWord::createHintMenu() {
  // The menu takes a copy of status_, so its rows show what was told when it was made; later
  // changes need a new menu.
  const auto menu = engine::make<HintMenu_ClassicWord>(launch(), status_);
  menu->askAFriendSignal.add(this, [this] {
    closeHintMenu();
    askAFriendSignal.dispatch();
  });
  menu->revealWordSignal.add(this, &HintSystemWord::revealWholeAnswer);
  // The piece is not told here but handed on as a callback. By the time it runs the puzzle may be
  // solved, hence the check at the top of revealAnotherPiece.
  menu->revealWordFreeSignal.add(this, [this] {
    handleFreeHint({this, &HintSystemWord::revealAnotherPiece});
  });
  menu->revealWordPartialSignal.add(this, [this] {
    closeHintMenu();
    revealAnotherPiece();
  });
  menu->revealClueSignal.add(this, [this](engine::Point from) {
    closeHintMenu();
    setMysteryClueRevealed();
    revealMysteryClueSignal.dispatch(from);
  });
  return menu;
}

void HintSystemWord::revealWholeAnswer() {
  closeHintMenu();
  status_.showingFullAnswer = true;
  model().setCurrentHintWord(model().getHintWord());
  // The count goes out unchanged, as the number of pieces known before: after two single pieces
  // listeners get 2.
  revealWholeAnswerSignal.dispatch(status_.patialHintNumPieces);
  trackHint();
}

void HintSystemWord::revealAnotherPiece() {
  if (model().puzzleComplete()) return;  // while the advert was on its way
  // Takes the count before it grows. With three pieces the first call dispatches (0, 1) as
  // partial, the second (1, 2), and the third finds 3 >= 3 and dispatches 2 as the whole answer.
  const int known = status_.patialHintNumPieces++;
  // A new word is asked for only when none is being told, so that later pieces go on with the same
  // one.
  if (!model().currentHintWord()) model().setCurrentHintWord(model().getHintWord());
  const int pieces = static_cast<int>(model().currentHintWord()->getTileGroups().size());
  const bool isWhole = status_.patialHintNumPieces >= pieces;
  status_.showingFullAnswer = isWhole;
  status_.showingPartialAnswer = !isWhole;
  if (isWhole) {
    revealWholeAnswerSignal.dispatch(known);
  } else {
    revealPartialAnswerSignal.dispatch(known, status_.patialHintNumPieces);
    enterButtonsAnother();
    // Comes after the entering, because onResize moves the button only while it is enabled.
    onResize();
  }
  trackHint();
}

// The word is found

bool HintSystemWord::isCurrentHintWordFound() const {
  const auto& hinted = model().currentHintWord();
  const AnswerModels& found = model().completedWords();
  // Words are compared by equals(), not by address. Without a current hint word the result is
  // false.
  return hinted && std::any_of(found.begin(), found.end(),
                               [&](const auto& word) { return word->equals(*hinted); });
}

void HintSystemWord::onSolveWordAnswer() {
  status_.showingFullAnswer = status_.showingPartialAnswer = false;
  status_.patialHintNumPieces = 0;
  if (anotherHintButton_) anotherHintButton_->exit(false);
  // After the last word the buttons stay away.
  if (!model().puzzleComplete()) unhideButtons();
  onResize();
}

}  // namespace tarso
