#include "ui/MenuGround.h"

#include "ports/AppMain.h"
#include "resources/Backgrounds.h"

namespace tarso {

void MenuGround::init() {
  Sprite::init();
  setTouchable(false);
  AppMain::instance().resizeSignal.add(this, &MenuGround::draw);
  draw();
}

void MenuGround::draw() {
  removeChildren();
  addChild(Backgrounds::instance().createMenuBg());
}

}  // namespace tarso
