#pragma once

#include <cmath>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/JsonForward.h"

namespace tarso {

/// One puzzle as read from its JSON object: a plain record that checks nothing. Each edition has
/// its own kind, PuzzleData_Classic or PuzzleData_MQ. Empty texts and lists mean "none".
class PuzzleData {
 public:
  /// A new record of the edition's kind.
  static std::shared_ptr<PuzzleData> instantiate();

  virtual ~PuzzleData();

  /// A copy for the editor to work on. What ties the puzzle to its pack or to the server (index,
  /// reports, moderation) starts afresh.
  std::shared_ptr<PuzzleData> clone() const;

  int index = -1;         ///< place in its pack, from 0; -1 outside a pack
  std::string gameType;   ///< one of GameTypes
  std::string code;       ///< share code of a player-made puzzle
  std::string privacy;    ///< "private" or "public" for player-made puzzles
  int innapropriate = 0;  ///< how often players reported it
  bool removed = false;   ///< taken down by the server
  bool moderated = false;
  double rating = 0;
  std::optional<std::vector<std::string>> hashtags;

  /// The board's pieces as JSON objects, read by the game model.
  std::vector<engine::Json> tileGroups;
  bool isLarge = false;  ///< played on the large board

  std::string creatorName;
  std::string creatorTarsoID;
  double requiredAppVersion = NAN;  ///< lowest app version that can play it

  std::string resultsHeader;
  std::string resultsText;
  std::string resultsLink;

  std::string bgName;             ///< background to show instead of the pack's
  std::string imagesUrl;          ///< where its pictures can be downloaded
  std::string jigsawTextureName;  ///< in lower case
  int defaultSize = -1;  ///< of a player-made puzzle that was turned into a jigsaw; never stored

 protected:
  explicit PuzzleData(std::string type);
  PuzzleData(const PuzzleData&);

  virtual std::shared_ptr<PuzzleData> copy() const = 0;
};

}  // namespace tarso
