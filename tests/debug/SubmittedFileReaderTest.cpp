/*
 * Runs a semicolon-separated table through SubmittedFileReader and checks the verdict on each
 * line, the JSON made of good ones and the reports. The fixture writes the text into a temporary
 * folder, lets a new reader load it, and answers each object with the handler for its verdict
 * until a null ends the loop. Only then are the reports exported, and the tests read them back
 * from the desktop folder.
 */
#include "debug/SubmittedFileReader.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {

using engine::Json;

struct SubmittedFileReaderTest : engine::TemporaryFiles {
  /// Reads all lines, each with the verdict that the reader suggests.
  void read(const std::string& text) {
    engine::Files::in(folder).write("package/user_submitted_0_trv.csv", text);
    // Some tests read many texts in a row, so the reader starts anew and no earlier line can count
    // as a duplicate.
    reader = {};
    reader.readFile();
    results.clear();
    while (const Json* puzzle = reader.getNextPuzzleObject()) {
      // The two bad verdicts are shared marker objects, told apart by their address and not by
      // their content.
      if (puzzle == &SubmittedFileReader::INVALID_PUZZLE_OBJECT) {
        reader.handleInvalidPuzzle();
        results.push_back("invalid");
      } else if (puzzle == &SubmittedFileReader::DUPLICATE_PUZZLE_OBJECT) {
        reader.handleDuplicatePuzzle();
        results.push_back("duplicate");
      } else {
        reader.handleValidPuzzle();
        results.push_back(puzzle->dump());
      }
    }
    EXPECT_TRUE(reader.exportValid() && reader.exportInvalid() && reader.exportStripped());
  }
  /// The answers that are left, or why there are none.
  std::string answersOf(const std::string& answers) {
    read(";clue;;" + answers);
    // "TOO FEW ANSWERS" has exactly 15 characters, so the rest of the reported line is cut off.
    if (results[0] == "invalid") return report("invalidPuzzles.csv").substr(0, 15);
    return Json::parse(results[0])["gameModel"]["answers"].dump();
  }
  std::string reasonFor(const std::string& clue) {
    read("Puzzle created by Ann, Oslo.;" + clue + ";;CAT,DOG");
    const std::string text = report("invalidPuzzles.csv");
    // An accepted clue leaves the report empty; find() then gives npos and the reason is "".
    return text.substr(0, text.find(';'));
  }
  static std::string report(const char* name) {
    // "none" stands for a report that was not written, which differs from one that is empty.
    return engine::Files::desktop().readText(name).value_or("none");
  }

  SubmittedFileReader reader;
  std::vector<std::string> results;
};

TEST_F(SubmittedFileReaderTest, MakesPuzzlesOfGoodLinesAndReportsAll) {
  const std::string good =
      "Puzzle designed by Ann Lee, Bad Ems.;\"The \"\"big\"\" five\";Planet Earth;LION, RHI-NO";
  // The byte order mark before the first line must not show up in the puzzle or in the report of
  // valid lines.
  read("\xEF\xBB\xBF" + good + "\n" + good + "\nPuzzle created by Bo;Pets;;CAT,DOG\n" + good +
       "\n");
  ASSERT_EQ(results.size(), 5u);
  EXPECT_EQ(Json::parse(results[0]), Json::parse(R"({
    "tileGroups": [], "clue": "The \"big\" five", "gameModel": {"answers": ["LION", "RHINO"]},
    "creator": {"creatorName": "Ann", "creatorFrom": "Bad Ems"},
    "hashtags": ["submitted", "trelva", "planetearth"]})"));
  EXPECT_EQ(results[1], "duplicate");
  EXPECT_EQ(Json::parse(results[2])["creator"]["creatorName"], "");
  EXPECT_EQ(results[3], results[0]) << "another line lies between them";
  EXPECT_EQ(results[4], "invalid") << "the empty line at the end";
  EXPECT_EQ(report("validPuzzles.csv"),
            good + "\nPuzzle created by Bo;Pets;;CAT,DOG\n" + good + "\n");
  EXPECT_EQ(report("invalidPuzzles.csv"), "No Clue;\n");
  // The good line comes three times but is listed twice, since the duplicate adds nothing here.
  EXPECT_EQ(report("strippedWords.csv"), "RHI-NO = RHINO\nRHI-NO = RHINO\n");
}

TEST_F(SubmittedFileReaderTest, SaysWhatIsWrongWithAClue) {
  // The limit is 25 characters, not bytes: the Ü takes two bytes and the clue with it still
  // passes. Where more than one character might offend, as in the last case, the later one is
  // named.
  const std::pair<const char*, const char*> clues[] = {
      {"", "No Clue"},
      {"\"\"", "No Clue"},
      {"What's 25 letters long? Ü", ""},
      {"What's 26 letters long?? Ü", "Clue Too Long"},
      {"C_ _T", "Attempted Mystery"},
      {"<b>", "Invalid Clue Character:>"},
      {"a=b>c", "Invalid Clue Character:>"},
      {"日本", "Invalid Clue Character:本"}};
  for (const auto& [clue, reason] : clues) EXPECT_EQ(reasonFor(clue), reason) << clue;
}

TEST_F(SubmittedFileReaderTest, CleansAnswersAndDropsBadOnes) {
  // D-OG becomes DOG once its hyphen is gone, and so falls to the DOG before it. The carriage
  // return sticks to COW, which is then dropped.
  const std::pair<const char*, const char*> lists[] = {
      {"CAT,CAT,DOG", R"(["CAT","DOG"])"},
      {"CAT,CAT", "TOO FEW ANSWERS"},
      {"A-B,CAT", R"(["AB","CAT"])"},
      {"A-B,CAT,DOG,C?T", R"(["CAT","DOG"])"},  // AB is looked at again once the last has gone
      {"CAT,DOG,COW\r", R"(["CAT","DOG"])"},
      {"DOG,D-OG,COW,AB", R"(["DOG","COW"])"},
      {"R&B,AB,1234567890123456789012345,rock'n'roll!", R"(["R&B","rocknroll"])"}};
  for (const auto& [typed, left] : lists) EXPECT_EQ(answersOf(typed), left) << typed;
  answersOf("CAT,DOG,C-O?W");
  // The hyphen goes first, so the removal is reported with the word as it stood by then.
  EXPECT_EQ(report("strippedWords.csv"), "C-O?W = CO?W\nREMOVED CO?W\n");
}

TEST_F(SubmittedFileReaderTest, AHugeLineTakesButAMoment) {
  std::string answers;
  for (int i = 1000; i < 5000; ++i) answers += "W" + std::to_string(i) + ",";
  // The short answers all have to go, one by one, behind 4000 different ones that stay. Work that
  // grew with the square of the list would show in the running time.
  for (int i = 0; i < 4000; ++i) answers += "AB,";
  EXPECT_EQ(Json::parse(answersOf(answers)).size(), 4000u);
}

TEST_F(SubmittedFileReaderTest, DoesWithoutFiles) {
  reader.readFile();
  EXPECT_EQ(reader.getNextPuzzleObject(), nullptr);
  EXPECT_TRUE(reader.exportValid());
  engine::Files::in(folder).removeFolder("desktop");
  // A file that holds the folder's name keeps the report from being written.
  engine::Files::in(folder).write("desktop", "a file where the folder should be");
  EXPECT_FALSE(reader.exportValid());
}

}  // namespace tarso
