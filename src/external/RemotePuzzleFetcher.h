#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/Signal.h"

namespace tarso {

class PuzzleData;

/// Why a puzzle did not come; empty when there is no more to say.
struct RemotePuzzleErrors {
  static constexpr char REQUIRES_UPDATE[] = "requiresUpdate";
  static constexpr char FAILED_SHUFFLE_PUZZLE[] = "errorResumingStartedShuffle";
  static constexpr char GENERIC_FAILED_UGC[] = "genericFailedUGC";
};

/// Brings the puzzles of players: one by its code, or the next that this player doesn't know.
///
/// A fetch ends in one of the three signals, perhaps at once. Only the latest random one is told
/// of.
class RemotePuzzleFetcher : public engine::Object {
 public:
  /// That of the edition.
  static std::shared_ptr<RemotePuzzleFetcher> instantiate();

  /// `referer`, one of PuzzleReferer, comes back with the answer.
  void fetchDirectUGCPuzzle(const std::string& code, const std::string& referer);
  /// The referer decides from which set. At the end of the set that it has, it asks the server for
  /// another, or begins anew with `loopInRandomSet`.
  void fetchRandom(const std::string& referer, bool loopInRandomSet = false,
                   bool forceFresh = false);
  /// Forgets the sets.
  void resetPuzzles();
  /// Nothing is told of the fetches under way, and the next one need not wait for them.
  void giveUp();

  engine::Signal<> fetchBegan;                           ///< of a random one, perhaps several times
  engine::Signal<std::string, std::string> fetchFailed;  ///< the referer and the reason
  /// The set, the referer and the puzzle.
  engine::Signal<std::string, std::string, std::shared_ptr<PuzzleData>> fetchRandomUgcSuccess;
  /// The puzzle, the code that was asked for and the referer.
  engine::Signal<std::shared_ptr<PuzzleData>, std::string, std::string> fetchDirectUgcSuccess;

  /// Tells the player of a failure, unless it is better kept from him.
  void showFetchErrorMessage(const std::string& referer, const std::string& reason) const;

 protected:
  /// Gives a puzzle that can be played in several ways one of them. `index` is its place in its
  /// set.
  virtual void assignGameModeIfNeeded(PuzzleData& /*puzzle*/, const std::string& /*referer*/,
                                      std::size_t /*index*/) const {}

 private:
  /// Kept as it came, so that each launch gets a record of its own.
  struct Entry {
    std::string code;
    engine::Json object;
  };
  struct RandomSet {
    std::vector<Entry> entries;
    std::size_t index = 0;  // of the one that was served last
  };
  struct RandomFetch {
    const std::string referer;
    const std::string set;
    bool isLastFill = false;     // what the set had before was known to the player
    int attempts = 0;            // requests of the running fill
    std::vector<Entry> arrived;  // with them
  };

  static std::string determineRandomSet(const std::string& referer);
  std::shared_ptr<PuzzleData> read(const engine::Json& object, const std::string& referer,
                                   std::size_t index) const;

  std::shared_ptr<PuzzleData> findShuffle(const std::string& code) const;
  void readDirect(const engine::Json& reply, const std::string& code, const std::string& referer);
  void failDirect(const std::string& referer);

  void findRandom(bool loopInRandomSet, bool forceFresh, bool isRepeated);
  void fill(bool isRepeated);
  void requestMore();
  void addPuzzles(const engine::Json& reply);
  void serve();
  void failRandom();

  std::map<std::string, RandomSet> sets_;
  std::shared_ptr<RandomFetch> fetch_;  // the latest
  int timesGivenUp_ = 0;
};

}  // namespace tarso
