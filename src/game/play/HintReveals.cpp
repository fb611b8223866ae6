/*
 * Carries out the hints that the hint system asks for and shows them in the header, on the hud or
 * on the board. The one hint system is also kept as its word and jigsaw kinds; a cast that doesn't
 * fit is null, and init() listens only to the kind that is there. A revealed clue and revealed
 * edges end in `saveNeeded`, while an answer asks through `boardNeedsFitting` for the room it
 * takes, until onWordsFound() removes it.
 */
#include "game/play/HintReveals.h"

#include "appearance/Dimentions.h"
#include "engine/display/Properties.h"
#include "engine/motion/Tween.h"
#include "game/hints/HintSystemJigsaw.h"
#include "game/hints/HintSystemWord.h"
#include "game/hints/HintWordView.h"
#include "game/hints/JigsawCountdown.h"
#include "game/models/GameModelJigsaw.h"
#include "game/play/PlayTable.h"
#include "game/play/PuzzleClue.h"
#include "game/play/PuzzleToolTip.h"
#include "persistance/UserData.h"
#include "persistance/UserExtras.h"
#include "services/gameservices/GameServiceManager.h"
#include "sound/Sounds.h"
#include "ui/header/HeaderViewGame.h"

namespace tarso {
namespace {

constexpr double HINT_WORD_GAP = 2;  // below the header
constexpr double ENTRY_SECONDS = 2;
constexpr double HUSHED = 0.5;  // of the pad behind the sound of a hint

double hintWordTop() { return Dimentions::HEADER_HEIGHT + HINT_WORD_GAP; }

}  // namespace

// The casts read the member, as the parameter has been moved from by then. This needs
// `hintSystem_` to be declared before `words_` and `jigsaw_`.
HintReveals::HintReveals(PuzzleInPlay puzzle, std::shared_ptr<HintSystem> hintSystem,
                         engine::Sprite& hud)
    : puzzle_(std::move(puzzle)),
      hintSystem_(std::move(hintSystem)),
      words_(std::dynamic_pointer_cast<HintSystemWord>(hintSystem_)),
      jigsaw_(std::dynamic_pointer_cast<HintSystemJigsaw>(hintSystem_)),
      hud_(hud) {}

HintReveals::~HintReveals() = default;

void HintReveals::init() {
  Object::init();
  hintSystem_->hintButtonPressedSignal.add(this, &HintReveals::handleHintPress);
  if (words_) listenToWords();
  if (jigsaw_) listenToJigsaw();
}

void HintReveals::listenToWords() {
  words_->askAFriendSignal.add(this, [this] { askAFriendSignal.dispatch(); });
  words_->revealMysteryClueSignal.add(this, &HintReveals::revealMysteryClue);
  words_->revealWholeAnswerSignal.add(this, &HintReveals::revealWholeAnswer);
  words_->revealPartialAnswerSignal.add(this, &HintReveals::revealAnswer);
  // The clue may have been revealed before this object was made, and the hint system has to be
  // told.
  if (puzzle_.clue.isRevealed()) words_->setMysteryClueRevealed();
}

void HintReveals::listenToJigsaw() {
  jigsaw_->revealEdgesSignal.add(this, &HintReveals::revealEdges);
  // The cast is unchecked and rests on a jigsaw's hint system coming together with a jigsaw's
  // model.
  const auto& model = static_cast<GameModelJigsaw&>(puzzle_.table.model());
  if (model.revealedEdges) jigsaw_->setEdgesRevealed();
  if (model.revealedOnionSkin) jigsaw_->setOnionSkinRevealed();
}

void HintReveals::handleHintPress() {
  puzzle_.table.camera().stopSlowDrift();
  puzzle_.toolTip.leave();
}

void HintReveals::countHint() {
  UserData::extras().incrementExtraDataValue(UserExtras::TOTAL_HINTS);
}

// The clue

void HintReveals::revealMysteryClue(engine::Point from) {
  puzzle_.table.camera().stopSlowDrift();
  GameServiceManager::instance().submitAchievement("hintDone");
  Sounds::playSound(Sounds::FINISH, HUSHED);
  Sounds::playSound(Sounds::HINT_REVEAL_CLUE);
  // Comes before the header is filled, so that the text is read from a clue already revealed.
  puzzle_.clue.reveal();
  puzzle_.header.revealText(puzzle_.clue.text(), from);
  words_->setMysteryClueRevealed();
  countHint();
  // Sent last, when the clue and the count of hints have both changed.
  saveNeeded.dispatch();
}

// An answer

void HintReveals::revealWholeAnswer(int alreadyRevealed) {
  const auto& word = puzzle_.table.model().currentHintWord();
  revealAnswer(alreadyRevealed, static_cast<int>(word->getTileGroups().size()));
}

void HintReveals::revealAnswer(int alreadyRevealed, int toReveal) {
  puzzle_.table.camera().stopSlowDrift();
  // A further hint makes a new view for the word, so the one before has to go first.
  if (hintWord_) hintWord_->destroy();
  const auto& word = puzzle_.table.model().currentHintWord();
  hintWord_ = hud_.addChild(engine::make<HintWordView>(*word, alreadyRevealed, toReveal));
  enterHintWord(alreadyRevealed == 0);
  Sounds::playSound(Sounds::FINISH, HUSHED);
  Sounds::playSound(Sounds::HINT_REVEAL_CLUE, 0.7);
  // Sent only after `hintWord_` is set, since coveredHeight() counts the word from then on.
  boardNeedsFitting.dispatch();
  hintSystem_->hideButtons();
  countHint();
}

void HintReveals::enterHintWord(bool isFirst) {
  hintWord_->setY(hintWordTop());
  // A later part of the answer takes its place at once, where the one before stood; only the first
  // one glides in.
  if (!isFirst) return;
  // Starts one word's height below its place and unseen, and the tween brings it up.
  hintWord_->setY(hintWordTop() + HintWordView::HEIGHT);
  hintWord_->setAlpha(0);
  engine::tween(hintWord_, ENTRY_SECONDS)
      .to(engine::Y, hintWordTop())
      .to(engine::ALPHA, 1)
      .ease(engine::ease::strongOut);
}

// Counts the word alone, without the header or the gap of 2 between them.
double HintReveals::coveredHeight() const { return hintWord_ ? HintWordView::HEIGHT : 0; }

void HintReveals::onResize() {
  if (!hintWord_) return;
  // An entry still under way would go on changing height and alpha, so it is stopped and its end
  // values are set directly.
  engine::stopTweens(hintWord_.get());
  hintWord_->setY(hintWordTop());
  hintWord_->setAlpha(1);
  hintWord_->onResize();
}

void HintReveals::onWordsFound() {
  // Any find resets these timers; what follows is only for the word that the hint is about.
  hintSystem_->resetHilightTimers();
  if (!words_ || !words_->isCurrentHintWordFound()) return;
  GameServiceManager::instance().submitAchievement("hintDone");
  // Called while the model still has its hint word, which removeHintWord() then takes away.
  words_->onSolveWordAnswer();
  removeHintWord();
}

void HintReveals::removeHintWord() {
  puzzle_.table.model().setCurrentHintWord(nullptr);
  // The member is emptied before the view is destroyed, so coveredHeight() gives 0 from here on.
  // The model forgets its word even when no view was shown.
  if (hintWord_) std::exchange(hintWord_, nullptr)->destroy();
}

// A jigsaw

void HintReveals::revealEdges() {
  puzzle_.table.utils().revealEdges(true);
  // There may be no countdown to pause.
  if (jigsaw_->countdown()) jigsaw_->countdown()->pauseTimer();
  Sounds::playSound(Sounds::FINISH, HUSHED);
  Sounds::playSound(Sounds::HINT_REVEAL_CLUE, HUSHED);
  // Set before the save is asked for, so that the model already holds it; listenToJigsaw() reads
  // it to tell a new hint system.
  static_cast<GameModelJigsaw&>(puzzle_.table.model()).revealedEdges = true;
  saveNeeded.dispatch();
}

void HintReveals::destroy() {
  // The word was added to the hud, so it has to be ended here and not just let go.
  if (hintWord_) hintWord_->destroy();
  markDestroyed();
}

}  // namespace tarso
