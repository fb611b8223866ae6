#include "engine/platform/PixelMemory.h"

#include <sys/mman.h>

#include <cstdlib>
#include <mutex>
#include <new>
#include <utility>

namespace engine {
namespace {

/// Large pieces are whole multiples of it, so that pictures of about the same size share theirs.
constexpr std::size_t STEP = 4 << 20;
constexpr std::size_t SMALLEST_KEPT = 2 * STEP;
constexpr std::size_t LARGEST_PAGE = 16384;  // of the systems' memory

struct KeptPiece {
  std::mutex mutex;
  void* memory = nullptr;
  std::size_t size = 0;
};

/// Never destroyed: pictures may outlast everything else of the process.
KeptPiece& keptPiece() {
  static KeptPiece& kept = *new KeptPiece;
  return kept;
}

std::size_t pieceFor(std::size_t bytes) { return (bytes + STEP - 1) / STEP * STEP; }

void* takePiece(std::size_t size) {
  KeptPiece& kept = keptPiece();
  {
    const std::lock_guard lock(kept.mutex);
    if (kept.size == size) {
      kept.size = 0;
      return std::exchange(kept.memory, nullptr);
    }
  }
  void* memory = std::aligned_alloc(LARGEST_PAGE, size);
  if (!memory) throw std::bad_alloc();
  return memory;
}

void keepPiece(void* memory, std::size_t size) {
  ::madvise(memory, size, MADV_FREE);
  KeptPiece& kept = keptPiece();
  {
    const std::lock_guard lock(kept.mutex);
    std::swap(kept.memory, memory);
    kept.size = size;
  }
  std::free(memory);
}

}  // namespace

PixelMemory::value_type* PixelMemory::allocate(std::size_t count) {
  const std::size_t bytes = count * sizeof(value_type);
  const bool isLarge = bytes >= SMALLEST_KEPT;
  return static_cast<value_type*>(isLarge ? takePiece(pieceFor(bytes)) : ::operator new(bytes));
}

void PixelMemory::deallocate(value_type* pixels, std::size_t count) {
  const std::size_t bytes = count * sizeof(value_type);
  if (bytes >= SMALLEST_KEPT)
    keepPiece(pixels, pieceFor(bytes));
  else
    ::operator delete(pixels);
}

}  // namespace engine
