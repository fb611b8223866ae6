#include "ui/TitleAdminButtons.h"

#include "appconfig/DevBuild.h"
#include "ports/Shell.h"
#include "screens/mainmenu/MenuSignalTypes.h"
#include "sound/Sounds.h"
#include "ui/AdminButton.h"
#include "ui/AdminButtonHolder.h"
#include "ui/JumpToDateView.h"
#include "ui/UIFactory.h"
#include "utils/SignalDispatcher.h"

namespace tarso {

using engine::make;

TitleAdminButtons::~TitleAdminButtons() = default;

void TitleAdminButtons::init() {
  Sprite::init();
  holder_ = addChild(make<AdminButtonHolder>());
  if (!DevBuild::instance().adminMode()) return;
  constexpr double ROW = 30;
  showAdminButton_ = addButton("ADMIN: OFF", 0, &TitleAdminButtons::toggleAdminMode);
  hideAdminButton_ = addButton("ADMIN: ON", 0, &TitleAdminButtons::toggleAdminMode);
  addButton("RESET DATA", ROW, &TitleAdminButtons::resetData);
  addButton("PACKLIST", 2 * ROW, &TitleAdminButtons::updatePackList);
  jumpToDateView_ = make<JumpToDateView>(0, 3 * ROW, *holder_);
  showAdminMode();
}

std::shared_ptr<AdminButton> TitleAdminButtons::addButton(const char* label, double y,
                                                          Handler released) {
  const auto button = UIFactory::createAdminButton(label);
  button->setY(y);
  button->released.add(this, released);
  holder_->addButton(button);
  return button;
}

void TitleAdminButtons::toggleAdminMode() {
  DevBuild::instance().toggleAdminMode();
  Sounds::playSound(Sounds::FORWARD);
  showAdminMode();
}

void TitleAdminButtons::showAdminMode() {
  const bool isOn = DevBuild::instance().adminMode();
  showAdminButton_->setVisible(!isOn);
  hideAdminButton_->setVisible(isOn);
  Shell::instance().updateStagingLabel();
}

void TitleAdminButtons::resetData() {
  Sounds::playSound(Sounds::SUCCESS);
  signalDispatcher_->signal.dispatch(MenuSignalTypes::RESET_DATA, {});
}

void TitleAdminButtons::updatePackList() {
  Sounds::playSound(Sounds::FORWARD);
  signalDispatcher_->signal.dispatch(MenuSignalTypes::UPDATE_PACKLIST, {});
}

void TitleAdminButtons::destroy() {
  if (jumpToDateView_) jumpToDateView_->destroy();
  Sprite::destroy();
}

}  // namespace tarso
