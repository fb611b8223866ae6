#include "tools/packs/Repeats.h"

#include <set>

namespace packs {

void Repeats::check(const PackText& pack) {
  std::set<std::string> answersOfPack;
  for (const PuzzleText& puzzle : pack.puzzles) {
    const auto [known, isNew] = packOfClue_.emplace(puzzle.clue, pack.id);
    if (!isNew) {
      throw Refusal(puzzle.line, known->second + " has the clue \"" + puzzle.clue + "\" too");
    }
    const auto* answers = std::get_if<Answers>(&puzzle.content);
    if (!answers) continue;
    for (const std::string& answer : answers->words) {
      if (answersOfPack.insert(answer).second) continue;
      throw Refusal(puzzle.line, answer + " comes twice in this pack");
    }
    checkAnswers(puzzle, answers->words);
  }
}

void Repeats::checkAnswers(const PuzzleText& puzzle, const std::vector<std::string>& answers) {
  std::map<std::string, std::string> shared;  // the first answer by the clue of the other puzzle
  for (const std::string& answer : answers) {
    for (const std::string& clue : cluesOfAnswer_[answer]) {
      const auto [first, isNew] = shared.emplace(clue, answer);
      if (isNew) continue;
      throw Refusal(puzzle.line,
                    "\"" + clue + "\" has " + first->second + " and " + answer + " too");
    }
  }
  for (const std::string& answer : answers) cluesOfAnswer_[answer].push_back(puzzle.clue);
}

}  // namespace packs
