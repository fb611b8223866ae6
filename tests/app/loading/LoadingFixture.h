/*
 * Sets up a screen and a stored parcel, and runs an asynchronous command to its end while noting
 * how it ended. Jobs and timers are driven by hand in run(), so nothing waits for real time.
 */
#pragma once

#include "app/commands/AsyncCommand.h"
#include "appearance/Dimentions.h"
#include "engine/data/Files.h"
#include "engine/platform/PictureFile.h"
#include "tests/serverapi/ServerFixture.h"

namespace tarso {

/// Pictures of a parcel "a", for a screen of the second level.
class LoadingFixture : public ServerFixture {
 protected:
  LoadingFixture() {
    // A width of 640 gives level 2, which is why the pictures are named with "_@2".
    Dimentions::setupGameDimentions(640, 1136);
    Dimentions::setupGameResolution(640);
    engine::Files::stored().write("parcels/a.json", R"({"puzzles":[]})");
    store("clues/thumb_clue_@2.jpg", picture);
  }
  static void store(const std::string& name, const std::string& content) {
    engine::Files::stored().write("parcels/a/" + name, content);
  }

  std::string run(AsyncCommand& command) {
    command.completed.add([this] { outcome += "completed "; });
    command.failed.add([this] { outcome += "failed "; });
    command.execute();
    // Looks before any job runs: a word already there came from within execute().
    std::string atOnce = outcome.empty() ? "" : "at once: ";
    for (int i = 0; i < 20; ++i) {  // damaged pictures are tried again
      engine::Jobs::instance().finishAll();
      engine::Timers::instance().advance(200);
    }
    return atOnce + takeOutcome();
  }

  const std::string picture = engine::encodePng(engine::Bitmap(40, 20));
};

}  // namespace tarso
