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
  /// What the board holds; its words know whether they are right.
  struct Verdict {
    AnswerModels words;            ///< without those that were completed before
    AnswerModels standingAnswers;  ///< spelled on the board by their own tiles
  };

  void refindAnswerModels();

  Verdict judge();
  std::shared_ptr<AnswerModel> findAnswerOfTiles(const WordFinder::Word& word) const;
  std::shared_ptr<AnswerModel> judgeFalseSolution(const WordFinder::Word& word) const;
  bool imitatesCompletedAnswer(const AnswerModel& word) const;

  bool attemptToFixHerringsWithIPS(const Verdict& verdict);
  bool attemptToFix(const AnswerModel& herring, const AnswerModels& standingAnswers);
  bool exchangeWrongGroups(const AnswerModel& herring, const AnswerModel& answer,
                           const AnswerModels& standingAnswers);
  void interchangeEligibleGroups(TileGroup& groupA, TileGroup& groupB);

  bool adoptBoardIfItReadsAsTheSolution();

  void report(const AnswerModels& words);

  WordFinder wordFinder_;
  std::vector<WordFinder::Letters> answerLetters_;  // of answerWords_, tile by tile
};

}  // namespace tarso
