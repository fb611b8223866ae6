/*
 * Reads one question from JSON, taking the first entry of question_data as its target and keeping
 * the answers in their order, since the right one comes first.
 */
#include "feed/quiz/QuizData.h"

#include "engine/base/Json.h"

namespace tarso {

using engine::member;

QuizData QuizData::parse(const engine::Json& object) {
  QuizData quiz = {.questionType = engine::toText(member(object, "question_type"))};
  const engine::Json& targets = member(object, "question_data");
  if (targets.is_array() && !targets.empty()) quiz.target = engine::toText(targets.front());
  for (const engine::Json& answer : member(object, "answer_data")) {
    quiz.answerData.push_back(engine::toText(answer));
  }
  return quiz;
}

}  // namespace tarso
