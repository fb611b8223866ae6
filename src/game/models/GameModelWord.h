#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/models/GameModel.h"
#include "game/models/WordFinder.h"

namespace tarso {

/// The board of a word puzzle. Its answers are all lines of two or more tiles of the solution.
///
/// A word on the board is right when it is built from an answer's own tiles, else it is a false
/// solution. When the wrong tiles belong to pieces that are as good as the right ones, the solution
/// is changed instead of the board, so that a player never finds the right letters refused.
class GameModelWord : public GameModel {
 public:
  GameModelWord(int rows, int cols) : GameModel(rows, cols) {}

  std::string getGameType() const override;
  void initialise(const PuzzleData* puzzleData) override;
  void initialiseTileGroups(const std::vector<engine::Json>& tileGroupsData) override;
  AnswerModels checkForAnswers(bool updateModel = true) override;

  engine::Json getAnswerData() const override;
  bool hasSameAnswerData(const engine::Json& answerData) const override;
  double getCompletion() const override;
  int getRemainingAnswers() const override;
  int getNumFoundAnswers() const override;

  void setAnswerWords(const std::vector<std::string>& words) override;
  void setAnswerMapFromCurrentMap() override;

 private:
  /// What a check makes of one word on the board.
  struct Finding {
    std::shared_ptr<AnswerModel> word;
    bool isNewlyRight = false;  ///< completes an answer
    bool isOutdated = false;    ///< imitates a text that has been completed elsewhere
  };
  struct Verdict {
    std::vector<Finding> findings;  ///< without words that were completed before
    AnswerModels standingAnswers;   ///< spelled on the board by their own tiles
  };

  void refindAnswerModels();

  Verdict judge(const std::vector<WordFinder::Word>& words) const;
  std::shared_ptr<AnswerModel> findAnswerOfTiles(const WordFinder::Word& word) const;
  Finding judgeFalseSolution(const WordFinder::Word& word) const;

  void attemptToFixHerringsWithIPS(Verdict& verdict);
  bool attemptToFix(Finding& finding, AnswerModels& standingAnswers);
  bool exchangeWrongGroups(const AnswerModel& herring, const AnswerModel& answer,
                           const AnswerModels& standingAnswers);
  void interchangeEligibleGroups(TileGroup& groupA, TileGroup& groupB);

  bool adoptBoardIfItReadsAsTheSolution();

  void report(const Verdict& verdict);

  WordFinder wordFinder_;
  std::vector<WordFinder::Letters> answerLetters_;  // of answerWords_, tile by tile
};

}  // namespace tarso
