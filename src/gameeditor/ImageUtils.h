#pragma once

#include <deque>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Listener.h"
#include "engine/base/Object.h"

namespace engine {
class Bitmap;
}

namespace tarso {

/// Writes pictures as square JPEG files of several sizes, one file after the other, in jobs.
class ImageUtils : public engine::Object {
 public:
  static ImageUtils& instance();

  /// Into a folder of Files::stored(): as many files as both lists allow, each with the side, in
  /// pixels, that stands at its place.
  ///
  /// A file that can't be written ends its own request: `error` is called, and the files behind it
  /// are left out. All others hear of their success together, once nothing is left to write.
  void generateJPGs(std::shared_ptr<const engine::Bitmap> bitmapData, const std::vector<int>& sizes,
                    const std::string& directory, const std::vector<std::string>& filenames,
                    const engine::Callback<>& success, const engine::Callback<>& error);

 private:
  struct JpegFile {
    std::string name;
    int side = 0;
  };
  struct Request {
    std::shared_ptr<const engine::Bitmap> picture;
    std::deque<JpegFile> files;
    engine::Callback<> success;
    engine::Callback<> error;
  };

  void writeNext();
  void onWritten(bool well);
  void tellSuccesses();

  std::deque<Request> waiting_;  // the first is being written
  std::vector<engine::Callback<>> succeeded_;
  bool isRunning_ = false;
};

}  // namespace tarso
