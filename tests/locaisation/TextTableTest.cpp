/*
 * Holds the text tables of each language against the English ones and gives every fault it tells
 * of a line of its own. The lists of keys say which texts are to be empty, in capitals or in two
 * lines, and Habits adds what is particular to a language. Reader compares the keys of a table
 * first, then takes its texts one by one through the checks for letters, marks, places and fixed
 * wording. A table whose file is not there yet leads to a skipped test and not to a failure.
 * Japanese has a short test of its own.
 */
#include <gmock/gmock.h>

#include <algorithm>
#include <fstream>
#include <iterator>
#include <regex>

#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "locaisation/TextTable.h"

namespace tarso {
namespace {

using engine::Json;

// Lists of keys; a * stands for any ending.

constexpr const char* MISSING =
    "FEED_DEFAULT_DAILY_CAPTION FEED_DEFAULT_BONUS_DAILY_CAPTION MENU_GET_MORE_HINTS";

/// What the word editions alone need, and the golden packs.
constexpr const char* EMPTY = R"(
  CLUE_LABEL_* CONF_FREE_* CONF_PLAY_UNRATED_* CONF_UNLOCK_* CONF_VIDEO_FOR_HINT_* CREATE_*
  CTA_CONTINUE_PLAYING CTA_GET_MORE_PIECES CTA_NEXT_PUZZLE CTA_PLAY_* ERROR_INVALID_*
  ERROR_SHUFFLE_* ERROR_UNRATED_* HINT_ANOTHER_PIECE HINT_ASK_* HINT_FIRST_PIECE
  HINT_REVEAL_AN_ANSWER HINT_REVEAL_BLUE_PRINT HINT_REVEAL_CLUE HINT_REVEAL_THE_ANSWER
  HINT_SHUFFLE_AGAIN MENU_CREATE_* MENU_CROSS_* MENU_ENTER_* MENU_FREE_* MENU_GET_MORE_COINS
  MENU_GUEST_* MENU_NEW_* PACK_DESCRIPTION_MQ_GOLDEN_* PACK_NAME_GOLDEN_* POPUP_COMPLETE_ALL_*
  POPUP_MYSTERY_* PP_OFFER_COINS_* PP_OFFER_COME_* PP_OFFER_VIDEO_FOR_CURRENCY_*
  PP_OFFER_VIDEO_FOR_SHUFFLE_* REMINDER_D1_2_HEADER REMINDER_D1_2_BODY REMINDER_D7_PLUS_HEADER
  REMINDER_D7_PLUS_BODY SETTINGS_ACHIEVEMENTS SETTINGS_GAME_CENTER SETTINGS_POPUPS SETTINGS_RATE
  SETTINGS_UNPLAYED SHARE_ASK_FRIEND TUTORIAL_CLUE TUTORIAL_COINS TUTORIAL_HINT )";

// Binding both ways: in the main table a text under these keys must be in capitals, and a text
// under other keys must not be. It ends in a blank, because a language's own keys are joined on
// behind it.
constexpr const char* CAPITALS = R"(
  PACK_NAME_* PACK_MENU_* SETTINGS_* PAUSE_MENU_* MODE_* LEVEL_NUM_LONG LEVEL_NUM_REQUIRED
  MENU_SELECT_GAME_MODE MENU_DOWNLOADING MENU_SETTINGS MENU_ABOUT MENU_SHARE_PUZZLE
  MENU_CHALLENGE_FRIENDS HINT_BUTTON HINT_SKIP CTA_OK CTA_YES CTA_CANCEL CTA_CONFIRM CTA_CONTINUE
  CTA_CONTINUE_ANYWAY CTA_LEAVE CTA_DONE CTA_FINISHED CTA_TRY_AGAIN CTA_RATE CTA_KEEP_PLAYING
  CTA_SHARE CTA_COPY_LINK CONF_EXIT_GAME_TITLE CONF_PLAY_REPORTED_TITLE CONF_REPORT_TITLE
  CONF_ABANDON_UGC_TITLE SUCCESS_COPY_LINK_TITLE PUZZLE_CODE SHARE_IMAGE_FOOTER
  ERROR_GENERIC_TITLE ERROR_STORAGE_TITLE ERROR_VERSION_TITLE ERROR_UGC_REMOVED_TITLE
  SUCCESS_GENERIC_TITLE INSTRUCTIONS_OUT_OF_TIME_TITLE POPUP_COMPLETE_PACK_* POPUP_LEVEL_UP_TITLE
  POPUP_LEVEL_UP_PACK_CTA POPUP_LEVEL_UP_CHALLENGE_CTA POPUP_NEW_CHALLENGE POPUP_PACK_UPDATE_TITLE
  POPUP_ENTER_PUZZLE_CODE_TITLE POPUP_QUIZ_REMINDER_TITLE_2 PP_OFFER_VIDEO_FOR_PIECES_TITLE
  PP_OFFER_RATE_TITLE REMINDER_D1_2_QUIZ_HEADER REMINDER_D7_PLUS_QUIZ_HEADER FEED_DAILY_PUZZLE
  FEED_BONUS_DAILY_PUZZLE FEED_PLAY_NOW FEED_PACK_PUZZLE FEED_SNEAKPEEK_ARCHIVE
  FEED_SNEAKPEEK_SPECIAL FEED_DAILY_QUIZ FEED_DAILY_QUIZ_2 FEED_ARCHIVE_HEADER FEED_CROSSPROMO_ZR_2
  INTRO_TAP_TO_BEGIN RESULTS_TAP_TO_CONTINUE CLUE_TAP_TO_CONTINUE GRAPHIC_NEW_STARBURST
  MAILING_LIST_PROMO_* ADVANCED_CLEAR_UP ADVANCED_RESTART_GAME ADVANCED_RESTART_GAME_CONF2 )";

