/*
 * Turns short news texts into the JSON that the game reads, and checks the faults told for texts
 * that are refused. The fixture lays out an art folder with one picture and one list of online
 * puzzles. Each test passes its text through make(), which writes it to the same file every time.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>

#include "engine/base/Json.h"
#include "tests/TemporaryFolder.h"
#include "tools/packs/NewsFile.h"

namespace packs {
namespace {

using engine::Json;
using std::filesystem::path;

class NewsFileTest : public testing::Test {
 protected:
  void SetUp() override {
    for (const char* source : {"pictures/news/five.svg", "online/words/top_five.txt"}) {
      std::filesystem::create_directories((art_ / source).parent_path());
      // Empty files will do, as the articles only name them.
      std::ofstream{art_ / source};
    }
  }

  std::string make(const std::string& news) const {
    std::ofstream(text_) << news;
    return makeNewsFile(text_, art_);
  }

  // Members are set up in the order they stand in, and the two paths below are taken from this
  // folder, so it has to come first.
  const TemporaryFolder temporary_;
  const path& art_ = temporary_.path();
  const path text_ = art_ / "news.txt";
};

// The two words after "opens:" become the action and the puzzles, and the title is repeated beside
// the puzzles. The second article has no button, link or reminder, and those fields are left out
// rather than written empty.
TEST_F(NewsFileTest, WritesTheFieldsOfTheGamesNews) {
  EXPECT_EQ(Json::parse(R"({"news_items": [
                {"title": "FIVE", "picture": "five", "body": "Look: five.", "cta_text": "Play",
                 "extra_data": {"action": "show_puzzles",
                                "value": {"title": "FIVE", "puzzles": "top_five"},
                                "notification_text": "Five!"}},
                {"title": "OLD", "picture": "five", "body": "Older."}]})"),
            Json::parse(make("# The newest first.\n\n"
                             "news: FIVE\n  picture: five\n  text: Look: five.\n  button: Play\n"
                             "  opens: show_puzzles top_five\n  reminder: Five!\n\n"
                             "news: OLD\n  picture: five\n  text: Older.\n")));
}

TEST_F(NewsFileTest, TellsTheLineOfWhatPlayersWouldMiss) {
  for (const auto& [news, fault] : std::vector<std::pair<std::string, std::string>>{
           {"news: FIVE\n  picture: six\n", "2: There is no "},
           {"news: FIVE\n\n  opens: show_puzzles six\n", "3: There is no "},
           {"news: FIVE\n  picture: five\n", "1: An article has a text and a picture"},
           {"news: FIVE\n  text: " + std::string(131, 'x') + "\n", "2: This is longer than 130"},
           {"FIVE: SIX\n", "1: An article begins with \"news:\""}}) {
    try {
      make(news);
      // Reached only if nothing was thrown.
      ADD_FAILURE() << news;
    } catch (const std::runtime_error& error) {
      EXPECT_THAT(error.what(), testing::StartsWith(text_.string() + ":" + fault));
    }
  }
}

}  // namespace
}  // namespace packs
