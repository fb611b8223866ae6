/*
 * Empties every signal of the struct: the two that carry data by name, as their types differ, and
 * the rest through one list, which a new signal without data must join.
 */
#include "game/play/GameViewSignals.h"

namespace tarso {

void GameViewSignals::removeAllListeners() {
  savePuzzleProgressSignal.removeAll();
  savePuzzleSignal.removeAll();
  for (engine::Signal<>* signal :
       {&gameStartedSignal, &clearCurrentProgressSignal, &finishPuzzleSignal, &skipPuzzleSignal,
        &backSignal, &homeSignal, &menuSignal, &restartSignal, &nextSignal, &shuffleSignal,
        &reshuffleSignal, &playBonusSignal, &tryAnotherPackSignal, &createAPuzzleSignal}) {
    signal->removeAll();
  }
}

}  // namespace tarso
