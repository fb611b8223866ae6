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
    "FOUND IN A TOOLBOX",
    "... CAKE",
    "SEEN FROM A TRAIN",
    "THEY HAVE SCALES",
    "B-----",
    "KINDS OF KNOT",
    "UNDER THE BED",
    "RED THINGS",
    "... BOARD",
    "MADE OF GLASS",
    "ON A DESERT ISLAND",
    "TREES",
    "AT THE CIRCUS",
    "WORN ON THE HEAD",
    "RIVERS",
    "FULL OF HOLES",
    "IT COMES IN PAIRS",
    "... LIGHT",
    "IN THE PENCIL CASE",
    "DANCES",
    "THINGS THAT MELT",
    "S----",
    "BEFORE BREAKFAST",
    "AT THE HARBOUR",
    "WHAT CATS DO",
    "SUMMER ...",
    "SPICES",
    "ROUND THINGS",
    "A DAY IN THE SNOW",
    "IT TURNS",
    "IN THE ORCHESTRA",
    "WITH A HANDLE",
    "FAIRY TALES",
    "WATER ...",
    "PLANETS",
    "IN GRANDPA'S SHED",
    "THINGS WITH WINGS",
    "SOUP",
    "AT THE HAIRDRESSER'S",
    "CARD GAMES",
    "P------",
    "HEARD AT NIGHT",
    "PARTS OF A SHIP",
    "... HOUSE",
    "IT GROWS BACK",
    "ON THE MENU",
    "STRIPED",
    "LOST IN THE POST",
    "GOOD EXCUSES",
    "WAYS TO WALK",
    "SNOW ...",
    "IN THE ATTIC",
    "MUSHROOMS",
    "AT THE AIRPORT",
    "THINGS TO CLIMB",
    "CHEESE",
    "KEPT IN A POCKET",
    "IT NEEDS BATTERIES",
    "GOES UP, COMES DOWN",
    "BIRDS",
    "BOOK ...",
    "IN DEEP WATER",
    "AT THE MARKET",
    "MORE THAN ENOUGH",
    "THINGS IN A ROW",
};

}  // namespace

void ShuffleWordSpinner::show() {
  if (isShowing()) return;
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
  word_->setY(middle - WORD_TRAVEL);
  engine::tween(word_, WORD_SECONDS)
      .to(engine::Y, middle + WORD_TRAVEL)
      .ease(engine::ease::in)
      .onEnd(this, &ShuffleWordSpinner::onWordPassed);
}

void ShuffleWordSpinner::onWordPassed() {
  if (!finished_ || words_ <= minimum_) return spin();
  const engine::Callback<> finished = std::exchange(finished_, {});
  close();
  finished();
}

void ShuffleWordSpinner::abort() {
  finished_ = {};
  if (isShowing()) close();
}

void ShuffleWordSpinner::close() {
  AppMain::instance().resizeSignal.remove(this);
  engine::stopTweens(word_.get());
  word_.reset();
  std::exchange(holder_, nullptr)->destroy();
}

}  // namespace tarso
