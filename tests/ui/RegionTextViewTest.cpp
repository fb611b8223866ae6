#include "tests/ui/WidgetFixture.h"
#include "ui/RegionTextView.h"

namespace tarso {

struct RegionTextViewTest : WidgetFixture {
  /// Each line with where it begins.
  static std::string linesOf(const RegionTextView& view) {
    std::string lines;
    for (const auto& line : view.children()) {
      lines += line->shownText() + "@" + std::to_string(std::lround(line->y())) + " ";
    }
    return lines;
  }
};

TEST_F(RegionTextViewTest, LongNamesStandOnTwoLines) {
  for (const auto& [code, lines] : {std::pair("esp", "SPAIN@0 "),
                                    {"are", "UNITED@2 ARAB EMIRATES@14 "},
                                    {"DOM", "REPUBLIC@20 DOMINICAN@0 "},
                                    {"xyz", "<XYZ>@0 "}}) {
    EXPECT_EQ(linesOf(*engine::make<RegionTextView>(code)), lines);
  }
}

TEST_F(RegionTextViewTest, AWideNameIsWrittenSmaller) {
  const auto wide = engine::make<RegionTextView>("LIE", true);
  EXPECT_GT(wide->width(), 100);
  const auto limited = engine::make<RegionTextView>("LIE", true, 60);
  EXPECT_EQ(limited->width(), 60);
  EXPECT_EQ(limited->height(), 39);
  const auto fitting = engine::make<RegionTextView>("LIE", true, 1000);
  EXPECT_EQ(fitting->width(), wide->width());
}

}  // namespace tarso