// The closing blank keeps the last key apart from the language's own list, which checkRow() joins
// on.
constexpr const char* IN_TWO_LINES =
    "INSTRUCTIONS_PATIENCE_BODY ADVANCED_CLEAR_UP_BODY ADVANCED_RESTART_GAME_BODY "
    "PP_OFFER_RATE_BODY ";

/// As the English table has them, wherever letters are Latin.
constexpr const char* ENGLISH =
    "PACK_NAME_MQ_SECRET_01 PACK_NAME_MQ_SECRET_02 PACK_NAME_MQ_SPECIAL_PROMO* CTA_OK "
    "SETTINGS_GOOGLE_PLAY_GAMES INTRO_TITLE FEED_LQX_PROMO_2";

// The letters from À to ÿ, without × and ÷, which lie among them.
constexpr const char* LATIN_1 = "ÀÁÂÃÄÅÆÇÈÉÊËÌÍÎÏÐÑÒÓÔÕÖØÙÚÛÜÝÞßàáâãäåæçèéêëìíîïðñòóôõöøùúûüýþÿ";

/// What is particular to a language.
struct Habits {
  // Also the end of the file names, as in "quiz-de.json", and the text expected under ISO_CODE.
  std::string code;
  std::string ownName;
  std::string dateFormat;
  std::string characters;  ///< beyond ASCII
  std::string capitals;    ///< keys, beside those of all languages
  std::string twoLines;    ///< the same
  // Must be found exactly once in the question about a landmark.
  std::string landmark = "\"<TARGET>\"";
  std::string questionEnd = "?";                 ///< in which <TARGET> may stand
  // Left empty, it matches no key, and then the curly apostrophe is wrong in every text.
  std::string curlyApostrophe;                   ///< the one key whose text has it
  std::map<std::string, std::string> rows = {};  ///< that are fixed word by word
};

// The test library finds this by its name and the type's namespace, and then prints the code in
// place of the bytes of the struct.
void PrintTo(const Habits& habits, std::ostream* out) { *out << habits.code; }

// These strings have to stand above LANGUAGES, which reads them while it is being set up; objects
// in one file are made in the order in which they are written. The closing blanks let the lists be
// joined.
const std::string COLLECT = "LEVEL_COLLECT_* ";
const std::string REDEEM = "ADVANCED_REDEEM_CODE ADVANCED_REDEEM_CODE_BODY ";
const std::string LONG_BODIES =
    "ERROR_UGC_GET_BODY ERROR_UGC_CREATE_BODY ERROR_UGC_LAYOUT_BODY POPUP_PACK_UPDATE_BODY "
    "PP_OFFER_VIDEO_FOR_PIECES_BODY ";

