/*
 * Runs made-up clues through the disc until the real one is there. Each word is one short tween,
 * and its end leads to onWordPassed(), which either starts the next word or stops. Stopping takes
 * both a callback in finished_ and enough words, so the callback may be given before or during the
 * spin. The holder lies on a global layer and is therefore removed by close(), not by a screen.
 */
#include "screens/transit/ShuffleWordSpinner.h"

#include <array>
#include <utility>

#include "engine/base/Random.h"
#include "engine/display/Properties.h"
#include "engine/motion/Tween.h"
#include "ports/AppMain.h"
#include "screens/cluescreens/ClueDisc.h"
#include "ui/GlobalLayers.h"

namespace tarso {
namespace {

constexpr int LEAST_WORDS = 10;
constexpr int LEAST_WORDS_SHORT = 5;
constexpr double WORD_SECONDS = 0.05;
constexpr double WORD_TRAVEL = 5;  // to both sides of its place

// In the manner of real ones.
constexpr std::array SHUFFLE_WORDS = {
    "WHO ATE MY SANDWICH?",
    "... CAKE",
    "IT ONLY LOOKS EASY",
    "TICK, TOCK!",
    "B-----",
    "NOT WITHOUT MY TEDDY",
    "WHO'S UNDER THE BED?",
    "THAT'S THE LAST STRAW!",
    "... BOARD",
    "HANDLE WITH CARE",
    "WHERE ARE MY GLASSES?",
    "GOES WITHOUT A PUSH",
    "ARE WE THERE YET?",
    "A BIG FAN OF ...",
    "ROUND AND ROUND IT GOES",
    "HANG IN THERE!",
    "IT COMES IN PAIRS",
    "... LIGHT",
    "SHARPER THAN IT LOOKS",
    "LET'S DANCE!",
    "GONE BY SUMMER",
    "S----",
    "BEFORE BREAKFAST",
    "SPLASH!",
    "DO NOT FEED",
    "THE DOG DID IT",
    "A PINCH OF ...",
    "CATCH ME IF YOU CAN",
    "SNOWED IN",
    "ONE GOOD TURN",
    "STRIKE A CHORD",
    "GET A GRIP!",
    "ONCE UPON A TIME",
    "WATER ...",
    "OUT OF THIS WORLD",
    "GRANDPA CAN FIX IT",
    "ON A WING AND A PRAYER",
    "TOO HOT!",
    "SNIP, SNIP!",
    "HIDDEN UP A SLEEVE",
    "P------",
    "BUMP IN THE NIGHT",
    "ALL ABOARD!",
    "... HOUSE",
    "IT GROWS BACK",
    "WAITER, THERE'S A FLY!",
    "EARNED ITS STRIPES",
    "LOST IN THE MAIL",
    "THE CAT'S EXCUSES",
    "ONE STEP AT A TIME",
    "LUCKY ...",
    "NOBODY GOES UP THERE",
    "POPS UP OVERNIGHT",
    "NOTHING TO DECLARE",
    "UP, UP AND AWAY!",
    "SAY CHEESE!",
    "DEEP IN MY POCKET",
    "BATTERIES NOT INCLUDED",
    "WHAT GOES UP ...",
    "FREE AS A BIRD",
    "BY THE BOOK",
    "IN DEEP WATER",
    "TWO FOR A DOLLAR",
    "MORE THAN ENOUGH",
    "WAIT YOUR TURN!",
};

}  // namespace

void ShuffleWordSpinner::show() {
  if (isShowing()) return;
  // The wish for a short spin is used up here. A show() that returns above leaves it for the next
  // one.
  minimum_ = std::exchange(nextIsShort_, false) ? LEAST_WORDS_SHORT : LEAST_WORDS;
  words_ = 0;
  holder_ = GlobalLayers::instance().transitHolder->addChild(engine::make<engine::Sprite>());
  holder_->setTouchable(false);
  AppMain::instance().resizeSignal.add(this, &ShuffleWordSpinner::place);
  place();
  spin();
}

void ShuffleWordSpinner::place() const { holder_->setPosition(ClueDisc::centre()); }

void ShuffleWordSpinner::spin() {
  ++words_;
  // Any but the last one.
  const std::size_t step = 1 + engine::Random::instance().index(SHUFFLE_WORDS.size() - 1);
  lastWord_ = (lastWord_ + step) % SHUFFLE_WORDS.size();
  if (word_) word_->destroy();
  word_ =
      holder_->addChild(ClueDisc::createText("", SHUFFLE_WORDS[lastWord_], ClueDisc::colours()));
  const double middle = word_->y();
  // The word starts 5 above its place and ends 5 below it.
  word_->setY(middle - WORD_TRAVEL);
  engine::tween(word_, WORD_SECONDS)
      .to(engine::Y, middle + WORD_TRAVEL)
      .ease(engine::ease::in)
      .onEnd(this, &ShuffleWordSpinner::onWordPassed);
}

void ShuffleWordSpinner::onWordPassed() {
  // The word that has just passed is already counted, and the minimum itself is not enough: with
  // 10 it ends after the 11th word at the earliest, about 0.55 seconds, and with 5 after the 6th.
  if (!finished_ || words_ <= minimum_) return spin();
  // Taken out first, so that the next spin doesn't find it, and called last, when show() works
  // again.
  const engine::Callback<> finished = std::exchange(finished_, {});
  close();
  finished();
}

void ShuffleWordSpinner::abort() {
  // Cleared even when nothing shows, as a callback may have been set ahead of show().
  finished_ = {};
  if (isShowing()) close();
}

void ShuffleWordSpinner::close() {
  AppMain::instance().resizeSignal.remove(this);
  // A tween left running would end in onWordPassed() and spin on without a holder. The word itself
  // goes with the holder, its parent.
  engine::stopTweens(word_.get());
  word_.reset();
  std::exchange(holder_, nullptr)->destroy();
}

}  // namespace tarso
