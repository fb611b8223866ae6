/*
 * Lists puzzles that belong to no pack, so their state is looked up by their own code instead of
 * by pack progress. The constructor also stores title and puzzles in a shared service, from which
 * the default constructor builds the same screen again.
 */
#include "screens/puzzleselect/PuzzleSelectScreenUGC.h"

#include "engine/base/Services.h"
#include "game/PuzzleReferer.h"
#include "models/Top5.h"
#include "models/puzzles/PuzzleData.h"
#include "persistance/MidPuzzleProgressManager.h"
#include "persistance/PackProgress.h"
#include "resources/ImageLoader.h"
#include "screens/puzzleselect/PuzzleSelectItem.h"
#include "ui/HardwareBackHandler.h"

namespace tarso {

namespace {

struct LastCollection : engine::Object {
  std::string title;
  std::vector<std::shared_ptr<PuzzleData>> puzzles;
};

LastCollection& lastCollection() { return engine::service<LastCollection>(); }

}  // namespace

PuzzleSelectScreenUGC::PuzzleSelectScreenUGC(std::string title,
                                             std::vector<std::shared_ptr<PuzzleData>> puzzles)
    : PuzzleSelectScreen(nullptr, nullptr, nullptr, puzzles), title_(title) {
  // Moving is right only here in the body, after the initialisers have taken their copies.
  lastCollection().title = std::move(title);
  lastCollection().puzzles = std::move(puzzles);
}

// The parameters are taken by value, so the other constructor can write them back into the
// collection they came from.
PuzzleSelectScreenUGC::PuzzleSelectScreenUGC()
    : PuzzleSelectScreenUGC(lastCollection().title, lastCollection().puzzles) {}

int PuzzleSelectScreenUGC::getCompleteStatusOfPuzzleAt(int index) const {
  // No puzzle is locked here: what is not completed can be played.
  return Top5::instance().hasCompletedPuzzle(puzzles()[index]->code)
             ? PuzzleCompleteStatus::COMPLETED
             : PuzzleCompleteStatus::UNLOCKED;
}

bool PuzzleSelectScreenUGC::isPuzzleInProgress(int index) const {
  return MidPuzzleProgressManager::isUGCInProgress(puzzles()[index]->code, index);
}

void PuzzleSelectScreenUGC::handlePuzzleSelect(const PuzzleSelectItem& row) {
  selectUGCSignal.dispatch(row.puzzleData(), row.puzzleData()->code, PuzzleReferer::UGC_COLLECTION,
                           row.index, row.inProgress());
}

}  // namespace tarso
