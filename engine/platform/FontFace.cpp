/*
 * Finds scalable fonts by name or by letter, and measures and draws single letters with FreeType.
 * Both searches end in openFile(), with a path from the chosen folder or from fontconfig. Measures
 * are read in the font's own units and divided by its em, so they don't depend on the size that
 * draw() last set. Each load overwrites the one glyph slot of the face, so its values must be read
 * before the next load.
 */
#include "engine/platform/FontFace.h"

#include <fontconfig/fontconfig.h>
#include <ft2build.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <functional>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

namespace engine {
namespace {

constexpr double FIXED_POINT = 64;  // FreeType counts in 64ths of a pixel

/// What the libraries behind fonts hold for the whole process.
struct Library {
  FT_Library handle = nullptr;
  Library() { FT_Init_FreeType(&handle); }
  ~Library() {
    FT_Done_FreeType(handle);
    FcFini();
  }
};

/// Kept by each font that is open.
std::shared_ptr<Library> library() {
  // Each State holds a share too, so a font that outlives this static at exit can still close its
  // face before FreeType goes.
  static const auto library = std::make_shared<Library>();
  return library;
}

std::string& folder() {
  static std::string folder;
  return folder;
}

struct FontFile {
  std::string name;
  int index = 0;
};

/// What the device has for a pattern that `describe` fills in.
FontFile bestMatch(const std::function<void(FcPattern*)>& describe) {
  FontFile file;
  FcPattern* wanted = FcPatternCreate();
  describe(wanted);
  FcPatternAddBool(wanted, FC_SCALABLE, FcTrue);
  // Fontconfig's rules and then its defaults must be filled in before FcFontMatch, which expects a
  // complete pattern.
  FcConfigSubstitute(nullptr, wanted, FcMatchPattern);
  FcDefaultSubstitute(wanted);
  FcResult result = FcResultNoMatch;
  if (FcPattern* found = FcFontMatch(nullptr, wanted, &result)) {
    FcChar8* name = nullptr;
    if (FcPatternGetString(found, FC_FILE, 0, &name) == FcResultMatch) {
      // The text belongs to `found`, so it is copied before the pattern is destroyed.
      file.name = reinterpret_cast<const char*>(name);
      // A collection holds several faces in one file, and the index tells which one matched. It
      // stays 0 if the pattern has none.
      FcPatternGetInteger(found, FC_INDEX, 0, &file.index);
    }
    FcPatternDestroy(found);
  }
  FcPatternDestroy(wanted);
  return file;
}

}  // namespace

struct FontFace::State {
  std::shared_ptr<Library> library = engine::library();
  FT_Face face = nullptr;

