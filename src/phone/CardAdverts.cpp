/*
 * Plays an advert as a card that counts down. show() pauses the game's drawing, puts up a
 * PhoneCard and starts a timer; countDown() renews the text until it takes the card away and
 * reports Closed. card_ doubles as the state: while it is set, the unit isn't loaded and show()
 * refuses.
 */
#include "phone/CardAdverts.h"

#include "engine/data/Jobs.h"
#include "engine/data/Timers.h"
#include "phone/PhoneCard.h"
#include "ports/AppMain.h"

namespace tarso {

using engine::AdvertKind;
using engine::Timers;

namespace {

class CardAdvertUnit : public engine::AdvertUnit {
 public:
  explicit CardAdvertUnit(AdvertKind kind) : kind_(kind) {}

  bool isLoaded() const override { return !card_; }
  bool show() override;

 private:
  void countDown();
  std::string text() const { return "The game goes on in " + std::to_string(seconds_); }

  const AdvertKind kind_;
  std::shared_ptr<PhoneCard> card_;  // while it shows
  int seconds_ = 0;
  int timer_ = 0;
};

bool CardAdvertUnit::show() {
  if (card_) return false;
  AppMain::instance().pauseRendering();
  // Comes before the card, whose first text() reads it.
  seconds_ = CardAdverts::SECONDS;
  card_ = engine::make<PhoneCard>(
      kind_ == AdvertKind::Rewarded ? "An advert with a reward" : "An advert", text());
  timer_ = Timers::instance().every(1000, this, &CardAdvertUnit::countDown);
  engine::Jobs::instance().post(this, [this] { happened.dispatch(Event::Opened); });
  return true;
}

// From 5 the ticks show 4, 3, 2 and 1, and the fifth closes the card.
void CardAdvertUnit::countDown() {
  if (--seconds_ > 0) return card_->setText(text());
  Timers::instance().cancel(timer_);
  // card_ is emptied before Closed goes out, so a listener finds the unit loaded and may call
  // show() again.
  std::exchange(card_, nullptr)->destroy();
  happened.dispatch(Event::Closed);
}

}  // namespace

void CardAdverts::start(const std::string& network, const std::string& /*account*/,
                        const std::string& /*player*/) {
  engine::Jobs::instance().post(this, [this, network] { started.dispatch(network); });
}

std::shared_ptr<engine::AdvertUnit> CardAdverts::unit(const std::string& /*network*/,
                                                      AdvertKind kind, const std::string& /*id*/) {
  return engine::make<CardAdvertUnit>(kind);
}

}  // namespace tarso
