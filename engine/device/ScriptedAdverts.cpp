/*
 * Plays the part of advert networks without showing anything. Units ask the shared conduct how
 * each load or show goes, and pass its choice on as events. The manners are shared by pointer and
 * read at each call, so a change made later also affects units that exist already.
 */
#include "engine/device/ScriptedAdverts.h"

namespace engine {
namespace {

class ScriptedAdvertUnit : public AdvertUnit {
 public:
  ScriptedAdvertUnit(std::shared_ptr<const ScriptedAdverts::Manners> manners, std::string network,
                     bool isLoaded, int& loads)
      : manners_(std::move(manners)),
        network_(std::move(network)),
        isLoaded_(isLoaded),
        loads_(loads) {}

  // A sold-out network hides what was loaded without forgetting it: once soldOut names another,
  // the unit is loaded again.
  bool isLoaded() const override { return isLoaded_ && manners_->soldOut != network_; }

  void load() override {
    ++loads_;
    manners_->conduct.answer(
        this,
        [this] {
          isLoaded_ = true;
          happened.dispatch(Event::Loaded);
        },
        [this] { happened.dispatch(Event::LoadFailed); });
  }

  bool show() override {
    manners_->conduct.answer(
        this,
        [this] {
          happened.dispatch(Event::Opened);
          happened.dispatch(Event::Closed);
        },
        [this] { happened.dispatch(Event::ShowFailed); });
    // This says that the attempt was accepted, not that it worked; a failure comes as ShowFailed.
    return true;
  }

 private:
  const std::shared_ptr<const ScriptedAdverts::Manners> manners_;
  const std::string network_;
  bool isLoaded_;
  // Refers to the counter in ScriptedAdverts, which must therefore outlive its units.
  int& loads_;
};

}  // namespace

void ScriptedAdverts::start(const std::string& network, const std::string& /*account*/,
                            const std::string& /*player*/) {
  // The timer lets start() return before its listeners are told, even with no delay.
  Timers::instance().after(0, this, [this, network] { started.dispatch(network); });
}

std::shared_ptr<AdvertUnit> ScriptedAdverts::unit(const std::string& network, AdvertKind kind,
                                                  const std::string& /*id*/) {
  return make<ScriptedAdvertUnit>(manners, network, kind == AdvertKind::Rewarded, loads);
}

}  // namespace engine