// The fields have to be named in the order of Habits, and those left out keep their defaults. A
// new language needs an entry here, and its tables may follow later.
const std::vector<Habits> LANGUAGES = {
    {.code = "de",
     .ownName = "DEUTSCH",
     .dateFormat = "<MONTH_NAME> <DATE>, <YEAR>",
     .characters = "äöüßÄÖÜéáóç„“āœ",
     .capitals = REDEEM,
     .twoLines = COLLECT,
     .rows = {{"PACK_NAME_MQ_SPECIAL_PRIMATES", "PRIMATES"},
              {"PACK_NAME_MQ_SPECIAL_REPTILES", "REPTILES"}}},
    {.code = "es",
     .ownName = "ESPAÑOL",
     .dateFormat = "<MONTH_NAME> <DATE>, <YEAR>",
     .characters = "¡¿áéíóúÁÉÍÓÚñÑü",
     .twoLines = COLLECT},
    {.code = "fr",
     .ownName = "FRANÇAIS",
     .dateFormat = "<MONTH_NAME> <DATE> <YEAR>",
     .characters = std::string(LATIN_1) + "«»Œœğ’",
     .capitals = "FEED_CROSSPROMO_ZR_1 ",
     .twoLines = COLLECT + "CONF_VIDEO_FOR_EDGES_BODY INSTRUCTIONS_BLIND_BODY",
     .landmark = " : <TARGET> ?",
     .questionEnd = " : <TARGET> ?",
     .curlyApostrophe = "PACK_DESCRIPTION_MQ_SPECIAL_SUMMER",
     .rows = {{"BUFFALO", "Bison"}, {"FRANKFORT", "Francfort"}}},
    {.code = "it",
     .ownName = "ITALIANO",
     .dateFormat = "<DATE> <MONTH_NAME> <YEAR>",
     .characters = "àèìùáéóúÀÈÌ’",
     .capitals = REDEEM,
     .twoLines = COLLECT,
     .questionEnd = "<TARGET>?",
     .curlyApostrophe = "PACK_DESCRIPTION_MQ_SPECIAL_USNATIONALPARKS",
     .rows = {{"CAIRO", "Il Cairo"}, {"MECCA", "Mecca"}, {"THE_ALAMO", "Alamo"}}},
    {.code = "pt-br",
     .ownName = "PORTUGUES DO BRASIL",
     .dateFormat = "<MONTH_NAME> <DATE>, <YEAR>",
     .characters = "ÁÃÇÉÊÍÓÔÕÚàáâãçéêíóôõúü’",
     .capitals = "ABOUT_FACEBOOK ABOUT_TWITTER ",
     .twoLines = LONG_BODIES,
     .curlyApostrophe = "WHITETHROATED_DIPPER"},
    {.code = "zh-cn",
     .ownName = "简体中文",
     .dateFormat = "<MONTH_NAME> <DATE>， <YEAR>",
     .characters = "。，、？！：（）“”…·",
     .twoLines = LONG_BODIES,
     .landmark = "“<TARGET>”",
     .questionEnd = "？",
     .rows = {{"INTRO_TITLE", "Tarso Jigsaw"},
              {"LEVEL_NUM_SHORT", "Lv<NUMBER>"},
              {"ENGLISH_ONLY_SHORT", "（eng）"},
              {"SETTINGS_GOOGLE_PLAY_GAMES", "GPG"}}}};

// Takes the list word by word. "MODE_*" matches MODE_BLIND by its beginning, while "CTA_OK",
// without a star, matches only itself and not CTA_OKAY.
bool isIn(std::string_view keys, std::string_view key) {
  while (!keys.empty()) {
    std::string_view word = keys.substr(0, keys.find_first_of(" \n"));
    // The last word may have no blank after it, and removing more than is left would be undefined.
    keys.remove_prefix(std::min(keys.size(), word.size() + 1));
    if (word == key) return true;
    // Indents and line breaks in the lists give empty words, which are passed over here.
    if (!word.ends_with('*')) continue;
    word.remove_suffix(1);
    if (key.starts_with(word)) return true;
  }
  return false;
}

// Sorted, because a translation may put its places in another order. One that occurs twice is
// listed twice, so the number counts as well.
std::vector<std::string> placesOf(const std::string& text) {
  static const std::regex place("<[^>]*>");
  std::vector<std::string> places(std::sregex_token_iterator(text.begin(), text.end(), place), {});
  std::sort(places.begin(), places.end());
  return places;
}

// The names of places are in capitals themselves and would distort the check for capitals.
std::string withoutPlaces(const std::string& text) {
  return std::regex_replace(text, std::regex("<[^>]*>"), "");
}

// Goes on behind each find, so finds do not overlap: "......" holds "..." twice. The part must not
// be empty, or the loop would find it at the same spot for ever.
std::size_t countOf(const std::string& text, const std::string& part) {
  std::size_t count = 0;
  for (std::size_t at = 0; (at = text.find(part, at)) != std::string::npos; at += part.size())
    ++count;
  return count;
}

