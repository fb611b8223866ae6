#pragma once

#include <memory>
#include <vector>

#include "app/commands/AsyncCommand.h"

namespace tarso {

class ImageLoader;
class PackData;
class PuzzleData;
struct ResourceData;

/// Small pictures of a pack's puzzles, for a list of them. One without a file is left out.
class LoadPackThumbnailsCommand : public AsyncCommand {
 public:
  using Puzzles = std::vector<std::shared_ptr<PuzzleData>>;

  /// The loader is the caller's and keeps the pictures.
  LoadPackThumbnailsCommand(Puzzles puzzles, std::shared_ptr<PackData> pack,
                            bool includePictureClueThumbs, bool includeJigsawThumbs,
                            std::shared_ptr<ImageLoader> loader);

  void execute() override;

 private:
  std::vector<ResourceData> thumbnails() const;
  void onError();

  const Puzzles puzzles_;
  const std::shared_ptr<PackData> pack_;
  const bool includePictureClueThumbs_;
  const bool includeJigsawThumbs_;
  const std::shared_ptr<ImageLoader> loader_;
};

}  // namespace tarso
