#pragma once

#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/base/Object.h"
#include "engine/display/Mesh.h"
#include "engine/text/Font.h"

namespace engine {

/// One picture that holds every letter that texts show, of all fonts and at each size, so that
/// neighbouring texts are drawn together. A letter is drawn when it is first needed.
class GlyphAtlas : public Object {
 public:
  static GlyphAtlas& instance();

  struct Letter {
    const Font* font;
    char32_t sign;
    Point pen;  ///< on the baseline, in pixels
  };
  struct Drawing {
    std::shared_ptr<Texture> texture;
    std::vector<Patch> patches;  ///< in pixels
  };

  Drawing draw(const std::vector<Letter>& letters, double pixelSize);

 private:
  struct Glyph {
    Rect place;  // in the page, with a transparent border
    int left = 0;
    int top = 0;
  };
  struct Key {
    unsigned font;
    char32_t sign;
    int size;
    int shift;
    bool operator==(const Key&) const = default;
  };
  struct KeyHash {
    std::size_t operator()(const Key& key) const;
  };

  /// False when the page is full. The letters are drawn in a size `coarseness` times smaller.
  bool place(const std::vector<Letter>& letters, double pixelSize, int coarseness,
             std::vector<Patch>& patches);
  const Glyph* glyph(const Letter& letter, double pixelSize, int shift);
  bool findRoom(int width, int height, Rect& place);
  void turnPage();

  // When a page is full a new one is begun. Texts that exist keep the old one.
  struct Page;
  int side_ = 0;
  std::shared_ptr<Page> page_;
  std::shared_ptr<Texture> texture_;
  std::unordered_map<Key, Glyph, KeyHash> glyphs_;

  struct Shelf {
    int top;
    int height;
    int used;
  };
  std::vector<Shelf> shelves_;
};

}  // namespace engine
