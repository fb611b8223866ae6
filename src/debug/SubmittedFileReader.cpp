/*
 * Turns lines of a packaged file, with fields split at semicolons, into puzzle objects and sorts
 * the lines into reports. After readFile(), getNextPuzzleObject() moves one line on, checks clue
 * and answers, and returns a puzzle, one of two marker objects, or null at the end. The caller
 * then passes its verdict to handleValidPuzzle() or handleInvalidPuzzle(), which file the current
 * line_, so that has to happen before the next line is fetched. Meanwhile checkAnswers() and
 * stripAnswer() log what they changed, and the export methods write the three lists to the
 * desktop.
 */
#include "debug/SubmittedFileReader.h"

#include <algorithm>
#include <list>
#include <unordered_map>

#include "engine/base/Text.h"
#include "engine/data/Files.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "utils/StringUtils.h"

namespace tarso {

using engine::Json;

namespace {

constexpr std::size_t LONGEST_CLUE = 25;
constexpr std::size_t SHORTEST_ANSWER = 3;
// Both bounds are included and count characters, not bytes.
constexpr std::size_t LONGEST_ANSWER = 24;

constexpr std::u32string_view CLUE_SIGNS = U" \"+}.'![-%]#/{_^)*|$,(&<~?:@¥÷£€ÜÉßÈÑÄÍËÁÓÀÚÖ";
constexpr std::u32string_view STRIPPED_SIGNS = U"-'!";

/// What players draw who think of letters that the clue hides.
constexpr const char* MYSTERY_SIGNS[] = {"....", "--", "- -", "**", "__", "_ _"};

bool isLetterOrDigit(char32_t character) {
  return (character >= U'0' && character <= U'9') || (character >= U'A' && character <= U'Z') ||
         (character >= U'a' && character <= U'z');
}

bool isOneOf(std::u32string_view characters, char32_t character) {
  return characters.find(character) != std::u32string_view::npos;
}

bool hasAnswerLength(const std::string& answer) {
  const std::size_t length = engine::characterCount(answer);
  return length >= SHORTEST_ANSWER && length <= LONGEST_ANSWER;
}

std::string withoutSpaces(std::string text) {
  std::erase(text, ' ');
  return text;
}

/// As spreadsheets write it.
std::string unquote(std::string text) {
  // Outer quotes go first, then each doubled quote becomes one: "a ""b""" turns into a "b". The
  // step forward after each erasure passes the quote that stays, so it isn't paired again.
  if (text.size() > 1 && text.front() == '"' && text.back() == '"') {
    text = text.substr(1, text.size() - 2);
  }
  for (std::size_t at = 0; (at = text.find("\"\"", at)) != std::string::npos; ++at) {
    text.erase(at, 1);
  }
  return text;
}

/// "Puzzle created by Ann Lee, Oslo."
Json readCreator(std::string credit) {
  credit = StringUtils::replaceFirst(std::move(credit), "Puzzle created by ", "");
  credit = StringUtils::replaceFirst(std::move(credit), "Puzzle designed by ", "");
  // Of "Ann Lee, Oslo." this gives "Ann Lee", of which the first word, "Ann", is kept below.
  const std::string name = StringUtils::trim(StringUtils::beforeFirst(credit, ","));
  std::u32string town = engine::toCharacters(StringUtils::afterFirst(credit, ","));
  // Drops the space after the comma and the full stop at the end: " Oslo." has 6 characters, and
  // the 4 from the second on are "Oslo". With two characters or fewer nothing would be left
  // between them.
  town = town.size() > 2 ? town.substr(1, town.size() - 2) : std::u32string();
  return {{"creatorName", name.substr(0, name.find(' '))},
          {"creatorFrom", StringUtils::trim(engine::toUtf8(town))}};
}

bool writeReport(const char* name, const std::vector<std::string>& records) {
  std::string text;
  for (const std::string& record : records) text += record + "\n";
  return engine::Files::desktop().write(name, text);
}

}  // namespace

// Both markers are empty objects and equal in value, so a caller has to compare addresses to tell
// them apart.
const Json SubmittedFileReader::INVALID_PUZZLE_OBJECT = Json::object();
const Json SubmittedFileReader::DUPLICATE_PUZZLE_OBJECT = Json::object();

void SubmittedFileReader::readFile() {
  constexpr std::string_view BYTE_ORDER_MARK = "\xEF\xBB\xBF";  // spreadsheets begin with it
  auto text = engine::Files::packaged().readText("user_submitted_0_trv.csv");
  // Otherwise the mark would become part of the first line's first field.
  if (text && text->starts_with(BYTE_ORDER_MARK)) text->erase(0, BYTE_ORDER_MARK.size());
  if (text) lines_ = engine::split(*text, '\n');
}

const Json* SubmittedFileReader::getNextPuzzleObject() {
  if (index_ + 1 >= static_cast<int>(lines_.size())) return nullptr;
  const std::string before = std::exchange(line_, lines_[++index_]);
  // Only the line directly before is compared. Empty lines are let through here and then fail with
  // "No Clue".
  if (!before.empty() && before == line_) return &DUPLICATE_PUZZLE_OBJECT;

  std::vector<std::string> fields = engine::split(line_, ';');
  // Missing fields become empty and surplus ones are dropped, so the indices 0 to 3 below exist
  // for every line.
  fields.resize(4);
  const std::string clue = unquote(fields[1]);
  std::vector<std::string> answers = engine::split(withoutSpaces(fields[3]), ',');
  if (!checkClue(clue) || !checkAnswers(answers)) return &INVALID_PUZZLE_OBJECT;
  puzzle_ = {{"tileGroups", Json::array()},
             {"clue", clue},
             {"gameModel", {{"answers", answers}}},
             {"creator", readCreator(fields[0])},
             {"hashtags", Json::array({"submitted", PuzzleData_Classic::KTQ_HASHTAG,
                                       engine::toLower(withoutSpaces(fields[2]))})}};
  // The pointer leads to a member that the next valid line overwrites.
  return &puzzle_;
}

bool SubmittedFileReader::checkClue(const std::string& clue) {
  const auto fail = [this](const std::string& reason) {
    reason_ = reason;
    return false;
  };
  if (clue.empty()) return fail("No Clue");
  const std::u32string characters = engine::toCharacters(clue);
  if (characters.size() > LONGEST_CLUE) return fail("Clue Too Long");
  // These signs consist of characters that CLUE_SIGNS allows, so the check below wouldn't stop
  // them. Three dots pass, four don't.
  for (const char* signs : MYSTERY_SIGNS) {
    if (clue.find(signs) != std::string::npos) return fail("Attempted Mystery");
  }
  // The search runs backwards, so the reason names the last bad character: in "Tea=Té" it is é,
  // not the equals sign.
  const auto bad = std::find_if(characters.rbegin(), characters.rend(), [](char32_t character) {
    return !isLetterOrDigit(character) && !isOneOf(CLUE_SIGNS, character);
  });
  return bad == characters.rend() || fail("Invalid Clue Character:" + engine::toUtf8(*bad));
}

/// Without a bad answer the others are looked at anew, as they were left. Those before it are as
/// good as they were unless one has been stripped, so even a line of thousands takes but a moment.
bool SubmittedFileReader::checkAnswers(std::vector<std::string>& answers) {
  std::list<std::string> left(answers.begin(), answers.end());
  std::unordered_map<std::string, int> copies;
  for (const std::string& answer : left) ++copies[answer];
  bool isStripped = false;
  for (auto answer = left.begin(); left.size() >= 2;) {
    // Every answer left has passed since the last restart, and the loop's condition ensures that
    // there are at least two.
    if (answer == left.end()) {
      answers.assign(left.begin(), left.end());
      reason_.clear();
      return true;
    }
    // Kept because stripAnswer() changes the answer in place, while its count still stands under
    // the old spelling.
    const std::string before = *answer;
    // The count includes the answer itself. Of CAT,DOG,CAT the first CAT has a count of 2 and
    // goes, which leaves 1 for the last, so that one stays. Stripping comes last and isn't tried
    // on an answer that is too short, too long or double.
    const bool isGood = hasAnswerLength(before) && copies[before] == 1 && stripAnswer(*answer);
    --copies[before];
    isStripped |= *answer != before;
    if (isGood) {
      // The count moves to the new spelling, so CAN'T, once stripped, makes a later CANT a
      // duplicate.
      ++copies[*answer];
      ++answer;
      continue;
    }
    stripped_.push_back("REMOVED " + *answer);
    answer = left.erase(answer);
    // For A-B,CAT,DOG,X the first answer becomes AB, then X is removed. As something was stripped,
    // the search starts again, finds AB too short and removes it too; CAT and DOG remain.
    if (std::exchange(isStripped, false)) answer = left.begin();
  }
  reason_ = "TOO FEW ANSWERS";
  return false;
}

/// False at the first character that no answer may have; what was stripped before stays so.
bool SubmittedFileReader::stripAnswer(std::string& answer) {
  std::u32string characters = engine::toCharacters(answer);
  for (std::size_t at = 0; at < characters.size();) {
    if (isLetterOrDigit(characters[at]) || characters[at] == U'&') {
      ++at;
      continue;
    }
    if (!isOneOf(STRIPPED_SIGNS, characters[at])) return false;
    // The next character moves into this place, so the position stays. ROCK-N'ROLL takes two
    // passes, through ROCKN'ROLL to ROCKNROLL, and each adds a line to the report.
    characters.erase(at, 1);
    const std::string before = std::exchange(answer, engine::toUtf8(characters));
    stripped_.push_back(before + " = " + answer);
  }
  return true;
}

void SubmittedFileReader::handleValidPuzzle() { valid_.push_back(line_); }

void SubmittedFileReader::handleInvalidPuzzle(const std::string& reason) {
  // An empty reason keeps the one that the last check left. A duplicate line is never checked, so
  // only a reason given here describes it.
  if (!reason.empty()) reason_ = reason;
  // The reason becomes an extra first field, which shifts the line's own fields by one.
  invalid_.push_back(reason_ + ";" + line_);
}

bool SubmittedFileReader::exportValid() const { return writeReport("validPuzzles.csv", valid_); }

bool SubmittedFileReader::exportInvalid() const {
  return writeReport("invalidPuzzles.csv", invalid_);
}

bool SubmittedFileReader::exportStripped() const {
  return writeReport("strippedWords.csv", stripped_);
}

}  // namespace tarso
