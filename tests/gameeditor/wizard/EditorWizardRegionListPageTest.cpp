/*
 * Scrolls through the list of regions until a name appears, presses it and returns the code it
 * answers with.
 */
#include "gameeditor/wizard/EditorWizardRegionListPage.h"
#include "tests/gameeditor/wizard/WizardFixture.h"

namespace tarso {

struct EditorWizardRegionListPageTest : WizardFixture {
  std::string codeBehind(const char* name) {
    const auto page = engine::make<EditorWizardRegionListPage>();
    show(page, page->selectRegionSignal);
    while (!driver().find(name)) {
      const double place = page->getScrollingContentPosition();
      page->scrollTo(place - 200);
      driver().wait(0.1);
      // A position that no longer changes means the end of the list. Without this check a missing
      // name would keep the loop running forever.
      if (page->getScrollingContentPosition() == place) return "not in the list";
    }
    press({name});
    return answer;
  }
};

TEST_F(EditorWizardRegionListPageTest, TellsRegionsOfOneNameApart) {
  start("MQ");
  EXPECT_EQ(codeBehind("GEORGIA"), "GEO");
  EXPECT_EQ(codeBehind("GEORGIA (USA)"), "USA_GA");
  EXPECT_EQ(codeBehind("GERMANY"), "DEU");
}

}  // namespace tarso
