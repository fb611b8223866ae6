#pragma once

#include <memory>
#include <string>
#include <vector>

#include "app/Navigation.h"

namespace tarso {

class PuzzleData;

/// Lets the list of a pack's puzzles and the editor change the current pack. Every change is saved
/// at once to the pack's file on this device, which from then on goes before the packaged one, and
/// reaches the players only when the pack is uploaded.
class PackAuthoring : public Navigation {
 public:
  using Navigation::Navigation;

 protected:
  void init() override;
  /// With the server's newest pack list, so that nobody writes over what others have uploaded.
  void handlePackSelect(const PackData& pack) override;
  void addPuzzleSelectScreenSignalHandlers(PuzzleSelectScreen& list) override;

 private:
  using Puzzles = std::vector<std::shared_ptr<PuzzleData>>;

  void handlePuzzleSave(const std::shared_ptr<PuzzleData>& puzzle);
  void handleCreatePuzzle(const std::string& gameType);
  void handlePuzzleDelete(int index);
  void handlePuzzleShift(int oldIndex, int newIndex);
  /// Makes these the pack's puzzles.
  void savePack(Puzzles puzzles);

  void checkServerPackList(const engine::Callback<>& next);
  void downloadPackList(const engine::Callback<>& next);
  void showPuzzles();

  void uploadPackPuzzlesToServer(const std::string& packId);
  void handleUploaded(const std::string& packId, const Puzzles& sent, const engine::Json& reply);
  void handleUploadFailed();
  void chooseCurrentPackAgain();
};

}  // namespace tarso
