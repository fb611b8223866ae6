#pragma once

#include <string>

#include "tools/scenes/Picture.h"

namespace scenes {

/// A piece of land or water that is covered with something.
struct Field {
  Picture& picture;
  Chance& chance;
  Bounds around;
  std::string colour;

  /// Ink in two tones.
  void print(const std::string& dark, const std::string& pale) const;
};

/// `kind` is a COVER of art/README.md. `area` holds the piece, `path` is its outline.
void paintCover(Picture& picture, Chance& chance, const std::string& kind, const std::string& path,
                const Line& area, const std::string& colour);

/// Three blades.
std::string tuft(double x, double y, double size);

/// Crops between hedges, seen from a hill.
void paintFields(const Field& field);

}  // namespace scenes
