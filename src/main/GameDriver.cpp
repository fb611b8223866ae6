#include "main/GameDriver.h"

#include "engine/app/Application.h"
#include "engine/base/Text.h"
#include "locaisation/Lang.h"
#include "main/PuzzlePlayer.h"
#include "server/ServedHttp.h"

namespace tarso {

namespace {

using Words = std::vector<std::string>;

Words textsFor(const std::string& key) {
  const std::string* text = Lang::find(key);
  return text && !text->empty() ? Words{*text, engine::toUpper(*text)} : Words();
}

bool setServerMood(const Words& words) {
  const auto mood = ServerMood::parse(words);
  auto* server = dynamic_cast<ServedHttp*>(&engine::Http::instance());
  if (mood && server) server->setMood(*mood);
  return mood && server;
}

}  // namespace

GameDriver::GameDriver(std::ostream& out) : Driver(engine::Application::instance(), out) {
  setTranslation(&textsFor);
  add("play", [this](const Words& words) {
    PuzzlePlayer player(*this);
    if (!words.empty()) return player.play(std::atoi(words[0].c_str()));
    return player.play() && player.isSolved();
  });
  add("server", &setServerMood);
}

std::string GameDriver::describeCommands() {
  return Driver::describeCommands() +
         "  play [DRAGS]                      plays the open puzzle to its end\n"
         "  server well|failing|offline|silent|damaged, server late SECONDS\n"
         "                                    how the game's own server behaves from now on\n";
}

}  // namespace tarso
