#include <gtest/gtest.h>

#include "engine/base/Services.h"
#include "engine/display/Quad.h"
#include "engine/display/Stage.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/text/TextField.h"
#include "tests/engine/text/PrintedFont.h"

namespace engine {
namespace {

// Pixels per point: the stage of 200 by 100 points is captured as 400 by 200 pixels.
constexpr double DENSITY = 2;

/// Around all that is darker than paper, in points.
Rect inkOf(const Bitmap& picture) {
  // Starts inside out, so that the first dark pixel sets all four edges. Without any the width
  // stays negative: (0 - 400) / 2 = -200.
  int left = picture.width(), top = picture.height(), right = 0, bottom = 0;
  for (int y = 0; y < picture.height(); ++y) {
    for (int x = 0; x < picture.width(); ++x) {
      if ((picture.at(x, y) & 0xFF) > 0x80) continue;
      left = std::min(left, x);
      top = std::min(top, y);
      // The right and bottom edges lie behind the last dark pixel, so one pixel at 3 gives 3 to 4.
      right = std::max(right, x + 1);
      bottom = std::max(bottom, y + 1);
    }
  }
  return Rect::fromEdges(left / DENSITY, top / DENSITY, right / DENSITY, bottom / DENSITY);
}

struct TextFieldTest : testing::Test {
  std::shared_ptr<Stage> stage;

  void SetUp() override {
    // Drops the shared services, so that fonts and letters of an earlier test don't remain.
    Services::dropAll();
    // Made once for all tests, as it draws more than two hundred letters, but registered anew
    // after each drop.
    static const PrintedFont font;
    font.registerAs("narrow");
    stage = make<Stage>();
    stage->setStageSize(200, 100);
    stage->setViewport({0, 0, 200 * DENSITY, 100 * DENSITY});
  }