  ~State() {
    if (face) FT_Done_Face(face);
  }
  // With 1000 units to the em, 700 units give 0.7 of the font size.
  double share(double units) const { return units / face->units_per_EM; }
  // A letter that the font lacks has index 0, which loads the font's sign for missing letters. So
  // success here doesn't mean that the font has the letter; has() tells that.
  bool load(char32_t sign, int flags) const {
    return FT_Load_Glyph(face, FT_Get_Char_Index(face, sign), flags) == 0;
  }
};

FontFace::FontFace(std::unique_ptr<State> state) : state_(std::move(state)) {}

FontFace::~FontFace() = default;

void FontFace::setFolder(const std::string& newFolder) { folder() = newFolder; }

std::shared_ptr<FontFace> FontFace::openFile(const std::string& file, int index) {
  auto state = std::make_unique<State>();
  if (FT_New_Face(state->library->handle, file.c_str(), index, &state->face) != 0) return nullptr;
  // On this way out the destructor of `state` closes the face.
  if (!FT_IS_SCALABLE(state->face)) return nullptr;
  return std::shared_ptr<FontFace>(new FontFace(std::move(state)));
}

std::shared_ptr<FontFace> FontFace::open(const std::string& name) {
  if (!folder().empty() && name.find('/') == std::string::npos) {
    // A file that is missing or can't be opened falls through to fontconfig.
    if (auto face = openFile(folder() + "/" + name + ".ttf", 0)) return face;
  }
  // Some names carry a weight ("PingFangSC-Thin"), which is how fonts are named one by one.
  const FontFile file = bestMatch([&](FcPattern* pattern) {
    const auto* text = reinterpret_cast<const FcChar8*>(name.c_str());
    FcPatternAddString(pattern, FC_FAMILY, text);
    FcPatternAddString(pattern, FC_POSTSCRIPT_NAME, text);
    // Families count in the order in which they are added, so this one is only a fallback for an
    // unknown name.
    FcPatternAddString(pattern, FC_FAMILY, reinterpret_cast<const FcChar8*>("sans-serif"));
  });
  return file.name.empty() ? nullptr : openFile(file.name, file.index);
}

std::shared_ptr<FontFace> FontFace::openWith(char32_t sign) {
  const FontFile file = bestMatch([&](FcPattern* pattern) {
    FcCharSet* signs = FcCharSetCreate();
    FcCharSetAddChar(signs, sign);
    FcPatternAddCharSet(pattern, FC_CHARSET, signs);
    FcCharSetDestroy(signs);
  });
  auto face = file.name.empty() ? nullptr : openFile(file.name, file.index);
  // Fontconfig answers with its nearest font even when that lacks the letter, so the font itself
  // is asked.
  if (face && face->has(sign)) return face;
  std::error_code failure;  // also when there is no such folder
  for (const auto& entry : std::filesystem::directory_iterator(folder(), failure)) {
    if (entry.path().extension() != ".ttf") continue;
    face = openFile(entry.path(), 0);
    if (face && face->has(sign)) return face;
  }
  return nullptr;
}

bool FontFace::has(char32_t sign) const { return FT_Get_Char_Index(state_->face, sign) != 0; }

double FontFace::ascent() const { return state_->share(state_->face->ascender); }

// FreeType counts upwards, so a descender below the baseline is negative there; the sign is turned
// to give a depth.
double FontFace::descent() const { return -state_->share(state_->face->descender); }

double FontFace::capitalHeight() const {
  if (!state_->load('H', FT_LOAD_NO_SCALE)) return ascent();
  return state_->share(static_cast<double>(state_->face->glyph->metrics.horiBearingY));
}

double FontFace::advance(char32_t sign) const {
  if (!state_->load(sign, FT_LOAD_NO_SCALE)) return 0;
  return state_->share(static_cast<double>(state_->face->glyph->metrics.horiAdvance));
}

double FontFace::kerning(char32_t left, char32_t right) const {
  if (!FT_HAS_KERNING(state_->face)) return 0;
  FT_Vector distance = {};
  FT_Get_Kerning(state_->face, FT_Get_Char_Index(state_->face, left),
                 FT_Get_Char_Index(state_->face, right), FT_KERNING_UNSCALED, &distance);
  return state_->share(static_cast<double>(distance.x));
}

FontFace::Letter FontFace::draw(char32_t sign, double pixelSize, double shift) const {
  // A size of 12.5 pixels becomes 800. At 72 dots per inch a point is one pixel, so FreeType takes
  // the size as pixels.
  const auto size = std::max(1L, std::lround(pixelSize * FIXED_POINT));
  if (FT_Set_Char_Size(state_->face, 0, size, 72, 72) != 0) return {};
  // Hinting would pull the outline onto whole pixels and spoil the shift; a bitmap built into the
  // font has no outline to move.
  if (!state_->load(sign, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) return {};
  const FT_GlyphSlot slot = state_->face->glyph;
  if (slot->format == FT_GLYPH_FORMAT_OUTLINE) {
    // This must come before rendering, so that the soft edges show the part of a pixel: a shift of
    // 0.25 moves the outline by 16.
    FT_Outline_Translate(&slot->outline, std::lround(shift * FIXED_POINT), 0);
  }
  if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL) != 0) return {};
  const FT_Bitmap& drawn = slot->bitmap;
  // FreeType measures the top upwards from the baseline, Letter downwards: 9 pixels above gives
  // -9.
  Letter letter = {Bitmap(static_cast<int>(drawn.width), static_cast<int>(drawn.rows)),
                   slot->bitmap_left, -slot->bitmap_top};
  for (int y = 0; y < letter.picture.height(); ++y) {
    // Rows lie `pitch` bytes apart, which can be more than the width.
    const unsigned char* from = drawn.buffer + static_cast<std::ptrdiff_t>(y) * drawn.pitch;
    // The product repeats the coverage in all four bytes: 0x80 gives 0x80808080, white at half
    // strength with its colour already multiplied.
    std::transform(from, from + drawn.width, letter.picture.row(y),
                   [](unsigned char alpha) { return alpha * 0x01010101U; });
  }
  return letter;
}

}  // namespace engine
