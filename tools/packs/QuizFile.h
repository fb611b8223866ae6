#pragma once

#include <filesystem>
#include <string>

namespace packs {

/// Makes the questions of the daily quiz from `art`/quiz.txt, in its order. Refuses a question
/// whose names stand in no table of `art`/texts, and one that is asked twice. Each has the fields
/// question_type, question_data and answer_data, with the right answer first.
std::string makeQuizFile(const std::filesystem::path& art);

}  // namespace packs
