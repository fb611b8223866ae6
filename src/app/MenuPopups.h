#pragma once

#include <memory>
#include <string>

#include "engine/base/JsonForward.h"
#include "engine/base/Signal.h"

namespace tarso {

class MenuCodeEnterScreen;

/// The popups with which menus tell the news and ask for codes. What follows is the owner's affair;
/// the popup has closed by then.
class MenuPopups : public engine::Object {
 public:
  /// Where an article leads, see Navigation::handleInternalAction().
  engine::Signal<const std::string&, const engine::Json&> actionSignal;
  engine::Signal<const std::string&> puzzleCodeSignal;
  // Support codes that clear the player's data.
  engine::Signal<> resetSoftSignal;
  engine::Signal<> resetHardSignal;

  void showNews();
  void showPuzzleCode(const std::string& typed = {});
  /// Of the jigsaw edition alone.
  void showPromoCode();

 private:
  void showCode(const std::shared_ptr<MenuCodeEnterScreen>& popup);
  void closeWithMessage(std::string title, std::string caption);
};

}  // namespace tarso
