#include "main/Start.h"

#include "app/App.h"
#include "app/Bootstrap.h"
#include "app/OnePuzzle.h"
#include "appconfig/AppConfig.h"
#include "engine/app/Application.h"
#include "engine/base/Services.h"
#include "engine/data/Files.h"
#include "engine/device/Invocations.h"
#include "engine/platform/FontFace.h"
#include "engine/platform/Window.h"
#include "gallery/Gallery.h"
#include "locaisation/Lang.h"

namespace tarso {
namespace {

engine::Files::Roots rootsOf(const Options& options) {
  const std::string place = options.gallery ? "tarso/gallery-" : "tarso/";
  engine::Files::Roots roots = engine::Files::usualRoots(place + options.edition);
  if (options.edition != "KT") roots.packaged += "-" + options.edition;
  if (!options.data.empty()) {
    roots.stored = options.data;
    roots.cached = options.data + "/cache";
    roots.desktop = options.data + "/desktop";
  }
  return roots;
}

}  // namespace

void prepare(const Options& options, bool hidden) {
  engine::Window::setOptions({"Tarso", options.width, options.height, hidden});
  engine::Files::setRoots(rootsOf(options));
  engine::FontFace::setFolder(engine::Files::packaged().path("fnts"));
  AppConfig::setEdition(options.edition);
  AppConfig::setLocalised(!options.language.empty());
}

void start(const Options& options) {
  // Before the player's data is there, which keeps its own choice.
  if (!options.language.empty()) Lang::setLanguage(options.language);
  engine::Invocations::instance().start(options.link);
  if (options.gallery) engine::provide<App>(engine::make<Gallery>());
  if (!options.packId.empty()) {
    engine::provide<App>(engine::make<OnePuzzle>(options.packId, options.puzzleIndex));
  }
  Bootstrap::launch();
}

}  // namespace tarso