  std::shared_ptr<TextField> add(const std::string& text, TextFormat format = {"narrow", 20}) {
    return stage->addChild(make<TextField>(200, 100, text, format));
  }
  Rect ink() { return inkOf(stage->capture()); }
};

TEST_F(TextFieldTest, AlignsCapitalsWithItsBox) {
  const auto field = add("HH");
  const auto align = [&](HorizontalAlign horizontal, VerticalAlign vertical) {
    // Only the format changes, so the three measurements differ by nothing but the alignment.
    field->setFormat({"narrow", 20, 0, horizontal, vertical});
    return ink();
  };
  const Rect topLeft = align(HorizontalAlign::Left, VerticalAlign::Top);
  const Rect centre = align(HorizontalAlign::Centre, VerticalAlign::Centre);
  const Rect lowRight = align(HorizontalAlign::Right, VerticalAlign::Bottom);
  EXPECT_NEAR(14, topLeft.height, 0.5) << "a capital is 0.7 of the size";
  EXPECT_LT(topLeft.x, 3);
  EXPECT_LT(topLeft.y, 7);
  EXPECT_NEAR(100, centre.centre().x, 0.5);
  EXPECT_NEAR(50, centre.centre().y, 0.5);
  // The space at the left of one and at the right of the other must mirror each other.
  EXPECT_NEAR(topLeft.x, 200 - lowRight.right(), 0.75);
  EXPECT_NEAR(topLeft.y, 100 - lowRight.bottom(), 0.5);
}

TEST_F(TextFieldTest, KnowsTheTextsBoundsApartFromItsBox) {
  const auto field = add("One line", {"narrow", 20, 0, HorizontalAlign::Right});
  const Rect single = field->textBounds();
  const Rect drawn = ink();
  EXPECT_EQ(200, single.right());
  EXPECT_NEAR(drawn.width, single.width, 2.5);
  // The bounds cover the height of the line, not just that of its letters, so they reach beyond
  // the ink at both ends.
  EXPECT_LT(single.top(), drawn.top());
  EXPECT_GT(single.bottom(), drawn.bottom());
  EXPECT_EQ((Rect{0, 0, 200, 100}), field->bounds(nullptr));
  field->setText("Now on\ntwo lines");
  // Each further line adds 1.2 * 20 = 24 points.
  EXPECT_NEAR(single.height + 24, field->textBounds().height, 0.01);
}

TEST_F(TextFieldTest, GrowsWithItsText) {
  const auto field =
      make<TextField>(60, 10, "some words on several lines", TextFormat{"narrow", 20});
  EXPECT_EQ(10, field->height());
  // From here the height follows the text, while the width of 60 still decides where lines break.
  field->setSizing(TextField::Sizing::Height);
  EXPECT_EQ(60, field->width());
  const double high = field->height();
  EXPECT_GT(high, 3 * 24);
  field->setWidth(120);
  EXPECT_EQ(1, field->scaleX()) << "the box changes, not the letters";
  EXPECT_LT(field->height(), high);
  field->setSizing(TextField::Sizing::Both);
  EXPECT_EQ(field->textBounds(), field->bounds(nullptr));
  // A single line is less than a full line step, which only counts between lines.
  EXPECT_LT(field->height(), 24) << "one line";
  const double wide = field->width();
  field->setText("");
  EXPECT_EQ(0, field->width());
  field->setText("some words on several lines");
  EXPECT_EQ(wide, field->width());
}

TEST_F(TextFieldTest, ShrinksUntilTheTextFits) {
  const auto field =
      make<TextField>(100, 30, "United Kingdom of Great Britain", TextFormat{"narrow", 24});
  field->setShrinking(true);
  field->setWrapping(false);
  EXPECT_LE(field->textBounds().width, 100);
  // The lower limit shows that the text shrinks no further than it has to.
  EXPECT_GT(field->textBounds().width, 96);
  // With wrapping the height of 30 becomes the limit, and two smaller lines fit into it.
  field->setWrapping(true);
  EXPECT_LE(field->textBounds().height, 30);
  EXPECT_EQ(2u, field->layout().lines().size());
  field->setHeight(100);
  field->setText("Liechtenstein");
  // The box is high enough for a second line, yet the size gives way before a word is split.
  EXPECT_EQ(1u, field->layout().lines().size()) << "words stay whole";
  field->setText("Chad");
  EXPECT_EQ(24, field->layout().size()) << "never larger than asked for";
}

TEST_F(TextFieldTest, LeavesNoWordAloneOnItsLastLine) {
  const auto field = make<TextField>(200, 10, "Red desert, blue reef and locals that hop.",
                                     TextFormat{"narrow", 16});
  field->setSizing(TextField::Sizing::Height);
  const auto lines = [&] { return field->layout().lines(); };
  ASSERT_EQ(2u, lines().size());
  // Before balancing, the last line is a short rest.
  EXPECT_LT(lines()[1].width, lines()[0].width / 4);
  field->balanceLines();
  ASSERT_EQ(2u, lines().size());
  EXPECT_GT(lines()[1].width, lines()[0].width * 0.7);
}

TEST_F(TextFieldTest, IsAsSharpBetweenPixelsAsOnThem) {
  const auto field = add("Ill fit");
  const Bitmap straight = stage->capture();
  // At two pixels a point this is 0.4 of a pixel, less than half, so the letters must land on the
  // same pixels as before.
  field->setPosition(0.2, -0.2);
  const Bitmap between = stage->capture();
  field->setPosition(0, 0);
  int black = 0;
  for (int y = 0; y < straight.height(); ++y) {
    for (int x = 0; x < straight.width(); ++x) {
      ASSERT_EQ(straight.at(x, y), between.at(x, y));
      black += straight.at(x, y) == 0xFF000000;
    }
  }
  EXPECT_GT(black, 100) << "the stems have a black core";
}

TEST_F(TextFieldTest, ShowsNothingForABreak) {
  add("\r\n\t", {"a font of the device", 20});
  // The width of a picture without ink is negative, see inkOf.
  EXPECT_LT(ink().width, 0);
}

TEST_F(TextFieldTest, DrawsAllFontsAndSizesFromOnePicture) {
  const auto one = add("One"), other = add("Other", {"narrow", 11}),
             device = add("x", {"Arial", 30});
  stage->update();
  // All three fields share the pixels of one atlas, whatever their font and size.
  EXPECT_EQ(one->texture()->pixels(), other->texture()->pixels());
  EXPECT_EQ(one->texture()->pixels(), device->texture()->pixels());
  // The first update has handled the new fields, so a second one has nothing to report.
  EXPECT_FALSE(stage->update()) << "letters that are drawn late are no change";
  const Bitmap before = stage->capture();
  // The letters have to be there again after the graphics context was restored.
  GraphicsDevice::instance().restoreContext();
  const Bitmap after = stage->capture();
  // Takes the rows as one run of memory, so the row behind the last one marks its end.
  EXPECT_TRUE(std::equal(before.row(0), before.row(before.height()), after.row(0)));
}

TEST_F(TextFieldTest, DrawsMoreLettersThanAPageHolds) {
  const auto font = FontCatalogue::instance().find("narrow");
  std::vector<GlyphAtlas::Letter> letters;
  for (char32_t sign = 'A'; sign <= 'Z'; ++sign) letters.push_back({font.get(), sign, {0, 2000}});
  const auto drawing = GlyphAtlas::instance().draw(letters, 2000);
  ASSERT_EQ(drawing.patches.size(), letters.size());
  // Patch 7 is the H, counted from A = 0, and corners 0 and 2 are its top and bottom: 0.7 * 2000 =
  // 1400.
  EXPECT_NEAR(drawing.patches[7][2].y - drawing.patches[7][0].y, 1400, 40) << "the height of an H";
}

TEST_F(TextFieldTest, KeepsTheFontThatItWasMadeWith) {
  const auto field = add("Text");
  const Rect before = field->textBounds();
  // The field holds on to its font, so new text is still measured with it after the catalogue let
  // it go.
  FontCatalogue::instance().remove("narrow");
  field->setText("Texts");
  field->setText("Text");
  EXPECT_EQ(before, field->textBounds());
  // An unknown name still gives visible letters, from some other font.
  const auto orphan = add("Text", {"no such font"});
  EXPECT_GT(orphan->textBounds().width, 0);
  EXPECT_GT(ink().width, 0);
}

TEST(BitmapFont, RefusesWhatIsNoDescription) {
  for (const char* text :
       {"", "<font", "{}", "<font/>", "<font><info size='0'/><common lineHeight='9'/></font>"})
    EXPECT_EQ(nullptr, BitmapFont::read(text, Bitmap(1, 1))) << text;
  // The letter's rectangle lies outside the page of 8 by 8 and has a negative height. The font is
  // still read: the letter has no picture but keeps its advance of 5 / 10 = 0.5.
  const auto font = BitmapFont::read(
      "<font><info size='10'/><common lineHeight='12'/><chars><char id='65' x='-5' y='900' "
      "width='99999' height='-3' xadvance='5'/></chars></font>",
      Bitmap(8, 8));
  ASSERT_NE(nullptr, font);
  EXPECT_TRUE(font->draw('A', 20, 0).picture.isEmpty());
  EXPECT_EQ(0.5, font->advance('A'));
}

}  // namespace
}  // namespace engine
