#pragma once

#include <optional>

#include "engine/base/Signal.h"
#include "engine/display/Sprite.h"
#include "screens/transit/TransitConfig.h"

namespace engine {
class TextField;
}

namespace tarso {

class TransitScreenContent;

/// Hides a change of screen, and takes all touches meanwhile: the menu's ground with the busy
/// symbol, or the game as it will look in a moment.
///
///     TransitScreen::transitConfig = {.type = TransitTypes::BETWEEN_PACK_PUZZLES, ...};
///     cover_->enterComplete.addOnce(this, &Screens::loadNext);
///     cover_->enter();
class TransitScreen : public engine::Sprite {
 public:
  /// Taken by the next enter(). Without it the cover is the plain one.
  static inline std::optional<TransitConfig> transitConfig;

  /// Only while it has not entered.
  void enter();
  engine::Signal<> enterComplete;  ///< the cover can be seen: time for slow work
  bool entered() const { return entered_; }

  /// Nothing happens unless it has entered.
  void exit();
  /// It has left, which may be told before exit() returns.
  engine::Signal<> exitComplete;

  /// Below the middle, on covers that have room for it. It also says that something has happened.
  void setText(const std::string& text);

  /// Nothing has happened for a while. From now on the player may give up waiting.
  engine::Signal<> waitIsLong;
  /// He has. The cover stays: whoever hears this brings another screen.
  engine::Signal<> givenUp;

 protected:
  void init() override;

 private:
  void buildBackground();
  void showContent(const TransitConfig& config);
  void addMessage();
  void placeMessage();
  void waitAnew();
  void stopWaiting();
  void offerWayOut();
  void tellEntered();
  void finishExit();
  void onResize();

  bool entered_ = false;
  bool leaving_ = false;
  bool offersWayOut_ = false;
  std::shared_ptr<engine::DisplayObject> blocker_;
  std::shared_ptr<engine::Sprite> background_;
  std::shared_ptr<TransitScreenContent> content_;
  std::shared_ptr<engine::TextField> message_;
};

}  // namespace tarso
