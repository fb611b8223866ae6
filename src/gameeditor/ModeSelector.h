#pragma once

#include <map>
#include <string>

#include "engine/base/Signal.h"
#include "ui/AdminButtonHolder.h"

namespace engine {
class Quad;
}

namespace tarso {

/// The tabs of the editor's modes.
class ModeSelector : public AdminButtonHolder {
 public:
  /// One of GameTypes.
  explicit ModeSelector(std::string gameType) : gameType_(std::move(gameType)) {}

  /// One of EditModes, also when it was chosen already.
  engine::Signal<const std::string&> modeSelectSignal;

  /// Shows that mode as the chosen one, and tells nobody.
  void setMode(const std::string& mode);
  double rowWidth() const;

 protected:
  void init() override;

 private:
  void addTab(const char* label, const char* mode);

  const std::string gameType_;
  std::map<std::string, double> places_;  // of the tabs, by their modes
  std::shared_ptr<engine::Quad> highlight_;
};

}  // namespace tarso