// Two blocks of Chinese characters, with the upper bounds left out; the gap between them holds
// signs that are no characters of the script.
bool isIdeograph(char32_t sign) {
  return (sign >= 0x3400 && sign < 0x4DC0) || (sign >= 0x4E00 && sign < 0xA000);
}

/// Holds the texts of one language against the English ones.
class Reader {
 public:
  explicit Reader(const Habits& habits) : habits_(habits), isChinese_(habits.code == "zh-cn") {}

  /// Nothing when there is no such file.
  static std::optional<Json> read(const std::string& name) {
    // Relative to the working directory, so the tests have to run where art/texts can be found.
    std::ifstream file("art/texts/" + name + ".json");
    if (!file) return std::nullopt;
    return engine::parseJson(std::string(std::istreambuf_iterator<char>(file), {})).value();
  }

  /// Each fault as a line; those of a file that is still missing: none.
  std::vector<std::string> faults(const std::string& table, std::string& missing) {
    // One Reader serves several tables, and the faults of the last one are not to be told again.
    faults_.clear();
    // The main table has no prefix, so file_ equals the code for that table alone; later checks
    // tell it from the others by this.
    file_ = table + habits_.code;
    const auto texts = read(file_);
    if (!texts) {
      // Only noted, so that the caller can go on with the other tables and skip at the end.
      missing += " " + file_ + ".json";
      return {};
    }
    const Json english = read(table + "en").value();
    checkKeys(*texts, english);
    for (const auto& [key, text] : texts->items()) {
      key_ = key;
      text_ = text.get<std::string>();
      // Wrong in two cases: a text that is empty without being listed, and a listed one that is
      // not empty.
      if (isIn(EMPTY, key) != text_.empty()) tell(text_.empty() ? "lacks" : "is to be empty");
      // The checks below need a text that is not empty, as checkMarks() looks at its first and
      // last letter, and an English one to compare with.
      if (text_.empty() || !english.contains(key)) continue;
      const auto original = english[key].get<std::string>();
      checkLetters();
      checkMarks();
      if (table == "regions-") {
        checkRegion(original);
      } else {
        checkPlaces(original);
        checkRow(original);
      }
    }
    return faults_;
  }

 private:
  // Uses the file, key and text under check, so it can serve only once faults() has set all three.
  void tell(const std::string& fault) {
    faults_.push_back(file_ + ".json, " + key_ + " " + fault + ": " + text_);
  }
  void expect(bool fine, const std::string& fault) {
    if (!fine) tell(fault);
  }

  // First looks for the English keys that are lacking, then walks through both tables in step to
  // compare their order. Keys in MISSING are not expected, so a table that has one after all is
  // told of it as unknown.
  void checkKeys(const Json& texts, const Json& english) {
    std::vector<std::string> expected;
    for (const auto& [key, text] : english.items()) {
      if (isIn(MISSING, key)) continue;
      expected.push_back(key);
      if (!texts.contains(key)) faults_.push_back(file_ + ".json lacks " + key);
    }
    auto next = expected.begin();
    for (const auto& [key, text] : texts.items()) {
      if (next != expected.end() && *next == key) {
        // Moves on only at a match. With A B C in English and A X B C here, X is the odd one, and
        // B and C still fit.
        ++next;
      } else if (faults_.empty()) {
        // Only the first stray key is told, and none if keys are lacking, since one gap or swap
        // can make many later keys look misplaced.
        faults_.push_back(file_ + ".json: " + key + " is unknown, or not where English has it");
      }
    }
  }

