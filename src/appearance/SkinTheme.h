#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/base/Object.h"
#include "engine/geometry/Colour.h"

namespace tarso {

/// The edition's colours, boxes and switches of behaviour, by the names in ThemeKeys. A subclass
/// changes what its edition has differently.
class SkinTheme : public engine::Object {
 public:
  static SkinTheme& instance();

  /// A colour, an alpha or a width; -1 where the edition has none.
  double getNumber(std::string_view key) const;
  engine::Colour getColour(std::string_view key) const {
    return static_cast<engine::Colour>(getNumber(key));
  }
  /// The name of an atlas symbol. Throws for a key that the theme lacks, as getBoolean() does.
  const std::string& getString(std::string_view key) const;
  bool getBoolean(std::string_view key) const;

  SkinTheme();

 protected:
  std::map<std::string_view, double> numbers_;
  std::map<std::string_view, std::string> strings_;
  std::map<std::string_view, bool> booleans_;
};

/// Ink on light paper: the partner edition.
class SkinThemeWhite : public SkinTheme {
 public:
  SkinThemeWhite();
};

/// White and yellow on dark: the word edition.
class SkinThemeClassic : public SkinTheme {
 public:
  SkinThemeClassic();
};

class SkinTheme_MQ : public SkinThemeWhite {
 public:
  SkinTheme_MQ();
};

}  // namespace tarso
