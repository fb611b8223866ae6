#include <gmock/gmock.h>

#include <filesystem>

#include "engine/base/Services.h"
#include "engine/data/Files.h"
#include "engine/data/Jobs.h"
#include "engine/sound/Mixer.h"
#include "sound/Music.h"
#include "sound/Sounds.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {

using testing::ElementsAre;

struct SoundsTest : engine::TemporaryFiles {
  void SetUp() override {
    for (const char* file : {"sounds/ping1.mp3", "music/music_blitz.mp3"}) {
      const std::filesystem::path path = folder + "/package/" + file;
      std::filesystem::create_directories(path.parent_path());
      std::filesystem::copy_file("tests/engine/sound/tone.mp3", path);
    }
  }

  static std::vector<std::string> heard() {
    engine::Jobs::instance().finishAll();
    std::vector<std::string> files;
    for (const auto& played : engine::Mixer::instance().takePlayed()) files.push_back(played.file);
    return files;
  }
};

TEST_F(SoundsTest, PreloadingEndsAlsoWhenSoundsAreMissing) {
  int ends = 0;
  Sounds::preload([&] { ++ends; });
  engine::Jobs::instance().finishAll();
  EXPECT_EQ(ends, 1);
  Sounds::preload([&] { ++ends; });
  engine::Jobs::instance().finishAll();
  EXPECT_EQ(ends, 2) << "asked for again after the game was in the background";
}

TEST_F(SoundsTest, ThePlayersSwitchCountsForLaterSounds) {
  Sounds::playSound(Sounds::FORWARD);
  Sounds::playSound("");
  EXPECT_THAT(heard(), ElementsAre(Sounds::FORWARD));
  Sounds::muteSfx(true);
  Sounds::playSound(Sounds::FORWARD);
  EXPECT_THAT(heard(), ElementsAre());
}

TEST_F(SoundsTest, MenusChooseATrackAndStayQuiet) {
  Music::instance().playMusicTrackAt(9);
  EXPECT_EQ(Music::instance().currentTrack(), "music/music_glass.mp3") << "the third of seven";
  Music::instance().muteMusic(true);
  Music::instance().muteMusic(false);
  EXPECT_THAT(heard(), ElementsAre());
}

TEST_F(SoundsTest, TimerMusicGoesOnAfterAPause) {
  engine::Mixer& mixer = engine::Mixer::instance();
  Music& music = Music::instance();
  const auto sounds = [&] {
    std::vector<float> samples(4000);
    mixer.mix(samples);
    return *std::max_element(samples.begin(), samples.end()) > 0.1;
  };
  music.muteMusic(true);
  music.playTimerMusic();
  EXPECT_FALSE(sounds());

  music.muteMusic(false);
  music.playTimerMusic();
  EXPECT_TRUE(sounds());
  music.muteMusic(true);
  EXPECT_TRUE(sounds()) << "counts from the next start on";
  music.pauseAllSounds();
  sounds();
  EXPECT_FALSE(sounds());
  music.resumeAllSounds();
  sounds();
  EXPECT_TRUE(sounds());
  music.stopTimerMusic();
  music.resumeAllSounds();
  sounds();
  EXPECT_FALSE(sounds());
}

}  // namespace tarso
