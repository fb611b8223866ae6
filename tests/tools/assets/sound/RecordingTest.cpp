/*
 * Renders short recipes and measures the frames: their loudness, their loudness on a phone, their
 * length and how they begin and end. Loudness is compared in decibels with small tolerances, since
 * the sounds differ in instrument, length and room. For loops the seam between the last and the
 * first frame matters, as it is heard each time round.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

#include "tools/assets/sound/Loudness.h"
#include "tools/assets/sound/Recording.h"

using namespace assets;

namespace {

// Looks at the left channel alone; fewer than two frames give 0.
double largestStep(const std::vector<Frame>& frames) {
  double largest = 0;
  for (std::size_t index = 1; index < frames.size(); ++index)
    largest = std::max<double>(largest, std::abs(frames[index].left - frames[index - 1].left));
  return largest;
}

}  // namespace

TEST(Recording, BringsAllSoundsToOneLoudness) {
  // A very soft stroke sets the measure, so strength alone must not make a sound quieter as a
  // whole.
  const double loudness = loudnessOf(render("length 1\nwood strength 0.1: C4").frames);
  for (const char* recipe : {"length 0.2\nglass: C6", "length 3\nroom 0.3\nrim every 2: C3+G3",
                             "loop 2\nfelt every 0.2: C3 D3 E3"}) {
    EXPECT_NEAR(loudnessOf(render(recipe).frames), loudness, 0.1) << recipe;
  }
}

TEST(Recording, IsAsLoudInTheGameAsItsRecipeAsks) {
  const Volume quiet{.usual = 0.5, .loudest = 0.5};
  const std::vector<Frame> frames = render("length 1\nloudness -20\nglass: C5", quiet).frames;
  // Half the volume is 20 * log10(0.5), about -6 decibels, so the frames themselves have to
  // measure about -14 for -20 to be heard.
  EXPECT_NEAR(loudnessOf(frames) + 20 * std::log10(quiet.usual), -20, 0.1);
}

TEST(Recording, LosesItsLowTonesOnAPhone) {
  const auto lost = [](const char* recipe) {
    const std::vector<Frame> frames = render(recipe).frames;
    return loudnessOf(frames) - loudnessOnPhone(frames);
  };
  // B5 has to come through almost unchanged.
  EXPECT_NEAR(lost("length 2\nrim every 2: B5"), 0, 0.3);
  // An octave below the edge; the overtones come through.
  EXPECT_GT(lost("length 2\nrim every 2: B3"), 10);
}

TEST(Recording, EndsInSilence) {
  // The tone starts at 0.4 and would ring on in the room well past 0.5, so it has to be brought
  // down to nothing by the last frame.
  const std::vector<Frame> frames = render("length 0.5\nroom 0.5\nglass at 0.4: C5").frames;
  EXPECT_EQ(frames.size(), Recording::RATE / 2);
  EXPECT_NEAR(frames.front().left, 0, 1e-3);
  EXPECT_NEAR(frames.back().left, 0, 1e-5);
}

TEST(Recording, LoopsRingOnFromTheirEndIntoTheirBeginning) {
  const std::vector<Frame> frames = render("loop 1\nroom 0.2\nglass at 0.7: C5").frames;
  ASSERT_EQ(frames.size(), Recording::RATE);
  // The step across the seam may be no larger than the largest one within the sound; otherwise it
  // would click.
  EXPECT_LE(std::abs(frames.front().left - frames.back().left), largestStep(frames));
  const auto isHeard = [](const Frame& frame) { return std::abs(frame.left) > 0.01; };
  // The tone begins at 0.7, so whatever is heard in the first 1000 frames can only have rung on
  // past the end.
  EXPECT_TRUE(std::any_of(frames.begin(), frames.begin() + 1000, isHeard));
}

TEST(Recording, RefusesASoundWhoseAttackIsTooHighForItsLoudness) {
  const char* recipe = "length 0.15\nloudness -14\nknock: C6";
  EXPECT_NO_THROW(render(recipe));
  // The same recipe with another Volume: loudest at twice usual is about 6 decibels more, and the
  // attack no longer fits.
  EXPECT_THROW(render(recipe, {.usual = 1, .loudest = 2}), std::runtime_error);
}
