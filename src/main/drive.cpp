// Plays the game from a script, without a screen, a loudspeaker or a network.

#include <fstream>
#include <iostream>

#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "engine/base/Services.h"
#include "engine/base/Time.h"
#include "engine/data/DiskSync.h"
#include "engine/data/ScriptedHttp.h"
#include "engine/device/ScriptedDevice.h"
#include "gallery/Gallery.h"
#include "main/GameDriver.h"
#include "main/Start.h"

namespace {

void describeUse(std::ostream& out) {
  out << "\n\ndrive [OPTIONS] [SCRIPT]\n"
      << tarso::describeOptions(true)
      << "\nA script holds one command a line. X and Y are points of the stage, as \"tree\" has\n"
      << "them. In a quoted TEXT \\n is a new line.\n"
      << tarso::GameDriver::describeCommands()
      << "  scene \"NAME\"                      opens a page of the gallery\n";
}

int refuse(const std::string& error) {
  describeUse(std::cerr << error);
  return 2;
}

}  // namespace

int main(int argc, char** argv) {
  std::string error;
  const auto options = tarso::parseOptions({argv + 1, argv + argc}, true, error);
  if (!options) return refuse(error);
  if (options->help) {
    describeUse(std::cout << "Plays the game from a script, without a screen or sound.");
    return 0;
  }
  std::ifstream file(options->script);
  if (!options->script.empty() && !file) return refuse("no such script: " + options->script);

  tarso::prepare(*options, true);
  if (const auto end = tarso::takeData(*options)) return *end;
  if (options->seed) engine::Random::instance().seed(*options->seed);
  engine::Time::instance().set(options->wallMilliseconds
                                   ? options->wallMilliseconds
                                   : engine::Time::instance().wallMilliseconds());
  const engine::ScriptedDevice device;
  tarso::start(*options, engine::make<engine::ScriptedHttp>());
  tarso::GameDriver driver(std::cout);
  if (options->gallery) {
    driver.add("scene", [](const std::vector<std::string>& words) {
      return words.size() == 1 &&
             static_cast<tarso::Gallery&>(tarso::Shell::instance()).open(words[0]);
    });
  }
  const bool done = driver.run(options->script.empty() ? std::cin : file);
  engine::Services::dropAll();
  engine::DiskSync::finish();
  return done && engine::UncaughtErrors::count() == 0 ? 0 : 1;
}
