/*
 * Keeps one bitmap font registered in the catalogue and builds the text formats that refer to it
 * by name. loadFont() drops the old font, reads the new one in a job and registers it before
 * calling back; formats made earlier keep the name they were given.
 */
#include "resources/Fonts.h"

#include "appearance/Dimentions.h"
#include "engine/base/Services.h"
#include "engine/data/Files.h"
#include "engine/data/Jobs.h"
#include "engine/platform/PictureFile.h"
#include "engine/text/BitmapFont.h"
#include "engine/text/FontCatalogue.h"
#include "locaisation/Lang.h"

namespace tarso {

using engine::BitmapFont;
using engine::FontCatalogue;

namespace {

/// Of its files, and of the font itself among those that texts can name.
std::string nameForScreen(const std::string& font) {
  return font + Dimentions::getResolutionSuffix(4, true);
}

// Runs as a job, so it uses only the name it is given and no state of Fonts. Null when either file
// is missing or unreadable.
std::shared_ptr<BitmapFont> readFont(const std::string& name) {
  const engine::Files& files = engine::Files::packaged();
  const auto description = files.readText("fnts/" + name + ".fnt");
  const auto page = engine::decodePicture(files.readText("fnts/" + name + ".png").value_or(""));
  return description && page ? BitmapFont::read(*description, *page) : nullptr;
}

}  // namespace

Fonts& Fonts::instance() { return engine::service<Fonts>(); }

engine::TextFormat Fonts::getTextFormat(double size, engine::Colour colour,
                                        engine::HorizontalAlign horizontalAlign,
                                        engine::VerticalAlign verticalAlign, bool forceBitmapFont) {
  const std::string deviceFont = Lang::instance().useDeviceFont();
  const bool usesDeviceFont = !deviceFont.empty() && !forceBitmapFont;
  return {.font = usesDeviceFont ? deviceFont : instance().registeredAs_,
          .size = size,
          .colour = colour,
          .horizontal = horizontalAlign,
          .vertical = verticalAlign};
}

engine::TextFormat Fonts::getTextFormatDevice(double size, engine::Colour colour) {
  return {.font = "AppleSDGothicNeo-Bold", .size = size, .colour = colour};
}

void Fonts::loadFont(const std::string& name, engine::Callback<> done) {
  Fonts& fonts = instance();
  if (name == fonts.loaded_) return done();
  FontCatalogue::instance().remove(fonts.registeredAs_);
  fonts.loaded_.clear();

  // If B is asked for while A, load 1, is still being read, the count is 2 when A arrives: A is
  // dropped and its callback never runs.
  const int load = ++fonts.load_;
  const std::string fileName = nameForScreen(name);
  engine::Jobs::instance().run(
      [fileName] { return readFont(fileName); }, &fonts,
      [&fonts, load, name, fileName, done](const std::shared_ptr<BitmapFont>& font) {
        if (load != fonts.load_) return;
        if (font) FontCatalogue::instance().add(fileName, font);
        // Set even when reading failed, so asking for the same name again calls back at once
        // without another try.
        fonts.loaded_ = name;
        fonts.registeredAs_ = fileName;
        done();
      });
}

bool Fonts::isFontLoaded(const std::string& name) {
  const Fonts& fonts = instance();
  // The name alone would also match a font that couldn't be read; the catalogue tells the two
  // apart.
  return name == fonts.loaded_ && FontCatalogue::instance().has(fonts.registeredAs_);
}

}  // namespace tarso
