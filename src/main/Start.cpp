#include "main/Start.h"

#include <iostream>

#ifdef __GLIBC__
#include <malloc.h>
#endif

#include "app/AppAtJigsaw.h"
#include "app/AppAtPuzzle.h"
#include "app/AppDev.h"
#include "app/Bootstrap.h"
#include "app/PuzzleScreens.h"
#include "app/PuzzleScreens_MQ.h"
#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appconfig/URLs.h"
#include "debug/AppDebug.h"
#include "debug/Debug.h"
#include "engine/app/Application.h"
#include "engine/base/Services.h"
#include "engine/data/CurlHttp.h"
#include "engine/data/Files.h"
#include "engine/data/FolderLock.h"
#include "engine/device/Invocations.h"
#include "engine/device/LinkInbox.h"
#include "engine/device/Notifications.h"
#include "engine/platform/FontFace.h"
#include "engine/platform/Window.h"
#include "gallery/Gallery.h"
#include "locaisation/Lang.h"
#include "persistance/store/StoredLanguage.h"
#include "phone/CardAdverts.h"
#include "phone/CardGameServices.h"
#include "screens/currency/StoreScreen.h"
#include "screens/dialogs/PopupDialogs.h"
#include "screens/dialogs/PopupManager_MQ.h"
#include "screens/share/AskFriendScreen.h"
#include "screens/share/ShareUGCScreen.h"
#include "screens/transit/BusyIndicator.h"
#include "server/ServedHttp.h"

namespace tarso {
namespace {

engine::Files::Roots rootsOf(const Options& options) {
  // What is only tried out, and what is still being written, is kept from the player's own game.
  const std::string place = options.gallery         ? "gallery-"
                            : options.author        ? "author-"
                            : options.testMode != 0 ? "test-"
                                                    : "";
  engine::Files::Roots roots = engine::Files::usualRoots("tarso/" + place + options.edition);
  if (options.edition != "KT") roots.packaged += "-" + options.edition;
  if (!options.data.empty()) {
    roots.stored = options.data;
    roots.cached = options.data + "/cache";
    roots.desktop = options.data + "/desktop";
  }
  return roots;
}

/// What lower layers ask of higher ones, put in place before any of them can ask.
std::shared_ptr<Bootstrap> providePorts(const Options& options) {
  // What was asked for on the command line is not the player's own choice, and is not kept.
  if (options.language.empty()) engine::provide<LanguageSetting, StoredLanguage>();
  engine::provide<Dialogs, PopupDialogs>();
  if (AppConfig::APP_TYPE == CommonConfig::MQ) engine::provide<PopupManager, PopupManager_MQ>();
  StoreScreen::provide();
  ShareUGCScreen::provide();
  AskFriendScreen::provide();
  engine::provide<engine::GameServices, CardGameServices>();
  if (options.adverts) engine::provide<engine::Adverts, CardAdverts>();
  engine::provide<BusyOverlay, BusyIndicator>();
  if (AppConfig::APP_TYPE == CommonConfig::MQ)
    engine::provide<GameViewKinds, PuzzleScreens_MQ>();
  else
    engine::provide<GameViewKinds, PuzzleScreens>();
  if (options.gallery) {
    engine::provide<Shell, Gallery>();
  } else if (options.author) {
    engine::provide<Shell, AppDev>();
  } else if (Debug::TEST_MODE != Debug::NO_TESTING) {
    engine::provide<Shell, AppDebug>();
  } else if (!options.jigsawPicture.empty()) {
    engine::provide<Shell, AppAtJigsaw>(options.jigsawPicture, options.jigsawMode,
                                        options.jigsawSize);
  } else if (!options.packId.empty()) {
    engine::provide<Shell, AppAtPuzzle>(options.packId, options.puzzleIndex);
  } else {
    engine::provide<Shell, App>();
  }
  return engine::provide<AppMain, Bootstrap>();
}

/// A phone's game is left for each link and comes back with it, and follows one link each time. On
/// a desktop it stays open beside the browser, so it has to be told. Notices bring it back as well.
void leaveAndComeBack() {
  using Kind = engine::WindowEvent::Kind;
  engine::Application::instance().handle({Kind::Deactivated});
  engine::Window::instance().bringToFront();
  engine::Application::instance().handle({Kind::Activated});
}

/// Each screen brings its own pictures. Blocks as large as theirs go back to the system with them,
/// instead of staying behind in pieces that fit nothing else, which doubles the game's size in an
/// evening.
void giveLargeMemoryBack() {
#ifdef __GLIBC__
  constexpr int LARGE = 128 * 1024;  // bytes; as it is until the library thinks of another
  mallopt(M_MMAP_THRESHOLD, LARGE);
#endif
}

}  // namespace

void prepare(const Options& options, bool hidden) {
  giveLargeMemoryBack();
  engine::Window::setOptions({"Tarso", options.width, options.height, hidden});
  engine::Files::setRoots(rootsOf(options));
  engine::FontFace::setFolder(engine::Files::packaged().path("fnts"));
  AppConfig::setEdition(options.edition);
  AppConfig::setLocalised(!options.language.empty());
  URLs::setServer(options.server);
  Debug::TEST_MODE = options.testMode;
}

std::optional<int> takeData(const Options& options) {
  constexpr int PATIENCE = 1000;  // milliseconds for which a game that was closed may still save
  const std::string folder = engine::Files::stored().path("");
  if (!options.link.empty() && engine::LinkInbox::send(folder, options.link)) {
    std::cerr << "The game is already running, and opens the link there.\n";
    return 0;
  }
  if (!engine::Files::packaged().isFile("services.json")) {
    std::cerr << "The game's pictures and puzzles are missing. They belong into "
              << engine::Files::packaged().path("") << '\n';
    return 1;
  }
  static const auto& lock = *new engine::FolderLock(folder, PATIENCE);  // until the process ends
  if (lock.isRefused()) {
    std::cerr << "The game is already running with the data in " << folder
              << ". --data FOLDER starts another one.\n";
    return 1;
  }
  engine::Files::stored().removeUnfinished();
  engine::Files::cached().removeUnfinished();
  // The stores write on, whatever becomes of it: it would only show at the next start.
  if (!engine::Files::stored().canWrite()) {
    std::cerr << "Nothing can be saved in " << folder << ". What is played now will be lost.\n";
  }
  engine::LinkInbox::instance().open(folder);
  return std::nullopt;
}

void start(const Options& options) { start(options, engine::make<engine::CurlHttp>()); }

void start(const Options& options, std::shared_ptr<engine::Http> network) {
  if (options.server.empty()) engine::provide<engine::Http, ServedHttp>(std::move(network));
  const auto bootstrap = providePorts(options);
  if (!options.language.empty()) Lang::setLanguage(options.language);
  engine::Invocations::instance().start(options.link);
  engine::LinkInbox::instance().arriving.add(&leaveAndComeBack);
  engine::Notifications::instance().selecting.add(&leaveAndComeBack);
  bootstrap->launch();
}

}  // namespace tarso
