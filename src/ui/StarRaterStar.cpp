#include "ui/StarRaterStar.h"

#include "resources/Atlases.h"

namespace tarso {

void StarRaterStar::init() {
  Sprite::init();
  addChild(Atlases::mcGame().createImage("StarEmpty"));
  full_ = addChild(Atlases::mcGame().createImage("StarFull"));
  turnOff();
}

}  // namespace tarso
