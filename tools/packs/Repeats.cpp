/*
 * Remembers the clues and answers of the packs checked so far and throws at the first repeat. The
 * maps grow from call to call, so one object has to serve a whole edition.
 */
#include "tools/packs/Repeats.h"

#include <set>

namespace packs {

void Repeats::check(const std::filesystem::path& text, const PackText& pack) {
  std::set<std::string> answersOfPack;
  for (const PuzzleText& puzzle : pack.puzzles) {
    // emplace leaves an older entry alone, so known points to the place where the clue first
    // stood, even if that is in the same pack.
    const auto [known, isNew] =
        placeOfClue_.emplace(puzzle.clue, text.string() + ":" + std::to_string(puzzle.line));
    if (!isNew) {
      throw Refusal(puzzle.line,
                    "\"" + puzzle.clue + "\" is the clue of " + known->second + " too");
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
  // If an older puzzle has A and B, a new one with B, C and A enters the older clue here at B and
  // is refused at A.
  std::map<std::string, std::string> shared;  // the first answer by the clue of the other puzzle
  for (const std::string& answer : answers) {
    for (const std::string& clue : cluesOfAnswer_[answer]) {
      const auto [first, isNew] = shared.emplace(clue, answer);
      if (isNew) continue;
      throw Refusal(puzzle.line, "\"" + puzzle.clue + "\" shares " + first->second + " and " +
                                     answer + " with \"" + clue + "\" of " + placeOfClue_[clue]);
    }
  }
  for (const std::string& answer : answers) cluesOfAnswer_[answer].push_back(puzzle.clue);
}

}  // namespace packs
