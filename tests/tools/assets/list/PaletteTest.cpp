/*
 * Checks in one test that a drawing's colours are exchanged by the edition's palette, and for one
 * picture by an entry with its name in front.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "tests/TemporaryFolder.h"
#include "tools/assets/list/Palette.h"

using assets::Palette;

TEST(Palette, ExchangesColoursForAnEditionAndForSinglePictures) {
  const TemporaryFolder temporary;
  const std::filesystem::path& folder = temporary.path();
  std::ofstream(folder / "palette.json")
      << R"({"INK": {"hex": "#1D2933"}, "PAPER": {"hex": "#FFFDF8"}})";
  std::ofstream(folder / "palette-LQX.json")
      << R"({"PAPER": {"hex": "#101010"}, "Price/INK": {"hex": "#FFD062"}})";
  // A colour in lower case, one in capitals, a short one and one that no palette names.
  const std::string drawn = R"(fill="#1d2933" stroke="#FFFDF8" href="#1D2" fill="#ABCDEF")";

  // KT has no palette of its own here, so nothing changes.
  EXPECT_EQ(Palette(folder, "KT").recolour(drawn, "Price"), drawn);
  const Palette other(folder, "LQX");
  EXPECT_EQ(other.recolour(drawn, "Tick"),
            R"(fill="#1d2933" stroke="#101010" href="#1D2" fill="#ABCDEF")");
  // "Price/INK" applies to this picture alone; Tick above kept its ink.
  EXPECT_EQ(other.recolour(drawn, "Price"),
            R"(fill="#FFD062" stroke="#101010" href="#1D2" fill="#ABCDEF")");
  EXPECT_EQ(other.hex("PAPER"), "#101010");
}
