/*
 * Lets the player choose a picture in a file dialog run by zenity, and turns a chosen path into a
 * bitmap. The text that pick() sends out through picked is the path itself, and load() takes it
 * back unchanged. Decoding and shrinking are handed to Jobs as work, with a second function that
 * turns the result into loaded or loadFailed.
 */
#include "engine/device/PhotoLibrary.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <sstream>

#include "engine/base/Services.h"
#include "engine/data/Jobs.h"
#include "engine/device/Program.h"
#include "engine/platform/PictureFile.h"

namespace engine {
namespace {

using Photo = std::shared_ptr<const Bitmap>;

constexpr double LONGEST_PHOTO = 4;  // of a panorama's longer side, in sides of the square

// Two limits shrink the picture, and the stricter one wins. With side 1024, a photo of 4000 x 3000
// gets scale 1024 / 3000 and becomes 1365 x 1024, whereas a panorama of 10000 x 1000 gets 4096 /
// 10000 and becomes 4096 x 410.
Photo read(const std::string& path, int side) {
  std::ifstream file(path, std::ios::binary);
  std::ostringstream bytes;
  bytes << file.rdbuf();  // throws nothing when the file can't be read to its end
  const auto bitmap = decodePicture(bytes.view());
  if (!bitmap || bitmap->isEmpty()) return nullptr;
  const auto [shorter, longer] = std::minmax({bitmap->width(), bitmap->height()});
  const double scale = std::min({1.0, static_cast<double>(side) / shorter,
                                 LONGEST_PHOTO * static_cast<double>(side) / longer});
  // A very thin strip could round to no pixels at all: 2 * 0.2048 gives 0, which is raised to 1.
  const auto scaled = [scale](int length) {
    return std::max(1, static_cast<int>(std::lround(length * scale)));
  };
  return std::make_shared<const Bitmap>(
      bitmap->resized(scaled(bitmap->width()), scaled(bitmap->height())));
}

}  // namespace

PhotoLibrary& PhotoLibrary::instance() { return service<PhotoLibrary>(); }

void PhotoLibrary::requestAuthorisation() {
  Jobs::instance().post(this, [this] { authorisationChanged.dispatch(); });
}

void PhotoLibrary::pick() {
  runProgram({"zenity", "--file-selection", "--file-filter=*.jpg *.jpeg *.png *.JPG *.JPEG *.PNG"},
             ProgramOutput::Read, {this, [this](const ProgramResult& result) {
                                     // Without a line break find() gives npos, and substr() then
                                     // takes the whole output.
                                     const std::string path =
                                         result.output.substr(0, result.output.find('\n'));
                                     // A dialog that could not be started has a status other than
                                     // 0 too, so it counts as cancelled.
                                     if (result.status == 0 && !path.empty())
                                       picked.dispatch(path);
                                     else
                                       cancelled.dispatch();
                                   }});
}

void PhotoLibrary::load(const std::string& photo, int side) {
  Jobs::instance().run([photo, side] { return read(photo, side); }, this,
                       [this](Photo bitmap) {
                         if (bitmap)
                           loaded.dispatch(std::move(bitmap));
                         else
                           loadFailed.dispatch("This is not a picture");
                       });
}

}  // namespace engine
