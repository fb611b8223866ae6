/*
 * Reads one puzzle's clue out of a text typed for a whole pack, with entries counted from 0.
 */
#include <gtest/gtest.h>

#include "gameeditor/BulkTexts.h"
#include "gameeditor/wizard/EditorWizardCluePage.h"

namespace tarso {
namespace {

TEST(BulkTexts, GiveEachPuzzleOfAPackItsClue) {
  EXPECT_EQ(BulkTexts::readClue("At sea", 1), "At sea");
  EXPECT_EQ(BulkTexts::readClue("<BULK>;At sea;?CAt;", 1), "?CAt");
  // The readClue call above has filled this static list, so the order of these lines matters.
  const auto& kept = EditorWizardCluePage::QUICK_BULK_EDIT_CLUE_LIST;
  EXPECT_EQ(BulkTexts::entryFor(0, kept), "At sea");
  EXPECT_EQ(BulkTexts::entryFor(2, kept), "") << "what follows the last semicolon is no clue";
  EXPECT_EQ(BulkTexts::entryFor(-1, kept), "") << "a puzzle of no pack";
}

}  // namespace
}  // namespace tarso
