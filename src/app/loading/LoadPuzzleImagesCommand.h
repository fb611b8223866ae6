#pragma once

#include <memory>
#include <vector>

#include "app/commands/AsyncCommand.h"
#include "resources/ResourceData.h"

namespace tarso {

class GameInitData;
class PuzzleData;

/// The pictures of the puzzle that is launched. Completes at once when it has none.
class LoadPuzzleImagesCommand : public AsyncCommand {
 public:
  /// The edition's kind.
  static std::shared_ptr<LoadPuzzleImagesCommand> instantiate(std::shared_ptr<GameInitData> launch);

  explicit LoadPuzzleImagesCommand(std::shared_ptr<GameInitData> launch)
      : launch_(std::move(launch)) {}

  void execute() override;

 protected:
  const GameInitData& launch() const { return *launch_; }
  /// Pictures of the package that the puzzle needs beside its own.
  virtual std::vector<ResourceData> getExtraRequiredEmbeddedImages(bool isJigsaw) const;

 private:
  bool needsPictures() const;
  static bool hasJigsaw(const PuzzleData& puzzle);
  void onLoaded();
  void onError();
  void stopListening();

  const std::shared_ptr<GameInitData> launch_;
};

class LoadPuzzleImagesCommand_MQ : public LoadPuzzleImagesCommand {
 public:
  using LoadPuzzleImagesCommand::LoadPuzzleImagesCommand;

 protected:
  std::vector<ResourceData> getExtraRequiredEmbeddedImages(bool isJigsaw) const override;
};

}  // namespace tarso
