/*
 * Plays effects through the shared mixer and checks their loading signal, their loudness and the
 * mixer's list of played sounds. Loading ends in Jobs::finishAll().
 */
#include "engine/sound/SoundEffect.h"
#include "tests/engine/sound/SoundTest.h"

namespace engine {
namespace {

class SoundEffectTest : public SoundTest {};

TEST_F(SoundEffectTest, TellsWhetherItWasLoaded) {
  std::string log;
  for (const char* file : {"tone.mp3", "missing.mp3"}) {
    const auto effect = make<SoundEffect>(file);
    effect->loaded.add([&](bool loaded) { log += loaded ? "loaded " : "failed "; });
    Jobs::instance().finishAll();
    effect->play();
  }
  EXPECT_EQ(log, "loaded failed ");
  EXPECT_EQ(Mixer::instance().takePlayed().size(), 1);
}

TEST_F(SoundEffectTest, SoundsOverItselfAtEachVolume) {
  const auto effect = make<SoundEffect>("tone.mp3");
  effect->play(0.5);  // before it is loaded
  Jobs::instance().finishAll();
  // The early call sounds once the file is there: half the full level at volume 0.5 gives 0.25.
  EXPECT_NEAR(loudest(hear(4410)), 0.25, 0.02);
  effect->play(1.5);
  EXPECT_GT(loudest(hear(4410)), 0.6);
  // Lets the rest of the tone run out.
  hear(LENGTH);
  EXPECT_EQ(loudest(hear(1000)), 0);
  const auto played = Mixer::instance().takePlayed();
  ASSERT_EQ(played.size(), 2);
  EXPECT_EQ(played[1].file, "tone.mp3");
  EXPECT_EQ(played[1].volume, 1.5);
  // Taking the list has emptied it.
  EXPECT_TRUE(Mixer::instance().takePlayed().empty());
}

}  // namespace
}  // namespace engine