  void checkLetters() {
    // Goes by whole characters, as a letter such as é takes more than one byte.
    for (const char32_t sign : engine::toCharacters(text_)) {
      const std::string letter = engine::toUtf8(sign);
      // From the blank to ~, and the line break; tabs and other control characters are not
      // allowed.
      const bool isAscii = sign < 0x7F && (sign >= ' ' || sign == '\n');
      const bool isMark =
          isAscii && std::string_view(".,;:?!\"'").find(letter) != std::string::npos;
      // Chinese may use ASCII letters and digits, but not the eight marks above, for which it has
      // wide ones in its list.
      const bool fits = isChinese_ ? (isAscii && !isMark) || isIdeograph(sign) : isAscii;
      expect(fits || habits_.characters.find(letter) != std::string::npos,
             "has the letter " + letter);
    }
    // What follows is about apostrophes and capitals, which do not apply to Chinese.
    if (isChinese_) return;
    const bool isCurly = countOf(text_, "’") > 0;
    // Fails both when another text has the curly one and when the named key has lost it.
    expect(isCurly == (key_ == habits_.curlyApostrophe), "has the wrong apostrophe");
    const std::string bare = withoutPlaces(text_);
    // A text such as "100%" has no letter that could be large or small, so it is neither in
    // capitals nor not.
    if (engine::toUpper(bare) == engine::toLower(bare)) return;
    const bool isUpper = engine::toUpper(bare) == bare;
    if (file_ == "regions-" + habits_.code)
      return expect(!isUpper || key_ == "USA", "is in capitals");
    // SETTINGS_* would demand capitals, and this one French text is let off.
    if (file_ == "fr" && key_ == "SETTINGS_SUPPORT") return;  // "... et ..."
    // The lists hold for the main table only; a quiz text is never to be in capitals throughout.
    const bool toBeUpper = file_ == habits_.code && isIn(CAPITALS + habits_.capitals, key_);
    expect(isUpper == toBeUpper, toBeUpper ? "is not in capitals" : "is in capitals");
    if (!isIn("MONTH_* DAY_*", key_)) return;
    const bool isSmall = engine::toLower(text_) == text_;
    // Portuguese has its months and days wholly in small letters, and each of the other languages
    // needs a capital in them.
    expect(isSmall == (habits_.code == "pt-br"), "begins with the wrong letter");
  }

  void checkMarks() {
    // No blank at either end, none doubled, and none beside a line break. front() and back() need
    // a text that is not empty, which faults() sees to.
    expect(text_.front() != ' ' && text_.back() != ' ' && countOf(text_, "  ") == 0 &&
               countOf(text_, " \n") == 0 && countOf(text_, "\n ") == 0,
           "has a blank too many");
    // The sign “ opens a quotation in Chinese but closes one that „ has opened elsewhere, so it is
    // counted against a different partner.
    expect(countOf(text_, "\"") % 2 == 0 && countOf(text_, "«") == countOf(text_, "»") &&
               (isChinese_ ? countOf(text_, "“") == countOf(text_, "”")
                           : countOf(text_, "„") == countOf(text_, "“")),
           "has an open quotation");
    for (const std::string mark : {"?", "!", ":", ";"}) {
      const std::size_t spaced = countOf(text_, " " + mark);
      // French needs a blank before each of these marks, the others must have none: "Prêt ?" is
      // right in French, and "Listo ?" is wrong in Spanish.
      expect(spaced == (habits_.code == "fr" ? countOf(text_, mark) : 0),
             "has the wrong blank before " + mark);
    }
    if (habits_.code == "fr") {
      expect(countOf(text_, "«") == countOf(text_, "« ") &&
                 countOf(text_, "»") == countOf(text_, " »"),
             "lacks a blank within « »");
    }
    // Compares numbers only: each ? needs a ¿ and each ! a ¡, wherever they stand.
    if (habits_.code == "es") {
      expect(
          countOf(text_, "?") == countOf(text_, "¿") && countOf(text_, "!") == countOf(text_, "¡"),
          "lacks ¿ or ¡");
    }
    for (const char32_t mark : engine::toCharacters("。，、？！：（）…")) {
      // The Chinese date format has a blank after its wide comma, as its entry in LANGUAGES
      // demands.
      if (key_ == "DATE_FORMAT_RESULTS") break;
      const std::string wide = engine::toUtf8(mark);
      expect(countOf(text_, " " + wide) + countOf(text_, wide + " ") == 0,
             "has a blank at " + wide);
    }
  }

  void checkPlaces(const std::string& original) {
    // This text is to have no places at all, whatever the English one has.
    const auto expected =
        key_ == "FEED_SNEAKPEEK_SPECIAL" ? std::vector<std::string>() : placesOf(original);
    expect(placesOf(text_) == expected, "has the wrong <PLACES>");
    const std::string month = "<MONTH> <YEAR>";  // filled as one
    // The sorted comparison would let "<YEAR> <MONTH>" pass, so the pair is looked for as a whole.
    expect(countOf(text_, month) == countOf(original, month), "tears " + month + " apart");
  }

