#include "engine/text/Font.h"

#include <atomic>

namespace engine {

Font::Font() {
  static std::atomic<unsigned> count = 0;  // bitmap fonts are read off the main thread
  number_ = ++count;
}

}  // namespace engine
