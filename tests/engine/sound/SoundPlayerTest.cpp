/*
 * Plays a short tone with SoundPlayer and checks repeats, pauses and the end signal. Some tests
 * listen to the mixed samples, others move the timers on and finish the jobs, which is how the end
 * is told.
 */
#include <cmath>

#include "engine/sound/SoundPlayer.h"
#include "tests/engine/sound/SoundTest.h"

namespace engine {
namespace {

class SoundPlayerTest : public SoundTest {
 protected:
  SoundPlayerTest() {
    player->ended.add([this] { ++ends; });
  }

  const std::shared_ptr<SoundPlayer> player = make<SoundPlayer>("tone.mp3");
  int ends = 0;
};

TEST_F(SoundPlayerTest, RepeatsWithoutAGap) {
  // Two repeats after the first time make three tones.
  EXPECT_TRUE(player->play(2));
  const std::vector<float> heard = hear(3 * LENGTH + Limiter::DELAY + 100);
  for (int i = 1000; i < 3 * LENGTH - 100; ++i) {
    const double expected = 0.488 * std::sin(2 * M_PI * 440 * i / 44100.0);
    ASSERT_NEAR(heard[i + Limiter::DELAY], expected, 0.05) << i;
  }
  // The extra frames reach past the delayed end, into silence.
  EXPECT_EQ(heard.back(), 0);
  Jobs::instance().finishAll();
  EXPECT_EQ(ends, 1);
  EXPECT_FALSE(player->isPlaying());
}

TEST_F(SoundPlayerTest, GoesOnWhereItWasPaused) {
  player->play();
  // The tone lasts 11025 / 44100 s = 250 ms. After the pause 40 ms more make 240, still playing,
  // and the next 40 pass the end.
  passTime(200);
  player->pause();
  passTime(1000);
  EXPECT_EQ(ends, 0);
  player->play();
  passTime(40);
  EXPECT_TRUE(player->isPlaying());
  passTime(40);
  EXPECT_EQ(ends, 1);

  player->play();
  passTime(200);
  // Without going back, 400 ms would be past the end.
  player->seekToStart();
  passTime(200);
  EXPECT_TRUE(player->isPlaying());
}

TEST_F(SoundPlayerTest, WithoutEndItNeverTellsOne) {
  player->play(SoundPlayer::WITHOUT_END);
  player->setVolume(0);
  passTime(10000);
  EXPECT_TRUE(player->isPlaying());
  EXPECT_EQ(ends, 0);
}

TEST_F(SoundPlayerTest, AFileWithoutSoundDoesNotPlay) {
  std::filesystem::copy("README.md", folder + "/package/text.mp3");
  for (const char* file : {"missing.mp3", "text.mp3"}) {
    const auto silent = make<SoundPlayer>(file);
    EXPECT_FALSE(silent->play()) << file;
    silent->pause();
    silent->seekToStart();
  }
}

}  // namespace
}  // namespace engine
