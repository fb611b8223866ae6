/*
 * Cleans what was typed and writes it into the puzzle. Name, place and user id also go to the
 * user's extras, saved at once; there the text is kept as typed but for its trimmed ends, while
 * the puzzle gets it with standardised characters.
 */
#include "gameeditor/PuzzleFacts.h"

#include "engine/base/Json.h"
#include "engine/base/Lists.h"
#include "gameeditor/wizard/MakerExtras.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "persistance/UserData.h"
#include "persistance/UserExtras.h"
#include "utils/StringUtils.h"
#include "utils/UserIDGenerator.h"

namespace tarso {

namespace {

void storeExtra(const char* name, const std::string& value) {
  UserData::extras().setExtraData(name, value);
  UserData::instance().saveUserData();
}

}  // namespace

void PuzzleFacts::setName(PuzzleData& puzzle, const std::string& typed) {
  const std::string name = StringUtils::trim(typed);
  // An id is drawn only while the default one is stored. Afterwards the same id goes into each
  // puzzle, so it must be stored before it is read below.
  if (textOfExtra(UserExtras::GENERATED_USER_ID) == UserExtras::DEFAULT_USER_ID) {
    storeExtra(UserExtras::GENERATED_USER_ID, UserIDGenerator::getRandomIdString());
  }
  storeExtra(UserExtras::USER_NAME, name);
  puzzle.creatorName = StringUtils::standariseCharacters(name);
  puzzle.creatorTarsoID = textOfExtra(UserExtras::GENERATED_USER_ID);
}

void PuzzleFacts::setFrom(PuzzleData_Classic& puzzle, const std::string& typed) {
  std::string place = StringUtils::trim(typed);
  // Takes off one full stop at most: "Rome." becomes "Rome", but "Rome.." keeps one.
  if (place.ends_with('.')) place.pop_back();
  storeExtra(UserExtras::USER_FROM, place);
  puzzle.creatorFrom = StringUtils::standariseCharacters(place);
}

void PuzzleFacts::setTheme(PuzzleData& puzzle, const std::string& theme) {
  // The list is optional, and a puzzle may come without one.
  if (!puzzle.hashtags) puzzle.hashtags.emplace();
  std::vector<std::string>& hashtags = *puzzle.hashtags;
  const auto& themes = PuzzleData_Classic::KTQ_THEME_HASHTAGS;
  // Old themes go before the new one is added, so a second choice replaces the first and the same
  // choice twice leaves one entry. Hashtags that aren't themes stay.
  std::erase_if(hashtags,
                [&](const std::string& hashtag) { return engine::contains(themes, hashtag); });
  hashtags.push_back(theme);
  const std::string sign = PuzzleData_Classic::KTQ_HASHTAG;
  if (!engine::contains(hashtags, sign)) hashtags.push_back(sign);
}

void PuzzleFacts::setClue(PuzzleData_Classic& puzzle, const std::string& typed) {
  puzzle.clue = StringUtils::standariseCharacters(typed);
}

void PuzzleFacts::setTexts(PuzzleData_Classic& puzzle, const TypedAnswers::Texts& texts) {
  setClue(puzzle, texts.clue);
  puzzle.clueTextureName = texts.clueTextureName;
  // These texts have no header, so one from earlier must not remain.
  puzzle.resultsHeader.clear();
  puzzle.resultsText = StringUtils::standariseCharacters(texts.resultsText);
  puzzle.resultsLink = texts.resultsLink;
}

// Leaves clueTextureName as it was, unlike the overload above, and takes the header from the
// texts.
void PuzzleFacts::setTexts(PuzzleData_Classic& puzzle, const EditPanelPuzzleData::Texts& texts) {
  setClue(puzzle, texts.clue);
  puzzle.resultsHeader = StringUtils::standariseCharacters(texts.resultsHeader);
  puzzle.resultsText = StringUtils::standariseCharacters(texts.resultsText);
  puzzle.resultsLink = texts.resultsLink;
}

}  // namespace tarso
