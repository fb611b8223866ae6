#pragma once

#include <cstddef>
#include <cstdint>

namespace engine {

/// Where the pixels of pictures lie: an allocator, for any thread. Memory that the system hands out
/// for the first time takes longer than unpacking a photo into it, so the last large piece is kept
/// for the next picture of about that size. The system may take it back whenever memory is short.
struct PixelMemory {
  using value_type = std::uint32_t;
  template <class>
  struct rebind {
    using other = PixelMemory;
  };

  value_type* allocate(std::size_t count);
  void deallocate(value_type* pixels, std::size_t count);

  bool operator==(const PixelMemory&) const { return true; }
};

}  // namespace engine
