#pragma once

#include <string>
#include <vector>

#include "resources/Atlases.h"

namespace tarso {

class GalleryPage;

/// One page of the gallery. To write one down is enough, since this folder is linked whole:
///
///     const GalleryScene TICKS("Ticks", [](GalleryPage& page) {
///       page.add("done", Atlases::mcCommon().createImage("Tick"));
///     });
class GalleryScene {
 public:
  GalleryScene(const GalleryScene&) = delete;

  using Build = void (*)(GalleryPage& page);

  /// `library` is there beside "Common". Without `editions` it is shown in all of them.
  GalleryScene(const char* name, Build build, const char* library = Atlases::MAIN_MENU_ASSETS,
               std::vector<std::string> editions = {});

  /// Those of the running edition, by name.
  static std::vector<const GalleryScene*> all();

  const std::string& name() const { return name_; }
  const std::string& library() const { return library_; }
  void build(GalleryPage& page) const { build_(page); }

 private:
  const std::string name_;
  const std::string library_;
  const std::vector<std::string> editions_;
  const Build build_;
};

}  // namespace tarso
