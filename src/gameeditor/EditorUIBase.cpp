#include "gameeditor/EditorUIBase.h"

#include "sound/Sounds.h"

namespace tarso {

void EditorUIBase::init() {
  Sprite::init();
  addedToStage.addOnce(this, &EditorUIBase::initViews);
}

void EditorUIBase::handleLayoutFinished() {
  Sounds::playSound(Sounds::FORWARD);
  finshedPuzzleDesignSignal.dispatch();
}

}  // namespace tarso
