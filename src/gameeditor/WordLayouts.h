#pragma once

#include <string>
#include <vector>

#include "engine/base/Listener.h"
#include "engine/base/Object.h"

namespace tarso {

class PuzzleBuilderWord;

/// Lays a player's answers out as a crossword on the editor's board, then as others.
///
/// The searches run in jobs. Each ends with a call that tells whether there is a new board; else it
/// is as it was.
class WordLayouts : public engine::Object {
 public:
  using Then = engine::Callback<bool>;

  /// The builder must live as long.
  explicit WordLayouts(PuzzleBuilderWord& builder) : builder_(builder) {}

  void showFirst(const std::vector<std::string>& answers, const Then& then);
  void showNext(const Then& then);

 private:
  void tryForNext(int attemptsLeft, const Then& then);

  PuzzleBuilderWord& builder_;
};

}  // namespace tarso
