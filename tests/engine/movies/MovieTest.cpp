/*
 * Builds movies from short descriptions and checks what their layers show at each frame. The
 * fixture puts two symbols into a library, wraps the given layers in a complete description,
 * parses it and creates the movie from the library. Tests then either jump with goTo or let time
 * pass with advance, and read the position, visibility and names of the children.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/display/Texture.h"
#include "engine/movies/AnimationLibrary.h"
#include "engine/movies/Movie.h"

namespace engine {
namespace {

struct MovieTest : testing::Test {
  std::shared_ptr<AnimationLibrary> library = make<AnimationLibrary>();

  void SetUp() override {
    const auto texture = Texture::create(Bitmap(4, 4));
    // Both symbols share a texture of 4 by 4 and differ in their pivot.
    library->addImage("One", texture, 2, 2);
    library->addImage("Other", texture, 0, 0);
  }

  std::shared_ptr<Movie> movieOf(const std::string& layers) {
    const auto described = LibraryDescription::parse(
        R"({"frameRate":60,"md5":"","textureGroups":[],"movies":[{"id":"M","layers":)" + layers +
        "}]}");
    library->addMovie("M", described.movies.at("M"));
    return library->createMovie("M");
  }
};

TEST_F(MovieTest, MovesItsLayersFromKeyframeToKeyframe) {
  const auto movie = movieOf(R"([{"name": "a", "keyframes": [
    {"index": 0, "duration": 10, "ref": "One", "loc": [10, 0], "alpha": 0, "pivot": [1, 2], "ease": 0.5},
    {"index": 10, "duration": 10, "ref": "One", "loc": [20, 0], "scale": [3, 1], "skew": [1, 1], "ease": -1},
    {"index": 20, "duration": 5, "ref": "One", "loc": [30, 0], "tweened": false},
    {"index": 25, "duration": 5, "ref": "One", "loc": [40, 0]}]}])");
  EXPECT_EQ(30, movie->frameCount());
  const DisplayObject* box = movie->childByName("a");
  const struct {
    int frame;
    double x;
  } places[] = {{0, 10}, {5, 10 + 10 * (0.5 * 0.25 + 0.5 * 0.5)}, {10, 20}, {15, 27.5}, {22, 30},
                {29, 40}};
  for (const auto& [frame, x] : places) {
    movie->goTo(frame);
    EXPECT_NEAR(x, box->x(), 1e-9) << frame;
  }
  movie->goTo(5);
  EXPECT_NEAR(0.375, box->alpha(), 1e-9);
  // The scale goes from 1 to 3, so 1 + 2 * 0.375.
  EXPECT_NEAR(1.75, box->scaleX(), 1e-9);
  EXPECT_NEAR(0.375, box->skewX(), 1e-9);
  EXPECT_EQ(1, box->pivotX()) << "of the keyframe, not of the symbol";
}

TEST_F(MovieTest, ShowsEachKeyframesSymbolUnderTheLayersName) {
  const auto movie = movieOf(R"([{"name": "low", "keyframes": [
      {"index": 0, "duration": 1, "ref": "One"}, {"index": 1, "duration": 1},
      {"index": 2, "duration": 1, "ref": "Other"}]},
    {"name": "top", "keyframes": [{"index": 1, "duration": 1, "ref": "One"}]}])");
  const DisplayObject* one = movie->childByName("low");
  EXPECT_FALSE(movie->children()[1]->visible()) << "not there yet";
  movie->goTo(1);
  // A keyframe without a symbol still leaves a child under the layer's name, with nothing in it,
  // so looking it up doesn't fail.
  EXPECT_EQ(0, movie->childByName("low")->width());
  EXPECT_TRUE(movie->children()[1]->visible());
  movie->goTo(2);
  EXPECT_NE(one, movie->childByName("low"));
  EXPECT_EQ(4, movie->children()[0]->width());
  EXPECT_EQ("top", movie->children()[1]->name());
  EXPECT_TRUE(movie->children()[1]->visible()) << "a shorter layer keeps its last picture";
  movie->goTo(0);
  // Going back brings the same object again and not a new one made from the symbol.
  EXPECT_EQ(one, movie->childByName("low"));
}

TEST_F(MovieTest, PlaysAgainAndAgainOnceOrNotAtAll) {
  const auto movie = movieOf(R"([{"name": "a", "keyframes": [
    {"index": 0, "duration": 3, "ref": "One", "label": "normal"},
    {"index": 3, "duration": 1, "ref": "One", "label": "press"}]}])");
  int finished = 0;
  movie->finished.add([&] { ++finished; });
  std::vector<int> frames;
  const auto play = [&](int steps) {
    frames.clear();
    for (int i = 0; i < steps; ++i) {
      // One frame at this movie's rate of 60.
      movie->advance(1.0 / 60);
      frames.push_back(movie->frame());
    }
    return frames;
  };
  // The movie has 3 + 1 frames, so 0 follows 3.
  EXPECT_THAT(play(6), testing::ElementsAre(1, 2, 3, 0, 1, 2));
  movie->goTo(0);
  movie->playOnce();
  EXPECT_THAT(play(5), testing::ElementsAre(1, 2, 3, 3, 3));
  // Counts from the start of the test, so the round played before, which began again by itself,
  // told no finish.
  EXPECT_EQ(1, finished);
  EXPECT_FALSE(movie->isPlaying());
  movie->goTo("normal");
  // Jumping to a frame doesn't set a finished movie going again.
  EXPECT_THAT(play(2), testing::ElementsAre(0, 0));
  movie->goTo("press");
  EXPECT_EQ(3, movie->frame());
  movie->goTo(Movie::FIRST_FRAME);
  EXPECT_EQ(0, movie->frame());
  EXPECT_THROW(movie->goTo("no such label"), Error);
}

}  // namespace
}  // namespace engine
