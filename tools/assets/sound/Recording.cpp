/*
 * Renders a recipe to frames: each note is added from its start on, then come the room, the end
 * and the loudness. A loop gets extra frames for what rings on, which closeLoop folds back to the
 * beginning; another sound is faded out.
 */
#include "tools/assets/sound/Recording.h"

#include <cmath>
#include <numbers>

#include "tools/assets/sound/Instrument.h"
#include "tools/assets/sound/Loudness.h"
#include "tools/assets/sound/Recipe.h"
#include "tools/assets/sound/Room.h"

namespace assets {
namespace {

constexpr double LONGEST_RINGING = 8;  // seconds after the end of a loop
constexpr double FADING_PART = 0.3;    // of a sound that ends

std::size_t framesIn(double seconds) { return std::size_t(std::lround(seconds * Recording::RATE)); }

/// What rings on after the end is heard at the beginning, as if the loop had been playing before.
void closeLoop(std::vector<Frame>& frames, std::size_t length) {
  // The remainder lets a tail longer than the loop wrap several times: in a loop of 3 seconds,
  // what sounds at 10 seconds lands at 1.
  for (std::size_t index = length; index < frames.size(); ++index) {
    frames[index % length].left += frames[index].left;
    frames[index % length].right += frames[index].right;
  }
  frames.resize(length);
}

void fadeOut(std::vector<Frame>& frames) {
  const std::size_t count = std::size_t(double(frames.size()) * FADING_PART);
  // Counts back from the last frame, which becomes silent; a sound of 10 seconds starts to fade at
  // 7.
  for (std::size_t left = 0; left < count; ++left) {
    const float level =
        float(0.5 - 0.5 * std::cos(std::numbers::pi * double(left) / double(count)));
    Frame& frame = frames[frames.size() - 1 - left];
    frame.left *= level;
    frame.right *= level;
  }
}

}  // namespace

Recording render(const std::string& recipeText, const Volume& volume) {
  const Recipe recipe = Recipe::parse(recipeText);
  const std::size_t length = framesIn(recipe.seconds);
  Recording recording;
  std::vector<Frame>& frames = recording.frames;
  frames.resize(length + (recipe.loops ? framesIn(LONGEST_RINGING) : 0));
  for (const Note& note : recipe.notes) {
    note.instrument->play(note.stroke, std::span(frames).subspan(framesIn(note.start)));
  }
  // The room comes before the loop is closed, so that what it adds after the end wraps round too.
  // Loudness comes last, as the steps before change it.
  addRoom(frames, recipe.room);
  recipe.loops ? closeLoop(frames, length) : fadeOut(frames);
  bringToLoudness(frames, recipe.loudness, volume);
  return recording;
}

}  // namespace assets
