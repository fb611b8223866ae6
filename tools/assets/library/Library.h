#pragma once

#include <map>
#include <string>
#include <vector>

#include "tools/assets/library/Movie.h"
#include "tools/assets/pictures/Drawing.h"

namespace assets {

/// An atlas library before it is packed: pictures and movies by name.
class Library {
 public:
  void addSymbol(const std::string& name, Drawing drawing, Point origin) {
    symbols_.insert_or_assign(name, Symbol{std::move(drawing), origin});
  }
  void addMovie(const std::string& name, Movie movie) {
    movies_.insert_or_assign(name, std::move(movie));
  }

  /// One zip for each list of scales, in their order; each holds one group of pages a scale.
  std::vector<std::string> pack(const std::vector<std::vector<int>>& scales) const;

 private:
  struct Symbol {
    Drawing drawing;
    Point origin;
  };
  struct Page {
    std::string file;
    std::string png;
  };
  struct Group;

  Group packGroup(int scale) const;
  void packPages(Group& group, int scale, int pixelsPerPoint) const;

  std::map<std::string, Symbol> symbols_;
  std::map<std::string, Movie> movies_;
};

}  // namespace assets
