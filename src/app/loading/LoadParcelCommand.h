#pragma once

#include <memory>

#include "app/commands/AsyncCommand.h"
#include "engine/base/JsonForward.h"

namespace tarso {

class PackData;

/// Sees to it that a pack's files are on the device. Completes at once when no download is needed.
class LoadParcelCommand : public AsyncCommand {
 public:
  explicit LoadParcelCommand(std::shared_ptr<PackData> pack, bool forceDownload = false,
                             bool forceSecondaryServer = false)
      : pack_(std::move(pack)),
        forceDownload_(forceDownload),
        forceSecondaryServer_(forceSecondaryServer) {}

  engine::Signal<> downloadStarted;
  engine::Signal<int> progress;  ///< 0 to 100; silent while nobody knows how much will come

  void execute() override;

 private:
  void onProgress(const std::string& packId, double loaded, double total);
  void onComplete();
  void onError(const std::string& packId, const engine::Json& error);

  const std::shared_ptr<PackData> pack_;
  const bool forceDownload_;
  const bool forceSecondaryServer_;
  bool isWaiting_ = false;
};

}  // namespace tarso
