/*
 * Checks the picture decoder with files that the tests make themselves, some by the engine's own
 * encoders and some put together byte by byte. Helpers build bitmaps and file parts, and the tests
 * hand the bytes to decodePicture, which gives a bitmap or nothing. Pixels hold red in the lowest
 * byte, then green, blue and alpha, so 0xFF0000FF is opaque red.
 */
#include <gtest/gtest.h>

#include <random>

#include "engine/platform/PictureFile.h"

namespace engine {
namespace {

// The cast keeps the lowest eight bits of each shifted number, highest byte first: 40 becomes 0,
// 0, 0, 40.
std::string bigEndian(std::uint32_t number) {
  std::string bytes;
  for (int shift = 24; shift >= 0; shift -= 8) bytes += static_cast<char>(number >> shift);
  return bytes;
}

/// The beginning of a PNG file of grey pixels.
std::string pngHead(std::uint32_t width, std::uint32_t height, char bits) {
  // The literal contains zero bytes, so its length of 16 has to be given, or the string would end
  // at the first of them. With two sizes of four bytes, the depth and four zeros the head is 29
  // bytes long and stops before the checksum.
  return std::string("\x89PNG\r\n\x1A\n\0\0\0\rIHDR", 16) + bigEndian(width) + bigEndian(height) +
         bits + std::string(4, '\0');
}

Bitmap plain(int width, int height, std::uint32_t pixel) {
  Bitmap bitmap(width, height);
  for (int y = 0; y < height; ++y) std::fill_n(bitmap.row(y), width, pixel);
  return bitmap;
}

/// Grey, with a red and a green corner at the top.
std::string photo() {
  Bitmap bitmap = plain(48, 32, 0xFF808080);
  bitmap.place(plain(16, 16, 0xFF0000FF), 0, 0);
  bitmap.place(plain(16, 16, 0xFF00FF00), 32, 0);
  return encodeJpeg(bitmap, 95);
}

/// As a camera notes how it was held.
std::string withOrientation(const std::string& jpeg, char orientation, bool bigEndian) {
  // Both byte orders give a note of 6 + 20 + 6 = 32 bytes.
  std::string note("Exif\0\0", 6);
  if (bigEndian)
    note += std::string("MM\0*\0\0\0\x8\0\x1\x1\x12\0\x3\0\0\0\x1\0", 19) + orientation;
  else
    note += std::string("II*\0\x8\0\0\0\x1\0\x12\x1\x3\0\x1\0\0\0", 18) + orientation + '\0';
  note += std::string(6, '\0');
  // The length counts its own two bytes, here 32 + 2 = 34, which fits into the lower one.
  const std::string length = {'\0', static_cast<char>(note.size() + 2)};
  // A JPEG begins with a marker of two bytes, and the note has to follow it.
  return jpeg.substr(0, 2) + "\xFF\xE1" + length + note + jpeg.substr(2);
}

/// Of eight by eight pixels in four inks: 255, 128, 0 and 128.
std::string printedPhoto(bool byAdobe) {
  using namespace std::string_literals;
  // The letter A is written as the octal \101, since a hexadecimal escape before it would swallow
  // it as a further digit.
  const std::string adobe = byAdobe ? "\xFF\xEE\0\xE\101dobe\0d\0\0\0\0\0"s : "";
  return "\xFF\xD8"s + adobe + "\xFF\xDB\0C\0"s + std::string(64, '\1') +
         "\xFF\xC0\0\x14\b\0\b\0\b\4C\x11\0M\x11\0Y\x11\0K\x11\0"s + "\xFF\xC4\0\x16\0\1\1\1"s +
         std::string(14, '\0') + "\xA\xB"s + "\xFF\xC4\0\x14\x10\1"s + std::string(16, '\0') +
         "\xFF\xDA\0\xE\4C\0M\0Y\0K\0\0?\0\xBF\x81\x9F\xF8\xFF\xD9"s;
}

TEST(PictureFile, KeepsColoursAndTransparency) {
  Bitmap bitmap(3, 1);
  bitmap.row(0)[0] = 0xFF102030;
  bitmap.row(0)[1] = 0x80402000;
  const auto png = decodePicture(encodePng(bitmap));
  ASSERT_TRUE(png);
  for (int x = 0; x < 3; ++x) EXPECT_EQ(png->at(x, 0), bitmap.at(x, 0)) << x;
  // A JPEG has no transparency, so the picture is laid on white: 127 is added to each colour,
  // which makes red 128 + 127 = 255 and green 0 + 127 = 127.
  const auto jpeg = decodePicture(encodeJpeg(plain(8, 8, 0x80000080), 95));
  ASSERT_TRUE(jpeg);
  EXPECT_NEAR(static_cast<int>(jpeg->at(4, 4) & 0xFF), 0xFF, 2);
  EXPECT_NEAR(static_cast<int>(jpeg->at(4, 4) >> 8 & 0xFF), 0x7F, 2);
}

TEST(PictureFile, MixesTheInksOfPrintedPhotos) {
  // With the Adobe mark 255 means no ink, so red is 255 * 128 / 255 = 128 and green 128 * 128 /
  // 255 = 64. Without it 255 is full ink, so red is 0 and green 127 * 127 / 255 = 63.
  for (const auto& [byAdobe, colour] : {std::pair(true, 0xFF004080), {false, 0xFF7F3F00}}) {
    const auto picture = decodePicture(printedPhoto(byAdobe));
    ASSERT_TRUE(picture);
    EXPECT_EQ(picture->at(4, 4), colour) << byAdobe;
  }
}

TEST(PictureFile, RefusesWhatIsDamagedOrTooLargeBeforeItCostsAnything) {
  const std::string png = encodePng(plain(40, 40, 0xFF123456)), jpeg = photo();
  std::string longChunk = png;
  // The first 33 bytes are the signature and the whole header chunk, so the false chunk comes
  // right after them.
  longChunk.insert(33, std::string("\0\xF7\0\1sRGB\0", 9));
  // At four bytes a pixel, 16384 by 16384 needs exactly 1 GiB.
  const std::pair<const char*, std::string> files[] = {
      {"nothing", ""},
      {"another format", "GIF89a\1\0\1\0\0\0\0;"},
      {"a chunk that claims sixteen million bytes", longChunk},
      {"wide rows of single bits", pngHead(60000, 60000, 1) + "IDAT"},
      {"a gigabyte", pngHead(16384, 16384, 8) + png.substr(29)},
      {"half a PNG", png.substr(0, png.size() / 2)},
      {"half a JPEG", jpeg.substr(0, jpeg.size() * 2 / 3)}};
  for (const auto& [name, bytes] : files) EXPECT_FALSE(decodePicture(bytes)) << name;
}

TEST(PictureFile, HalvesAJpegUntilItIsSmallEnough) {
  const auto picture = decodePicture(encodeJpeg(plain(40000, 8, 0xFF0000FF), 90));
  ASSERT_TRUE(picture);
  // Two halvings: 40000 by 8 becomes 20000 by 4, then 10000 by 2.
  EXPECT_EQ(picture->width(), 10000);
  EXPECT_EQ(picture->height(), 2);
}

TEST(PictureFile, TurnsPhotosUpright) {
  // The order matters, as the lower corners are recognised by being at least BottomLeft.
  enum Corner { TopLeft, TopRight, BottomLeft, BottomRight };
  const struct {
    char orientation;
    Corner red, green;
  } cases[] = {{1, TopLeft, TopRight},       {2, TopRight, TopLeft},   {3, BottomRight, BottomLeft},
               {4, BottomLeft, BottomRight}, {5, TopLeft, BottomLeft}, {6, TopRight, BottomRight},
               {7, BottomRight, TopRight},   {8, BottomLeft, TopLeft}, {9, TopLeft, TopRight}};
  const std::string stored = photo();
  for (const auto& [orientation, red, green] : cases) {
    for (const bool bigEndian : {false, true}) {
      const auto upright = decodePicture(withOrientation(stored, orientation, bigEndian));
      ASSERT_TRUE(upright);
      SCOPED_TRACE(int{orientation});
      // Orientations 5 to 8 swap width and height. 9 is no valid orientation and leaves the
      // picture as it is stored.
      EXPECT_EQ(upright->width(), orientation >= 5 && orientation <= 8 ? 32 : 48);
      // Looks 8 pixels in from the edges, at the middle of a coloured square, where the blur of
      // the compression at its borders matters least.
      const auto at = [&](Corner corner) {
        return upright->at(corner == TopRight || corner == BottomRight ? upright->width() - 8 : 8,
                           corner >= BottomLeft ? upright->height() - 8 : 8);
      };
      EXPECT_GT(at(red) & 0xFF, 200u);
      EXPECT_LT(at(red) >> 8 & 0xFF, 50u);
      EXPECT_GT(at(green) >> 8 & 0xFF, 200u);
    }
  }
}

TEST(PictureFile, SurvivesRandomDamage) {
  // The fixed seed makes each run damage the same bytes.
  std::minstd_rand random(1);
  const std::string files[] = {encodePng(plain(20, 20, 0x80402000)), photo(),
                               withOrientation(photo(), 6, true)};
  for (int i = 0; i < 600; ++i) {
    std::string damaged = files[i % 3];
    for (int hit = 0; hit <= i % 5; ++hit) {
      damaged[random() % damaged.size()] = static_cast<char>(random());
    }
    const auto picture = decodePicture(damaged);
    // Damage may go unnoticed or be refused, but a picture that is returned must have pixels.
    EXPECT_FALSE(picture && picture->isEmpty());
  }
}

}  // namespace
}  // namespace engine
