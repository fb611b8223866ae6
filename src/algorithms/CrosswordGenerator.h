#pragma once

#include <string>
#include <vector>

#include "algorithms/Layout.h"

namespace tarso {

/// Arranges words as a crossword: they cross on letters that they share, and no two run side by
/// side.
class CrosswordGenerator {
 public:
  static constexpr char BLANK[] = " ";  ///< an empty cell

  /// One letter a cell, without empty rows or columns at the sides.
  using Field = Grid<std::string>;

  /// The patient one goes on while chance has found fewer than ten layouts.
  enum class Search { Quick, Patient };

  /// Up to ten different layouts, the most compact first, found by many random attempts. A single
  /// word has two, across and down. None when no attempt could place all words.
  static std::vector<Field> getLayoutsFromWordList(const std::vector<std::string>& wordList,
                                                   Search search = Search::Quick);

  /// As the slicing algorithms read it.
  static Layout toLayout(const Field& field);
};

}  // namespace tarso
