#pragma once

#include <string>
#include <vector>

#include "engine/base/JsonForward.h"

namespace tarso {

/// One question of the daily quiz, by the keys of what it speaks of.
struct QuizData {
  std::string questionType;             ///< such as "COUNTRY_CAPITAL"
  std::string target;                   ///< what is asked about
  std::vector<std::string> answerData;  ///< the right answer first

  static QuizData parse(const engine::Json& object);
};

}  // namespace tarso
