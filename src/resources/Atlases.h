#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/base/Signal.h"
#include "resources/MyMovieCreator.h"

namespace engine {
class LibraryLoad;
}

namespace tarso {

/// The atlas libraries: "Common" for every screen, and those that share the rest of the memory in
/// turn, "Menu" with "Game" and "Tutorial".
///
///     addChild(Atlases::mcCommon().createImage("IconSound"));
class Atlases : public engine::Object {
 public:
  static constexpr const char* COMMON_ASSETS = "Common";
  static constexpr const char* MAIN_MENU_ASSETS = "Menu";
  static constexpr const char* GAME_ASSETS = "Game";
  static constexpr const char* TUTORIAL_ASSETS = "Tutorial";

  static Atlases& instance();

  // Each throws while its library isn't loaded.
  static const MyMovieCreator& mcCommon() { return instance().loaded(COMMON_ASSETS); }
  static const MyMovieCreator& mcMenu() { return instance().loaded(MAIN_MENU_ASSETS); }
  static const MyMovieCreator& mcGame() { return instance().loaded(GAME_ASSETS); }
  static const MyMovieCreator& mcTutorial() { return instance().loaded(TUTORIAL_ASSETS); }

  /// Nothing when it isn't loaded.
  std::shared_ptr<const MyMovieCreator> getAtlas(const std::string& library) const;
  bool isLoaded(const std::string& library) const { return libraries_.contains(library); }

  /// Ends with the signal, whether the library could be read or not. Once "Menu" is there the
  /// libraries of a puzzle are dropped, and the other way round. One load at a time.
  void loadAnimAssets(const std::string& library);
  engine::Signal<const std::string&> animAssetsLoadedSignal;

  /// Takes one call of loadAnimAssets() back. When nobody waits for the library any more it is
  /// dropped as soon as it arrives, without a word and without an effect on the others.
  void stopLoadingAnimAssets(const std::string& library);

  void disposeAnimAssets(const std::string& library);

  /// What stands on the badge of something new; without letters in languages that don't read them.
  static std::string getSpinnyNewFG();

  /// Of the tile that shows one character of a puzzle.
  static std::string getTileSymbolNameByChar(const std::string& character);

  /// Where the libraries for this screen lie in the package.
  static std::string folder();

 private:
  const MyMovieCreator& loaded(const std::string& library) const;
  void onLoaded(const std::shared_ptr<engine::AnimationLibrary>& library);
  void onLoadEnded();

  std::map<std::string, std::shared_ptr<const MyMovieCreator>> libraries_;
  std::string loading_;  // empty: nothing
  int waiting_ = 0;      // how many asked for it
  std::shared_ptr<engine::LibraryLoad> load_;
};

}  // namespace tarso
