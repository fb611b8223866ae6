/*
 * Goes through the packaged puzzle files and gathers one list of answers for each crossword, in
 * the order of the files and of the puzzles in them.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "engine/data/Files.h"

namespace bench {

using Words = std::vector<std::string>;

/// The answers of each packaged crossword.
inline std::vector<Words> packagedAnswers() {
  const engine::Files& files = engine::Files::packaged();
  std::vector<Words> puzzles;
  for (const std::string& name : files.list("puzzles")) {
    const auto pack = engine::parseJson(files.readText("puzzles/" + name).value());
    for (const engine::Json& puzzle : engine::member(*pack, "puzzles")) {
      const engine::Json& answers = engine::member(puzzle["gameModel"], "answers");
      // A puzzle whose answers are no array is passed over, so the result can hold fewer entries
      // than the files do.
      if (answers.is_array()) puzzles.push_back(answers.get<Words>());
    }
  }
  return puzzles;
}

}  // namespace bench
