#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/JsonForward.h"
#include "engine/base/Object.h"

namespace tarso {

class PuzzleData;

/// Reads and writes puzzles as JSON objects, in the way of the edition.
///
/// Reading never refuses an object: missing keys leave the record's defaults, values of another
/// kind are converted. Writing is for uploads and pack files and leaves out what the server decides
/// (code, rating, moderation).
class PuzzleDataParser : public engine::Object {
 public:
  static PuzzleDataParser& instance();

  /// Null for a null object.
  std::shared_ptr<PuzzleData> parse(const engine::Json& object) const;
  engine::Json serialise(const PuzzleData& puzzle) const;
  engine::Json serialisePuzzles(const std::vector<std::shared_ptr<PuzzleData>>& puzzles) const;

  /// What follows the puzzle's code in a share link, so that the mode is shared too ("R8"). Empty
  /// for the default mode and without a type.
  virtual std::string getGameModeCode(std::string_view type, int size) const;

 protected:
  virtual void read(const engine::Json& object, PuzzleData& puzzle) const;
  virtual void write(const PuzzleData& puzzle, engine::Json& object) const;

  /// Null when the puzzle has no named creator.
  virtual engine::Json getSerialisedCreator(const PuzzleData& puzzle) const;

  // Helpers for reading: absent and null members leave the field as it is.
  static void readText(const engine::Json& object, std::string_view name, std::string& field);
  static void readLowerText(const engine::Json& object, std::string_view name, std::string& field);
  static std::vector<engine::Json> list(const engine::Json& object, std::string_view name);
  static std::vector<std::string> textList(const engine::Json& object, std::string_view name);
  static void writeText(engine::Json& object, const char* name, const std::string& field);
};

}  // namespace tarso
