// Plays the game from a script, without a screen, a loudspeaker or a network.

#include <fstream>
#include <iostream>

#include "engine/app/Application.h"
#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "engine/base/Services.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "engine/data/DiskSync.h"
#include "engine/data/ScriptedHttp.h"
#include "engine/device/ScriptedDevice.h"
#include "engine/driver/Driver.h"
#include "gallery/Gallery.h"
#include "locaisation/Lang.h"
#include "main/PuzzlePlayer.h"
#include "main/Start.h"
#include "server/ServedHttp.h"

namespace {

int usage(const std::string& error) {
  std::cerr
      << error << "\n\ndrive [OPTIONS] [SCRIPT]\n"
      << tarso::describeOptions(true) << "\nA script holds one command a line:\n"
      << engine::Driver::describeCommands()
      << "  play [DRAGS]                      plays the open word puzzle to its end\n"
         "  scene NAME                        opens a page of the gallery\n"
         "  server well|failing|offline|silent|damaged, server late SECONDS\n"
         "                                    how the game's own server behaves from now on\n";
  return 2;
}

}  // namespace

int main(int argc, char** argv) {
  std::string error;
  const auto options = tarso::parseOptions({argv + 1, argv + argc}, true, error);
  if (!options) return usage(error);
  if (options->help) return usage("Plays the game from a script, without a screen or sound.");
  std::ifstream file(options->script);
  if (!options->script.empty() && !file) return usage("no such script: " + options->script);

  tarso::prepare(*options, true);
  if (!tarso::takeData(*options)) return 1;
  if (options->seed) engine::Random::instance().seed(*options->seed);
  engine::Time::instance().set(options->wallMilliseconds
                                   ? options->wallMilliseconds
                                   : engine::Time::instance().wallMilliseconds());
  const engine::ScriptedDevice device;
  tarso::start(*options, engine::make<engine::ScriptedHttp>());
  engine::Driver driver(engine::Application::instance(), std::cout);
  driver.setTranslation([](const std::string& word) {
    const std::string* text = tarso::Lang::find(word);
    return text && !text->empty() ? std::vector{*text, engine::toUpper(*text)}
                                  : std::vector<std::string>();
  });
  if (options->gallery) {
    driver.add("scene", [](const std::vector<std::string>& words) {
      return words.size() == 1 &&
             static_cast<tarso::Gallery&>(tarso::Shell::instance()).open(words[0]);
    });
  }
  driver.add("play", [&driver](const std::vector<std::string>& words) {
    return tarso::PuzzlePlayer(driver).play(words.empty() ? 1000 : std::atoi(words[0].c_str()));
  });
  driver.add("server", [](const std::vector<std::string>& words) {
    const auto mood = tarso::ServerMood::parse(words);
    auto* server = dynamic_cast<tarso::ServedHttp*>(&engine::Http::instance());
    if (mood && server) server->setMood(*mood);
    return mood && server;
  });
  const bool done = driver.run(options->script.empty() ? std::cin : file);
  engine::Services::dropAll();
  engine::DiskSync::finish();
  return done && engine::UncaughtErrors::count() == 0 ? 0 : 1;
}
