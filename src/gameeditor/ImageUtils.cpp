/*
 * Requests wait in one queue, and a chain of jobs works it off: writeNext starts a job for one
 * file, onWritten takes its result and calls writeNext again. Successes are collected and told
 * when the queue is empty, errors at once.
 */
#include "gameeditor/ImageUtils.h"

#include <algorithm>
#include <utility>

#include "engine/base/Error.h"
#include "engine/base/Services.h"
#include "engine/data/Files.h"
#include "engine/data/Jobs.h"
#include "engine/device/SquareJpeg.h"

namespace tarso {

using engine::Jobs;

ImageUtils& ImageUtils::instance() { return engine::service<ImageUtils>(); }

void ImageUtils::generateJPGs(std::shared_ptr<const engine::Bitmap> bitmapData,
                              const std::vector<int>& sizes, const std::string& directory,
                              const std::vector<std::string>& filenames,
                              const engine::Callback<>& success, const engine::Callback<>& error) {
  Request request = {std::move(bitmapData), {}, success, error};
  for (std::size_t i = 0; i < std::min(sizes.size(), filenames.size()); ++i) {
    request.files.push_back({directory + "/" + filenames[i], sizes[i]});
  }
  waiting_.push_back(std::move(request));
  // Only the request that finds the chain at rest starts it; later ones are picked up as the chain
  // goes on.
  if (!std::exchange(isRunning_, true)) Jobs::instance().post(this, &ImageUtils::writeNext);
}

void ImageUtils::writeNext() {
  // A request without files left is done, which includes one that came with an empty list.
  while (!waiting_.empty() && waiting_.front().files.empty()) {
    succeeded_.push_back(waiting_.front().success);
    waiting_.pop_front();
  }
  if (waiting_.empty()) return tellSuccesses();
  Request& request = waiting_.front();
  const JpegFile file = request.files.front();
  request.files.pop_front();
  // The job has its own hold on picture and name, so it needs nothing from the queue while it
  // runs.
  const auto write = [picture = request.picture, file] {
    // Stays false if the writing throws, so an exception counts as a failed file.
    bool well = false;
    engine::guard([&] {
      well = engine::saveSquareJpeg(*picture, file.side, engine::Files::stored(), file.name);
    });
    return well;
  };
  Jobs::instance().run(write, this, &ImageUtils::onWritten);
}

void ImageUtils::onWritten(bool well) {
  if (!well) {
    // Copied and taken off the queue before the call, as the callback may itself ask for more
    // pictures; writeNext then finds them.
    const engine::Callback<> error = waiting_.front().error;
    waiting_.pop_front();
    engine::guard(error);
  }
  writeNext();
}

void ImageUtils::tellSuccesses() {
  // Both flag and list are reset before anyone is told, so a callback that asks for new pictures
  // starts a new chain and no success is told twice.
  isRunning_ = false;
  for (const auto& success : std::exchange(succeeded_, {})) engine::guard(success);
}

}  // namespace tarso
