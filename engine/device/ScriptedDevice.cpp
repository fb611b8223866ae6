#include "engine/device/ScriptedDevice.h"

#include "engine/data/Jobs.h"

namespace engine {
namespace {

class ScriptedAdvertUnit : public AdvertUnit {
 public:
  bool isLoaded() const override { return isLoaded_; }

  void load() override {
    isLoaded_ = true;
    tell(Event::Loaded);
  }

  bool show() override {
    if (!std::exchange(isLoaded_, false)) return false;
    tell(Event::Opened);
    tell(Event::Closed);
    return true;
  }

 private:
  void tell(Event event) {
    Jobs::instance().post(this, [this, event] { happened.dispatch(event); });
  }

  bool isLoaded_ = false;
};

}  // namespace

void ScriptedPhotoLibrary::pick() {
  Jobs::instance().post(this, [this] {
    if (photo.empty())
      cancelled.dispatch();
    else
      picked.dispatch(photo);
  });
}

bool ScriptedAdverts::isSupported(const std::string& /*network*/) const { return true; }

void ScriptedAdverts::start(const std::string& network, const std::string& /*account*/,
                            const std::string& /*player*/) {
  Jobs::instance().post(this, [this, network] { started.dispatch(network); });
}

std::shared_ptr<AdvertUnit> ScriptedAdverts::unit(const std::string& /*network*/,
                                                  AdvertKind /*kind*/, const std::string& /*id*/) {
  return make<ScriptedAdvertUnit>();
}

}  // namespace engine
