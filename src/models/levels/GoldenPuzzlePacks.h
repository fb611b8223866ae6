#pragma once

#include <string>
#include <vector>

#include "engine/base/Object.h"
#include "engine/base/Signal.h"
#include "models/packs/PackPuzzleReference.h"
#include "persistance/store/StoreGoldenPieces.h"

namespace tarso {

/// The jigsaw edition's golden challenge: packs of 20 puzzles, each showing a region of the world,
/// that open one by one as the player's level rises.
class GoldenPuzzlePacks : public engine::Object {
 public:
  static constexpr int PUZZLES_PER_PACK = StoreGoldenPieces::PUZZLES_PER_PACK;

  static GoldenPuzzlePacks& instance();

  /// The golden packs with open puzzles.
  std::vector<std::string> getPlayableGoldenPuzzlePackIds() const;
  /// Of the pack whose puzzles are opening. Lies past the last pack once all are open, which is
  /// what keeps the last one open too.
  int getGoldenPackIndex() const;
  int getIndexWithinGoldenPacks(const std::string& packId) const;  ///< -1 when it is none
  int getTotalGoldenPuzzles() const;
  bool stillDoingFirstPack() const;
  bool hasCompletedAllFrames() const;
  /// A golden puzzle is open that has not been finished.
  bool isReady() const;
  bool shouldShowGoldenChallenge(const std::string& packId, int puzzleIndex) const;

  /// The order in which a pack's puzzles open. The first pack has its own, the others share one.
  std::vector<int> getPuzzleOrder(const std::string& packId) const;

  /// Throws when no listed pack shows the region.
  PackPuzzleReference getPackPuzzleRefereceFromRegion(const std::string& regionId) const;
  int getCompleteStatus(const PackPuzzleReference& puzzle) const;

  /// The first pictures come with the game, so that beginners need no download. Puzzles are counted
  /// from 1 here.
  static bool assetsAreEmbedded(const std::string& packId, int puzzleNumber);
  static std::string getEmbeddedChallengeFolder() { return "first_challenges/"; }

  /// A region has opened that the gallery has not shown yet.
  bool pendingRegionPresentation() const { return pendingRegionPresentation_; }
  engine::Signal<> pendingPresentationUpdated;
  void setPendingPresentation() { setPending(true); }
  void consumePendingRegionPresentation() { setPending(false); }
  void reset() { setPending(false); }

 private:
  void setPending(bool isPending);

  bool pendingRegionPresentation_ = false;
};

}  // namespace tarso
