// The game.

#include <cstdio>

#include "appearance/Colours.h"
#include "engine/app/Application.h"
#include "engine/base/Error.h"
#include "engine/base/Services.h"
#include "engine/data/DiskSync.h"
#include "engine/data/Files.h"
#include "engine/platform/PictureFile.h"
#include "engine/platform/Window.h"
#include "engine/sound/Mixer.h"
#include "main/Start.h"

namespace {

/// The sign that reminders have too.
void showIcon() {
  const auto file = engine::Files::packaged().readText("platform/ic_tarso_notif_@4.png");
  const auto sign = file ? engine::decodePicture(*file) : std::nullopt;
  if (sign) engine::Window::instance().setIcon(sign->flattenedOn(tarso::Colours::UI_BLUE));
}

}  // namespace

int main(int argc, char** argv) {
  std::string error;
  const auto options = tarso::parseOptions({argv + 1, argv + argc}, false, error);
  if (!options || options->help) {
    std::fprintf(options ? stdout : stderr, "%s\n%s", error.c_str(),
                 tarso::describeOptions(false).c_str());
    return options ? 0 : 2;
  }
  tarso::prepare(*options, false);
  if (const auto end = tarso::takeData(*options)) return *end;
  try {
    engine::Window::instance();
  } catch (const engine::Error& reason) {
    std::fprintf(stderr, "The game can't be shown: %s\n", reason.what());
    return 1;
  }
  showIcon();
  engine::Mixer::instance().openDevice();
  tarso::start(*options);
  engine::Application::instance().run();
  engine::Services::dropAll();
  engine::DiskSync::finish();
  return 0;
}
