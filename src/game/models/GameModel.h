#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/JsonForward.h"
#include "engine/base/Object.h"
#include "engine/base/Signal.h"
#include "game/models/AnswerModel.h"
#include "game/models/ModelMap.h"
#include "game/models/TileGroupManager.h"

namespace tarso {

class PuzzleData;

/// The board of one puzzle: all its tiles, the manager of their groups and pieces, and two maps of
/// the play area: the current one tells which tile lies on each cell, the answer's which belongs
/// there.
///
/// The current map is not kept up while pieces move: after every change updateModelMapFromTiles()
/// rebuilds it, then checkForAnswers() judges it.
class GameModel : public engine::Object {
 public:
  /// Sent once every answer is complete, then again by each later check.
  engine::Signal<> puzzleCompleteSignal;
  /// What is new on the board, right words and false solutions, and the tiles of all words on it.
  engine::Signal<AnswerModels, Tiles> newWordFoundSignal;

  virtual std::string getGameType() const = 0;

  /// Takes from the puzzle what must be known before its groups are loaded.
  virtual void initialise(const PuzzleData* puzzleData) = 0;

  /// Makes a group and a piece of each object. Throws for an object that makes no group; those
  /// before it stay. The current map is left to the caller.
  virtual void initialiseTileGroups(const std::vector<engine::Json>& tileGroupsData);

  /// Judges the current map and returns the words found. Without `updateModel` nothing changes and
  /// nothing is sent.
  virtual AnswerModels checkForAnswers(bool updateModel = true) = 0;

  /// Tells saved progress of this puzzle from that of an older version of it.
  virtual engine::Json getAnswerData() const;
  virtual bool hasSameAnswerData(const engine::Json& answerData) const;

  /// From 0 to 1.
  virtual double getCompletion() const { return 0; }
  virtual int getRemainingAnswers() const { return 0; }
  virtual int getNumFoundAnswers() const { return 0; }

  bool puzzleComplete() const { return puzzleComplete_; }
  void setPuzzleComplete(bool complete) { puzzleComplete_ = complete; }

  TileGroupManager& tileGroupManager() const { return *tileGroupManager_; }
  const TileGroups& tileGroups() const { return tileGroupManager_->tileGroups(); }

  /// In the order added.
  const Tiles& tiles() const { return tiles_; }
  /// Also enters the tile into the current map, at its plain board cell.
  void addTile(const std::shared_ptr<TileModel>& tileModel);
  /// The maps are left as they are.
  void trashTile(const TileModel& tile);
  Tiles getStrayTiles() const;

  /// Makes a group of the tiles on each set of cells of the current map, the first leading. Throws
  /// for a cell without a tile.
  void groupTilesAtCoordsSets(const std::vector<std::vector<Coords>>& coordsSets);

  /// Rebuilds the current map from where the tiles show, those of `extraTiles` last. Returns the
  /// cells that were taken already, once for each tile that came too late.
  std::vector<Coords> updateModelMapFromTiles(const Tiles& extraTiles = {});
  /// The same from the plain board cells.
  void setCurrentMapFromTileModels();
  void resetGameModelMap() { currentModelMap_.reset(); }

  TileModel* getTileAt(int row, int col) const { return currentModelMap_.getTileAt({row, col}); }
  bool hasTileAt(const Coords& coords) const { return currentModelMap_.hasTileAt(coords); }
  bool isOutOfBounds(const Coords& coords) const {
    return currentModelMap_.isCoordsOutOfBounds(coords);
  }
  /// By their plain board cells; a tile out of play is not in bounds.
  bool allTilesAreInBounds() const;

  /// The first free cell for the next letter of a text, wrapping to the next row (or column). The
  /// starting cell when the area is full.
  Coords getNextBlankCoord(const Coords& startingCoord, bool vertical = false) const;

  /// The board as it lies becomes the solution.
  virtual void setAnswerMapFromCurrentMap() { answerModelMap_ = currentModelMap_.clone(); }

  /// The smallest rectangle that holds the solution. Nothing and 0 until it is known.
  const std::optional<Coords>& answerTopLeftCoords() const { return answerTopLeftCoords_; }
  int answerPuzzleRows() const { return answerPuzzleRows_; }
  int answerPuzzleCols() const { return answerPuzzleCols_; }
  /// Kept when no tile has an answer cell.
  void updateAnswerBounds();
  bool answerIsLarge() const;

  // Before the editor saves a puzzle, each of its layouts moves to the top left corner.
  void normaliseCoords();
  void normaliseStartingCoords();
  /// answerTopLeftCoords() is old until the next updateAnswerBounds().
  void normalisePuzzleAnswerCoords();

  // Words; all lists are empty in jigsaws.

  const std::vector<std::string>& answerWords() const { return answerWords_; }
  virtual void setAnswerWords(const std::vector<std::string>& words) { answerWords_ = words; }
  /// In the order completed.
  const AnswerModels& completedWords() const { return completedWords_; }
  /// What the last check found.
  const AnswerModels& currentFoundWords() const { return currentFoundWords_; }
  void clearFoundAnswers();

  /// The first answer that is not completed, or null.
  std::shared_ptr<AnswerModel> getHintWord() const;
  /// The answer that a hint is revealing, or null.
  const std::shared_ptr<AnswerModel>& currentHintWord() const { return currentHintWord_; }
  void setCurrentHintWord(std::shared_ptr<AnswerModel> word) { currentHintWord_ = std::move(word); }

  /// Ends every piece, group and tile with their views.
  void destroy() { tileGroupManager_->destroy(); }

 protected:
  static constexpr int IS_LARGE_THRESHOLD = 17;

  GameModel(int rows, int cols);
  void init() override;

  virtual std::shared_ptr<TileGroupManager> initTileGroupsManager() const;

  const ModelMap& currentModelMap() const { return currentModelMap_; }
  const ModelMap& answerModelMap() const { return answerModelMap_; }
  void setAnswerBounds(const CellRect& bounds);

  bool isCompleted(const AnswerModel& answer) const;

  std::vector<std::string> answerWords_;
  AnswerModels answerModels_;
  AnswerModels completedWords_;
  AnswerModels currentFoundWords_;

 private:
  void setAnswerMapFromTileModels();

  Tiles tiles_;
  std::shared_ptr<TileGroupManager> tileGroupManager_;
  ModelMap currentModelMap_;
  ModelMap answerModelMap_;
  std::optional<Coords> answerTopLeftCoords_;
  int answerPuzzleRows_ = 0;
  int answerPuzzleCols_ = 0;
  bool puzzleComplete_ = false;
  std::shared_ptr<AnswerModel> currentHintWord_;
};

}  // namespace tarso
