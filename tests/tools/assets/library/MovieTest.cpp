/*
 * Checks how movies written as text become keyframes. keyframesOf() parses a text, has it
 * described with one known symbol, Star, and returns the keyframes of the first layer as JSON for
 * the tests to compare. Most texts put a key on the frame after the last one, or change the
 * timing, since there the keyframes differ from what was written.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>
#include <nlohmann/json.hpp>
#include <numbers>

#include "tools/assets/library/Movie.h"

using assets::Movie;
using nlohmann::json;

namespace {

// Star's point 5, 6 comes back as the pivot. Only the first layer is looked at, so a text with
// more would have the others ignored.
json keyframesOf(const std::string& text) {
  return json(Movie::parse(text).describe("Test", {{"Star", {5, 6}}}))
      .at("layers")
      .at(0)
      .at("keyframes");
}

}  // namespace

TEST(Movie, CarriesOverWhatAKeyframeDoesNotChange) {
  const json keyframes = keyframesOf(R"(# a comment
length 30
layer star
0   show Star  at 1 2  scale 2 3  label start
10  turn 90
20  hide)");
  ASSERT_EQ(keyframes.size(), 3);
  // Compares the whole object, so a field too many fails as well. The duration is the distance to
  // the next key, 10 - 0.
  EXPECT_EQ(
      keyframes[0],
      json::parse(
          R"({"index": 0, "duration": 10, "label": "start", "ref": "Star", "pivot": [5.0, 6.0],
                                          "loc": [1.0, 2.0], "scale": [2.0, 3.0]})"));
  EXPECT_EQ(keyframes[1].at("loc"), json::parse("[1.0, 2.0]"));
  // Degrees in the text become radians: 90 is about 1.5708.
  EXPECT_NEAR(keyframes[1].at("skew").at(0).get<double>(), std::numbers::pi / 2, 1e-4);
  // A hidden stretch keeps its index and duration alone; its length runs to the end of the movie,
  // 30 - 20.
  EXPECT_EQ(keyframes[2], json::parse(R"({"index": 20, "duration": 10})"));
}

TEST(Movie, ClosesALoopOneStepBeforeItsFirstFrame) {
  // 0, 6, 12 ... 54 and then 0 again: ten equal steps.
  const json keyframes = keyframesOf("length 10\nlayer star\n0 show Star at 0 0\n10 at 60 0");
  ASSERT_EQ(keyframes.size(), 2);
  // Frames run from 0 to 9, so the key written at 10 is moved to 9 and takes the place reached
  // there, 60 * 9 / 10 = 54.
  EXPECT_EQ(keyframes[1].at("index"), 9);
  EXPECT_EQ(keyframes[1].at("loc").at(0), 54);
}

// Cutting off the last step must not change the movement before it. With ease 1 the place at frame
// 9 is 100 * 0.81 = 81, and at frame 3 both ways give 9: 81 * (3/9)² and 100 * (3/10)².
TEST(Movie, KeepsTheCurveOfAMovementThatEndsWithTheMovie) {
  for (const double ease : {1.0, 0.5, -0.5, -1.0}) {
    const json start = keyframesOf("length 10\nlayer star\n0 show Star ease " +
                                   std::to_string(ease) + "\n10 at 100 0");
    const double reached = start[1].at("loc").at(0), newEase = start[0].at("ease");
    // Strength 0 is a straight line. Above 0 the movement starts slowly, below 0 it ends slowly,
    // and 1 or -1 bends it fully.
    const auto curve = [](double part, double strength) {
      const double bent = strength < 0 ? 1 - (1 - part) * (1 - part) : part * part;
      return std::abs(strength) * bent + (1 - std::abs(strength)) * part;
    };
    for (int frame = 0; frame < 10; ++frame) {
      EXPECT_NEAR(reached * curve(frame / 9.0, newEase), 100 * curve(frame / 10.0, ease), 0.01)
          << ease << ' ' << frame;
    }
  }
}

TEST(Movie, SplitsAMovementThatIsSoftAtBothEnds) {
  const json keyframes = keyframesOf("length 40\nlayer star\n10 show Star ease both\n30 at 80 0");
  // An empty stretch before frame 10, then the two halves from 10 and 20, and the end at 30. The
  // halves meet midway, at 40, the first starting softly and the second ending softly.
  ASSERT_EQ(keyframes.size(), 4);
  EXPECT_FALSE(keyframes[0].contains("ref"));
  EXPECT_EQ(keyframes[1].at("ease"), 1);
  EXPECT_EQ(keyframes[2].at("index"), 20);
  EXPECT_EQ(keyframes[2].at("loc").at(0), 40);
  EXPECT_EQ(keyframes[2].at("ease"), -1);
}

TEST(Movie, CountsInItsOwnRate) {
  const json keyframes = keyframesOf("rate 30\nlength 10\nlayer star\n0 show Star hold\n5 at 1 0");
  // Every number is doubled at rate 30: frame 5 becomes 10, and the length of 10 becomes 20, which
  // leaves a duration of 10.
  EXPECT_EQ(keyframes[1].at("index"), 10);
  EXPECT_EQ(keyframes[1].at("duration"), 10);
  EXPECT_EQ(keyframes[0].at("tweened"), false);
}

TEST(Movie, NamesTheLineItCannotRead) {
  // A misspelt word, a frame beyond the length, a show before any layer and a place with one
  // number. Each stands in the third line, and the empty line counts too.
  for (const char* text : {"length 10\nlayer a\n0 shwo Star", "length 10\nlayer a\n11 show Star",
                           "length 10\n\n0 show Star", "length 10\nlayer a\n0 at 5"}) {
    try {
      Movie::parse(text);
      ADD_FAILURE() << text;
    } catch (const std::runtime_error& error) {
      EXPECT_THAT(error.what(), testing::StartsWith("line 3: "));
    }
  }
}
