#pragma once

#include "app/commands/AsyncCommand.h"

namespace tarso {

/// Loads an atlas library, again and again until it holds a symbol that it must have. Whoever lets
/// go of the command gives the load up, as stop() does.
class LoadAtlasCommand : public AsyncCommand {
 public:
  static constexpr int MAX_FAIL_ATTEMPTS = 50;

  LoadAtlasCommand(std::string atlasName, std::string testAssetName)
      : atlasName_(std::move(atlasName)), testAssetName_(std::move(testAssetName)) {}
  ~LoadAtlasCommand() override { LoadAtlasCommand::stop(); }

  void execute() override;
  /// Gives the load up, unless others wait for the same library.
  void stop() override;
  void destroy() override;

 private:
  bool isLoaded() const;
  void load();
  void onLoadEnded();

  const std::string atlasName_;
  const std::string testAssetName_;
  int failures_ = 0;
  bool isWaiting_ = false;
};

}  // namespace tarso
