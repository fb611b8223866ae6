/*
 * Draws each character of characters() into an SVG file of its own. The font size is first derived
 * from the height of an H; then each glyph is outlined at that size, and placed() scales and
 * shifts it on the canvas by its entry in the table. The finished outline is written twice, first
 * as a white rim a little to the lower right and then as dark ink over it.
 */
#include "tools/letters/TileLetters.h"

#include <fstream>
#include <string>
#include <vector>

#include "tools/letters/Outline.h"

namespace {

constexpr double CANVAS = 40;
constexpr double SHOWN_ON_TILE = 0.75;  // a tile draws its letter at this size

// The canvas shows at three quarters, so 26.67 points here are 20 on the tile.
constexpr double CAPITAL_HEIGHT = 20 / SHOWN_ON_TILE;
// Exact centring would put the feet of the capitals at 20 + 13.33 = 33.33; lifting them by half a
// point of the tile, 0.67 here, gives 32.67. MIDDLE follows at 19.33.
constexpr double BASELINE = CANVAS / 2 + CAPITAL_HEIGHT / 2 - 0.5 / SHOWN_ON_TILE;
constexpr double MIDDLE = BASELINE - CAPITAL_HEIGHT / 2;

/// The light lower right rim that makes the ink look pressed into the paper.
constexpr double RIM_X = 0.35 / SHOWN_ON_TILE;
constexpr double RIM_Y = 0.5 / SHOWN_ON_TILE;

/// An L or a J looks off centre when only its edges are centred; this much of the way, from the
/// middle of its edges to the middle of its ink, puts it right.
constexpr double WEIGHT_OF_INK = 0.3;

enum class Place { OnLine, Middle };

// The defaults put a character on the line at full size, so the table states only what departs
// from that. A positive raise lifts and a negative one lowers: Q, at 2.6, stands on 32.67 - 2.6 =
// 30.07.
struct Character {
  char32_t character;
  std::string name;  // the letter itself, or its key in the table of special characters
  double scale = 1;
  Place place = Place::OnLine;
  double raise = 0;  // points of the canvas
};

std::vector<Character> characters() {
  std::vector<Character> all;
  for (char32_t c = U'0'; c <= U'9'; ++c) all.push_back({c, std::string(1, char(c))});
  for (char32_t c = U'A'; c <= U'Z'; ++c)
    if (c == U'Q')
      all.push_back({c, "Q", 0.9, Place::OnLine, 2.6});  // room for the tail
    else
      all.push_back({c, std::string(1, char(c))});

  // At this scale a capital is 23.2 points high instead of 26.67, which leaves 3.47 more above it
  // for the accent.
  constexpr double accented = 0.87;
  const std::vector<Character> special = {{U'-', "s01", 1.2, Place::Middle},
                                          {U'/', "s02", 0.9, Place::Middle},
                                          {U':', "s03", 1.2, Place::Middle},
                                          {U'(', "s05", 0.9, Place::Middle},
                                          {U')', "s06", 0.9, Place::Middle},
                                          {U'$', "s07", 0.88, Place::Middle},
                                          {U'&', "s08"},
                                          {U'@', "s09", 0.82, Place::Middle},
                                          {U'.', "s10", 1.2},
                                          {U',', "s11", 1.2, Place::OnLine, 1.5},
                                          {U'?', "s12"},
                                          {U'!', "s13"},
                                          {U'\'', "s14", 1.1, Place::OnLine, -2.5},
                                          {U'"', "s15", 1.1, Place::OnLine, -2.5},
                                          {U'[', "s16", 0.9, Place::Middle},
                                          {U']', "s17", 0.9, Place::Middle},
                                          {U'{', "s18", 0.9, Place::Middle},
                                          {U'}', "s19", 0.9, Place::Middle},
                                          {U'#', "s20", 1.1, Place::Middle},
                                          {U'%', "s21", 0.92, Place::Middle},
                                          {U'^', "s22", 1.1, Place::OnLine, -4},
                                          {U'*', "s23", 1.4, Place::Middle, 4},
                                          {U'+', "s24", 1.2, Place::Middle},
                                          {U'=', "s25", 1.2, Place::Middle},
                                          {U'\u00F7', "s26", 1.2, Place::Middle},
                                          {U'_', "s27", 1.1, Place::OnLine, 5},
                                          {U'\\', "s28", 0.9, Place::Middle},
                                          {U'|', "s29", 0.85, Place::Middle},
                                          {U'~', "s30", 1.2, Place::Middle},
                                          {U'<', "s31", 1.2, Place::Middle},
                                          {U'>', "s32", 1.2, Place::Middle},
                                          {U'\u00A5', "s33"},
                                          {U'\u00A3', "s34"},
                                          {U'\u20AC', "s35"},
                                          {U'\u00C1', "s36", accented},
                                          {U'\u00C0', "s37", accented},
                                          {U'\u00C9', "s38", accented},
                                          {U'\u00C8', "s39", accented},
                                          {U'\u00C4', "s40", accented},
                                          {U'\u00CB', "s41", accented},
                                          {U'\u00D6', "s42", accented},
                                          {U'\u00DC', "s43", accented},
                                          {U'\u00DF', "s44", 0.95},
                                          {U'\u00D1', "s45", accented},
                                          {U'\u00CD', "s46", accented},
                                          {U'\u00D3', "s47", accented},
                                          {U'\u00DA', "s48", accented}};
  all.insert(all.end(), special.begin(), special.end());
  return all;
}

// Scaling comes first because edges and ink must be measured at the final size; the last transform
// then only shifts.
Outline placed(const Outline& glyph, const Character& character) {
  const Outline sized = glyph.transformed(character.scale, 0, 0);
  const auto box = sized.box();
  // With the middle of the edges at 10 and that of the ink at 8, the eye's centre is 10 + 0.3 * (8
  // - 10) = 9.4, and the glyph moves right by 20 - 9.4 = 10.6.
  const double eyeCentre = box.centreX() + WEIGHT_OF_INK * (sized.centreOfMass() - box.centreX());
  // A glyph comes with its baseline on y 0, so BASELINE itself is the shift for one on the line.
  // Any other has the centre of its box brought to 19.33: from -9, that takes a shift of 28.33.
  const double y = character.place == Place::Middle ? MIDDLE - box.centreY() : BASELINE;
  return sized.transformed(1, CANVAS / 2 - eyeCentre, y - character.raise);
}

}  // namespace

void writeTileLetters(FT_FaceRec_* boldFace, const std::filesystem::path& folder) {
  // Measured at size 1, the H gives the share of the em that a capital fills; were it 0.7, the
  // size would be 26.67 / 0.7 = 38.1.
  const auto h = Outline::ofText(boldFace, U"H", 1).box();
  const double size = CAPITAL_HEIGHT / (h.bottom - h.top);
  for (const auto& character : characters()) {
    const Outline ink = placed(Outline::ofText(boldFace, {character.character}, size), character);
    std::ofstream file(folder / ("Letter_" + character.name + ".svg"));
    file << "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 40 40\">\n"
         << "  <path fill=\"#FFFFFF\" d=\"" << ink.transformed(1, RIM_X, RIM_Y).toPath() << "\"/>\n"
         << "  <path fill=\"#1D2933\" d=\"" << ink.toPath() << "\"/>\n</svg>\n";
    // One check after flushing covers opening as well as writing, as a stream that failed to open
    // stays failed. The folder has to exist already.
    if (!file.flush()) throw std::runtime_error("Cannot write to " + folder.string());
  }
}
