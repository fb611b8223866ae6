/*
 * Finds words on the board, tells right ones from false solutions and keeps the progress. The
 * answers are read from the solution map and searched for by their letters; a word is right only
 * if it lies on an answer's own tiles. A check judges the board, and when the model may change, it
 * rewrites the solution for alike pieces and judges again after each change, since a verdict
 * describes the solution as it was before. What remains is reported: right words become completed,
 * listeners are told, and a full set of completed answers ends the puzzle.
 */
#include "game/models/GameModelWord.h"

#include <algorithm>
#include <utility>

#include "engine/base/Json.h"
#include "engine/base/Lists.h"
#include "engine/base/Text.h"
#include "game/GameTypes.h"
#include "game/models/IdenticalTileGroupSet.h"
#include "game/models/TileBounds.h"
#include "models/puzzles/PuzzleData_Classic.h"

namespace tarso {
namespace {

Tiles shareAll(std::span<TileModel* const> tiles) {
  Tiles shared;
  shared.reserve(tiles.size());
  for (TileModel* tile : tiles) shared.push_back(engine::share(tile));
  return shared;
}

// One tile in a standing answer is enough to bind the whole group, because an exchange moves all
// of its tiles.
bool standsInOneOf(const AnswerModels& answers, const TileGroup& group) {
  return std::any_of(answers.begin(), answers.end(), [&](const auto& answer) {
    return std::any_of(answer->tileModels().begin(), answer->tileModels().end(),
                       [&](const auto& tile) { return tile->tileGroup() == &group; });
  });
}

}  // namespace

std::string GameModelWord::getGameType() const { return GameTypes::WORD; }

// A null pointer or another kind of puzzle fails the cast and leaves an empty list of answer
// words.
void GameModelWord::initialise(const PuzzleData* puzzleData) {
  const auto* wordPuzzle = dynamic_cast<const PuzzleData_Classic*>(puzzleData);
  setAnswerWords(wordPuzzle ? wordPuzzle->answers : std::vector<std::string>());
  currentFoundWords_.clear();
  completedWords_.clear();
}

void GameModelWord::initialiseTileGroups(const std::vector<engine::Json>& tileGroupsData) {
  GameModel::initialiseTileGroups(tileGroupsData);
  refindAnswerModels();
}

void GameModelWord::setAnswerMapFromCurrentMap() {
  GameModel::setAnswerMapFromCurrentMap();
  refindAnswerModels();
}

// Rebuilds the three answer lists from the solution map, so the base class must have filled that
// map first. Two equal lines give two entries in answerWords_ and answerModels_, but one in
// answerLetters_.
void GameModelWord::refindAnswerModels() {
  answerModels_.clear();
  answerWords_.clear();
  answerLetters_.clear();
  for (const WordFinder::Line& line : wordFinder_.findLines(answerModelMap())) {
    const auto answer = std::make_shared<AnswerModel>(line.orientation, shareAll(line.tiles));
    WordFinder::Letters letters;
    for (const TileModel* tile : line.tiles) letters.push_back(tile->letter());
    // Searched once, though a stranger's puzzle may have it hundreds of times.
    if (!engine::contains(answerLetters_, letters)) answerLetters_.push_back(std::move(letters));
    answerWords_.push_back(answer->answerWord());
    answerModels_.push_back(answer);
  }
}

void GameModelWord::setAnswerWords(const std::vector<std::string>& words) {
  GameModel::setAnswerWords(words);
  answerLetters_.clear();
  for (const std::string& word : words) answerLetters_.push_back(engine::splitCharacters(word));
}

engine::Json GameModelWord::getAnswerData() const { return {{"answers", answerWords_}}; }

// Order doesn't matter: with equal counts, saved B, A agrees with A, B. Anything but an array is
// refused.
bool GameModelWord::hasSameAnswerData(const engine::Json& answerData) const {
  const engine::Json& saved = engine::member(answerData, "answers");
  return saved.is_array() && saved.size() == answerWords_.size() &&
         std::all_of(saved.begin(), saved.end(), [this](const engine::Json& answer) {
           return engine::contains(answerWords_, engine::toText(answer));
         });
}

// Three completed answers out of four give 0.75; without answers the result is 0 instead of a
// division by zero.
double GameModelWord::getCompletion() const {
  return answerWords_.empty() ? 0
                              : static_cast<double>(completedWords_.size()) / answerWords_.size();
}

int GameModelWord::getRemainingAnswers() const {
  return static_cast<int>(answerWords_.size()) - getNumFoundAnswers();
}

int GameModelWord::getNumFoundAnswers() const { return static_cast<int>(completedWords_.size()); }

AnswerModels GameModelWord::checkForAnswers(bool updateModel) {
  Verdict verdict = judge();
  if (updateModel) {
    // One exchange may put a second word right, or make room for another.
    while (attemptToFixHerringsWithIPS(verdict)) verdict = judge();
    const bool hasHerrings = std::any_of(verdict.words.begin(), verdict.words.end(),
                                         [](const auto& word) { return word->isHerring(); });
    if (hasHerrings && adoptBoardIfItReadsAsTheSolution()) verdict = judge();
  }
  // Dropped only after the repairs: when the solution has a word twice and one is completed, a
  // false solution of it may still be turned into the other.
  std::erase_if(verdict.words, [this](const auto& word) { return imitatesCompletedAnswer(*word); });
  if (updateModel) report(verdict.words);
  return verdict.words;
}

// An answer completed earlier is left out of the words, so it isn't reported twice, but still
// counts as standing, which keeps its groups from being exchanged.
GameModelWord::Verdict GameModelWord::judge() {
  const auto isRight = [this](const WordFinder::Word& word) { return !!findAnswerOfTiles(word); };
  Verdict verdict;
  for (const auto& word : wordFinder_.findWords(currentModelMap(), answerLetters_, isRight)) {
    const std::shared_ptr<AnswerModel> answer = findAnswerOfTiles(word);
    if (!answer) {
      verdict.words.push_back(judgeFalseSolution(word));
      continue;
    }
    verdict.standingAnswers.push_back(answer);
    if (isCompleted(*answer)) continue;
    verdict.words.push_back(std::make_shared<AnswerModel>(word.orientation, shareAll(word.tiles)));
    verdict.words.back()->setRealAnswer(answer, false);
  }
  return verdict;
}

std::shared_ptr<AnswerModel> GameModelWord::findAnswerOfTiles(const WordFinder::Word& word) const {
  const auto answer =
      std::find_if(answerModels_.begin(), answerModels_.end(), [&](const auto& each) {
        // Compares the tiles themselves, not their letters, and in order; lists of different
        // length are unequal. An alike tile from another piece therefore makes the word a false
        // solution.
        return each->orientation() == word.orientation &&
               std::equal(word.tiles.begin(), word.tiles.end(), each->tileModels().begin(),
                          each->tileModels().end(),
                          [](const TileModel* tile, const auto& own) { return tile == own.get(); });
      });
  return answer == answerModels_.end() ? nullptr : *answer;
}

std::shared_ptr<AnswerModel> GameModelWord::judgeFalseSolution(const WordFinder::Word& word) const {
  const auto herring = std::make_shared<AnswerModel>(word.orientation, shareAll(word.tiles));
  for (const auto& answer : answerModels_) {
    if (answer->answerWord() == herring->answerWord()) herring->setRealAnswer(answer, true);
  }
  return herring;
}

bool GameModelWord::imitatesCompletedAnswer(const AnswerModel& word) const {
  return word.isHerring() &&
         std::any_of(completedWords_.begin(), completedWords_.end(), [&](const auto& completed) {
           return completed->answerWord() == word.answerWord();
         });
}

// Stops at the first repair, because the standing answers in this verdict are then out of date;
// the caller judges again before trying another.
bool GameModelWord::attemptToFixHerringsWithIPS(const Verdict& verdict) {
  return std::any_of(verdict.words.begin(), verdict.words.end(), [&](const auto& word) {
    return word->isHerring() && attemptToFix(*word, verdict.standingAnswers);
  });
}

// Completed and standing answers are passed over, as they already have their tiles. With a word
// that occurs twice in the solution, the search goes on to the next answer if the first can't be
// exchanged.
bool GameModelWord::attemptToFix(const AnswerModel& herring, const AnswerModels& standingAnswers) {
  return std::any_of(answerModels_.begin(), answerModels_.end(), [&](const auto& answer) {
    return answer->answerWord() == herring.answerWord() && !isCompleted(*answer) &&
           !engine::contains(standingAnswers, answer) &&
           exchangeWrongGroups(herring, *answer, standingAnswers);
  });
}

/// Makes the answer expect the tiles that spell the word. False, with nothing changed, when some of
/// them are no match for those that belong there, or are needed where they stand.
bool GameModelWord::exchangeWrongGroups(const AnswerModel& herring, const AnswerModel& answer,
                                        const AnswerModels& standingAnswers) {
  if (herring.orientation() != answer.orientation() ||
      herring.tileModels().size() != answer.tileModels().size()) {
    return false;
  }
  const auto isFree = [&](const TileGroup& group) {
    return group.isAlone() && !standsInOneOf(standingAnswers, group);
  };
  std::vector<std::pair<TileGroup*, TileGroup*>> exchanged;
  for (std::size_t i = 0; i < herring.tileModels().size(); ++i) {
    // The answer is read anew at each step, since an exchange rewrites it: if a two-tile group is
    // swapped for its twin at i = 0, the tiles at i = 1 may already agree.
    if (herring.tileModels()[i] == answer.tileModels()[i]) continue;
    TileGroup& laid = *herring.tileModels()[i]->tileGroup();
    TileGroup& expected = *answer.tileModels()[i]->tileGroup();
    // Different tiles of one and the same group can't be put right by exchanging groups, so this
    // ends the attempt as well.
    if (&laid == &expected || !isFree(laid) || !isFree(expected) ||
        !IdenticalTileGroupSet::tileGroupsAreCongruent(laid, expected)) {
      break;
    }
    interchangeEligibleGroups(laid, expected);
    exchanged.emplace_back(&laid, &expected);
  }
  // The whole word is compared once more, because the loop may have stopped early and a later
  // exchange could have altered a position already passed.
  if (herring.sameTilesAs(answer)) return true;
  // Undone from last to first, since a group may have taken part in more than one exchange.
  // Exchanging the same two groups again restores their places.
  while (!exchanged.empty()) {
    interchangeEligibleGroups(*exchanged.back().first, *exchanged.back().second);
    exchanged.pop_back();
  }
  return false;
}

/// Two congruent groups take each other's places in the solution; nothing moves on the board.
void GameModelWord::interchangeEligibleGroups(TileGroup& groupA, TileGroup& groupB) {
  const CellRect boxA = groupA.getBoundingBox();
  const CellRect boxB = groupB.getBoundingBox();
  // Leaders may sit at different spots of the same shape, so local cells are shifted by the
  // distance between the boxes. If A's box begins at column 0 and B's at -1, the shift is (0, -1):
  // A's local (0, 1) pairs with B's (0, 0), and with B's leader at (2, 5), A's goes to (2, 4).
  // Both groups must be congruent, so that each tile has a partner, and both need an answer place.
  const Coords fromAToB(boxB.y - boxA.y, boxB.x - boxA.x);
  Tiles partners;
  for (const auto& tile : groupA.tileModels()) {
    partners.push_back(engine::share(
        groupB.getTileWithGroupLeaderRelativeCoords(tile->localCoords().plus(fromAToB))));
  }
  for (const auto& answer : answerModels_) {
    answer->redefineAnswerSwappingTiles(groupA.tileModels(), partners);
  }
  // Copied first, because the next line overwrites A's place while B still needs it.
  const Coords placeOfA = *groupA.answerCoords();
  groupA.setAnswerCoords(groupB.answerCoords()->plus(fromAToB));
  groupB.setAnswerCoords(placeOfA.minus(fromAToB));
}

/// Whoever lays the right letters has solved the puzzle, whichever of several alike pieces lies
/// where. Exchanging single groups falls short of that once some of them have been joined.
bool GameModelWord::adoptBoardIfItReadsAsTheSolution() {
  const auto solution =
      boundsOf(tiles(), [](const TileModel& tile) { return tile.getAnswerCoords(); });
  const auto board =
      boundsOf(tiles(), [](const TileModel& tile) { return tile.getStageRelativeCoords(); });
  if (!solution || !board) return false;
  // The player may build the solution anywhere on the board. If it begins at (0, 0) and the
  // board's tiles at (3, 2), the tile that belongs at (1, 4) is looked for at (4, 6).
  const Coords fromSolutionToBoard(board->y - solution->y, board->x - solution->x);

  Tiles laid;
  for (const auto& tile : tiles()) {
    const auto place = tile->getAnswerCoords();
    TileModel* there =
        place ? currentModelMap().getTileAt(place->plus(fromSolutionToBoard)) : nullptr;
    // Every tile must have an answer place and find its letter there; one miss refuses the board
    // before anything has changed.
    if (!there || there->letter() != tile->letter()) return false;
    laid.push_back(engine::share(there));
  }
  for (const auto& answer : answerModels_) answer->redefineAnswerSwappingTiles(tiles(), laid);
  for (const auto& group : tileGroups()) {
    // The shift is taken off again, so a group whose leader lies at (4, 6) now belongs at (1, 4).
    group->setAnswerCoords(group->coords().minus(fromSolutionToBoard));
  }
  // What was completed with other tiles is found once more, so that these are joined too.
  std::erase_if(completedWords_, [](const auto& answer) { return answer->getPieces().size() > 1; });
  return true;
}

void GameModelWord::report(const AnswerModels& words) {
  const auto keepAlive = engine::share(this);  // a listener may close the puzzle
  // Stored before any signal goes out, so a listener already sees the new words.
  const AnswerModels previousWords = std::exchange(currentFoundWords_, words);
  AnswerModels newWords;
  Tiles tilesInFoundWords;
  for (const auto& word : words) {
    const Tiles& tiles = word->tileModels();
    tilesInFoundWords.insert(tilesInFoundWords.end(), tiles.begin(), tiles.end());
    // judge() has left out completed answers, so none is added again and the sizes compared below
    // can be trusted to count answers.
    if (!word->isHerring()) completedWords_.push_back(word->realAnswer());
    const bool isNew = std::none_of(previousWords.begin(), previousWords.end(),
                                    [&](const auto& previous) { return previous->equals(*word); });
    // A false solution is announced once while it stays on the board. A right word is always
    // announced, even if it equals a false one from the previous check.
    if (isNew || !word->isHerring()) newWords.push_back(word);
  }
  // Without answers both sizes would be 0 and the empty puzzle would count as solved.
  if (!answerModels_.empty() && completedWords_.size() == answerModels_.size()) {
    setPuzzleComplete(true);
  }
  if (!newWords.empty()) newWordFoundSignal.dispatch(newWords, tilesInFoundWords);
  if (puzzleComplete()) puzzleCompleteSignal.dispatch();
}

}  // namespace tarso
