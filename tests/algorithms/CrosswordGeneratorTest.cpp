/*
 * Runs the crossword generator on small word lists and judges the grids it returns. Lists with few
 * layouts are compared row by row with grids written out in full; for longer ones the words are
 * read back from the grid through toLayout. Lists whose outcome must not depend on chance are laid
 * out ten times.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "algorithms/CrosswordGenerator.h"

namespace tarso {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;
using testing::UnorderedElementsAre;
using testing::UnorderedElementsAreArray;

using Words = std::vector<std::string>;

Words rowsOf(const CrosswordGenerator::Field& field) {
  Words rows(field.rows());
  for (int row = 0; row < field.rows(); ++row) {
    for (int col = 0; col < field.cols(); ++col) rows[row] += field.at(row, col);
  }
  return rows;
}

// Asks for the patient search, because the callers expect an exact set or number of layouts and
// one left out would fail them.
std::vector<Words> layoutsOf(const Words& words) {
  std::vector<Words> layouts;
  for (const auto& field :
       CrosswordGenerator::getLayoutsFromWordList(words, CrosswordGenerator::Search::Patient)) {
    layouts.push_back(rowsOf(field));
  }
  return layouts;
}

TEST(CrosswordGenerator, LaysASingleWordAcrossAndDown) {
  EXPECT_THAT(layoutsOf({"CAT"}), ElementsAre(Words{"CAT"}, Words{"C", "A", "T"}));
}

TEST(CrosswordGenerator, CrossesTwoWordsInBothWays) {
  EXPECT_THAT(layoutsOf({"CAT", "TOE"}),
              UnorderedElementsAre(Words{"CAT", "  O", "  E"}, Words{"C  ", "A  ", "TOE"}));
}

TEST(CrosswordGenerator, HasNoLayoutForWordsThatShareNoLetter) {
  EXPECT_THAT(layoutsOf({"CAT", "DOG"}), IsEmpty());
  EXPECT_THAT(layoutsOf({std::string(49, 'A'), std::string(49, 'A')}), IsEmpty());
  EXPECT_THAT(layoutsOf({"CAT", std::string(60, 'A')}), IsEmpty());
  EXPECT_THAT(layoutsOf({}), IsEmpty());
}

TEST(CrosswordGenerator, WaitsForTheOnlyWordThatAnotherCanCross) {
  // Each crosses the one before it and the one behind it, and no other.
  const Words chain = {"AXXB", "BYYC", "CZZD", "DWWE", "EVVF", "FUUG", "GTTH", "HSSI"};
  // The end of one word starts the next, so the words form a staircase: AXXB across, BYYC down
  // from its B, CZZD across again. That leaves this layout and its mirror image, hence two.
  for (int i = 0; i < 10; ++i) EXPECT_THAT(layoutsOf(chain), SizeIs(2));
}

TEST(CrosswordGenerator, LaysNoWordIntoAnother) {
  // HEART could lie wholly inside HEARTS, and ART inside both. The grid would then read as fewer
  // than five words, which the count below catches.
  const Words words = {"HEART", "HEARTS", "HATE", "STAR", "ART"};
  for (int i = 0; i < 10; ++i) {  // each time some chances among many
    for (const auto& field : CrosswordGenerator::getLayoutsFromWordList(words)) {
      ASSERT_THAT(CrosswordGenerator::toLayout(field).getWords(), SizeIs(words.size()))
          << testing::PrintToString(rowsOf(field));
    }
  }
}

TEST(CrosswordGenerator, SpellsExactlyTheWordsInCompactLayouts) {
  const Words words = {"BREAD", "BUTTER", "HONEY", "CHEESE", "OLIVES", "\u00C4SALMON"};
  const auto fields = CrosswordGenerator::getLayoutsFromWordList(words);
  EXPECT_THAT(fields, SizeIs(10));
  int perimeter = 0;
  for (const auto& field : fields) {
    Words spelled;
    for (const auto& word : CrosswordGenerator::toLayout(field).getWords()) {
      spelled.push_back(word->getText());
    }
    EXPECT_THAT(spelled, UnorderedElementsAreArray(words));
    // Layouts come smallest first by rows plus columns; equal sums may follow each other.
    EXPECT_GE(field.rows() + field.cols(), perimeter);
    perimeter = field.rows() + field.cols();
  }
}

}  // namespace
}  // namespace tarso