  void checkRow(const std::string& original) {
    const bool isBroken = file_ == habits_.code && isIn(IN_TWO_LINES + habits_.twoLines, key_);
    // A listed text has exactly one line break, so three lines are as wrong as one; the quiz texts
    // have none.
    expect(countOf(text_, "\n") == (isBroken ? 1 : 0), isBroken ? "needs two lines" : "is broken");
    if (isIn("MENU_DOWNLOADING INSTRUCTIONS_PATIENCE_BODY", key_)) {
      // The Chinese ellipsis is two signs long, so a single … is not enough.
      expect(countOf(text_, isChinese_ ? "……" : "...") == 1, "lacks its ellipsis");
    }
    // Texts that must match to the letter, for which the rules above would be too loose.
    std::map<std::string, std::string> fixed = {
        {"ISO_CODE", habits_.code},
        {"FEED_CROSSPROMO_ZR_2", "ZORVANE"},
        {"SETTINGS_LANGUAGE", habits_.ownName},
        {"DATE_FORMAT_RESULTS", habits_.dateFormat},
        {"DATE_FORMAT_FEED", "<MONTH_NAME> <DATE>"},
        {"DATE_FORMAT_ARCHIVE_PACK", "<MONTH_NAME> <YEAR>"}};
    // insert() keeps what is already there, so a language can add rows but not change the six
    // above. The assignment below does replace.
    fixed.insert(habits_.rows.begin(), habits_.rows.end());
    if (!isChinese_ && isIn(ENGLISH, key_)) fixed[key_] = original;
    const auto row = fixed.find(key_);
    if (row != fixed.end()) expect(text_ == row->second, "is to be " + row->second);
    if (!key_.starts_with("QUIZ_")) return;
    if (key_ == "QUIZ_WHERE_IS_LANDMARK") {
      // In French this covers the blanks and the colon around the place as well, " : <TARGET> ?".
      expect(countOf(text_, habits_.landmark) == 1, "is to have " + habits_.landmark);
    } else {
      expect(text_.ends_with(habits_.questionEnd), "is to end in " + habits_.questionEnd);
    }
  }

  /// Nobody sees the country of a region, but for its sake names are cut at " (".
  void checkRegion(const std::string& original) {
    // Each bracket needs a blank before it, and there must be as many as in English: for "Georgia
    // (USA)" a text "Georgia(USA)" would fail, as would "Georgia" alone.
    expect(countOf(text_, "(") == countOf(text_, " (") &&
               countOf(text_, " (") == countOf(original, " (") &&
               text_.ends_with(')') == original.ends_with(')'),
           "is to name its country like the English one");
    expect(countOf(text_, "\n") == 0, "is broken");
  }

  // Only a reference, so the habits have to outlive the Reader.
  const Habits& habits_;
  const bool isChinese_;
  std::vector<std::string> faults_;
  // This and the next two say what is under check; faults() sets them before the checks, which
  // take no text of their own.
  std::string file_;
  std::string key_;
  std::string text_;
};

}  // namespace

struct TextTableTest : testing::TestWithParam<Habits> {};
INSTANTIATE_TEST_SUITE_P(Languages, TextTableTest, testing::ValuesIn(LANGUAGES),
                         [](const auto& test) {
                           // Test names may not contain a hyphen, so "pt-br" becomes "pt_br".
                           return std::regex_replace(test.param.code, std::regex("-"), "_");
                         });

TEST_P(TextTableTest, SaysAllThatEnglishSaysInTheLanguagesOwnForm) {
  Reader reader(GetParam());
  std::string missing;
  for (const std::string table : {"", "quiz-", "regions-"}) {
    if (table == "regions-" && GetParam().code == "es") continue;  // has the English names
    // Does not stop the test, so one run shows the faults of all tables.
    for (const std::string& fault : reader.faults(table, missing)) ADD_FAILURE() << fault;
  }
  // Comes last, so that the tables that do exist are checked first; a fault found in them still
  // fails the test.
  if (!missing.empty()) GTEST_SKIP() << "Still to be written:" << missing;
}

/// It has the rows of the settings alone, and wraps them all in tabs.
TEST(JapaneseTableTest, NamesTheSettings) {
  // Unlike the tables above, this one has to exist.
  const Json texts = Reader::read("jp").value();
  EXPECT_EQ(texts.size(), 14u);
  for (const auto& [key, text] : texts.items()) {
    EXPECT_TRUE(isIn("SETTINGS_* MENU_SETTINGS", key)) << key;
    // The pattern covers the whole text: one tab at each end and none between, with at least one
    // character inside.
    EXPECT_THAT(text.get<std::string>(), testing::MatchesRegex("\t[^\t]+\t")) << key;
  }
}

}  // namespace tarso
