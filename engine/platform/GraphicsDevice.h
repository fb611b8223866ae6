#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <span>

#include "engine/base/Signal.h"
#include "engine/geometry/Colour.h"
#include "engine/geometry/Matrix.h"
#include "engine/platform/Bitmap.h"

namespace engine {

/// A picture in the memory of the graphics device; freed with its last owner.
class GpuTexture {
 public:
  ~GpuTexture();
  GpuTexture(const GpuTexture&) = delete;
  GpuTexture& operator=(const GpuTexture&) = delete;

  int width() const { return width_; }
  int height() const { return height_; }

  /// Makes the picture again after the graphics context was lost. Without a source it is then
  /// transparent, until someone draws into it.
  std::function<Bitmap()> source;

 private:
  friend class GraphicsDevice;
  enum class Kind { Picture, Repeated, Stencil };
  GpuTexture(int width, int height, Kind kind);

  int width_;
  int height_;
  Kind kind_;
  unsigned name_ = 0;
  unsigned frameBuffer_ = 0;
};

/// A corner of a drawn quad: a place in pixels of the target, a place in the texture from 0 to 1,
/// and a colour whose bytes are red, green, blue, alpha, already multiplied by alpha.
struct Vertex {
  float x, y, u, v;
  std::uint32_t colour;
};

/// Of a vertex that shows a colour at an alpha.
std::uint32_t vertexColour(Colour colour, double alpha);

/// What happens to each pixel. The comments name what `values` holds.
enum class Program {
  Plain,         ///< texture x colour
  Masked,        ///< the same inside a shape: see Mask::applyTo()
  ColourMatrix,  ///< 4 rows of 5: new red, green, blue, alpha from the old ones and 1
  Blur,          ///< step between samples in texture units (x, y), then the spread in samples
  Silhouette,    ///< the texture's alpha, sharpened by values[0], in the vertex colour
};

enum class Blending { Normal, Opaque };

struct DrawCall {
  std::shared_ptr<GpuTexture> texture;  ///< none: white
  std::shared_ptr<GpuTexture> maskTexture;
  std::size_t firstQuad = 0;
  std::size_t quadCount = 0;
  Program program = Program::Plain;
  Blending blending = Blending::Normal;
  std::optional<Rect> clip;  ///< whole pixels of the target
  std::array<float, 20> values = {};
};

/// Draws textured quads into the window or into textures, through one shared context of the
/// process. Main thread only. Places are pixels from the top left corner.
class GraphicsDevice {
 public:
  /// Opens a hidden window when there is none yet.
  static GraphicsDevice& instance();

  std::shared_ptr<GpuTexture> createTexture(const Bitmap& bitmap, bool repeated = false);
  /// White, to be filled part by part. Keeps only the opacity, in a quarter of the memory.
  std::shared_ptr<GpuTexture> createStencil(int width, int height);
  /// Replaces a part, from (x, y) on.
  void update(const std::shared_ptr<GpuTexture>& texture, int x, int y, const Bitmap& part);
  /// Transparent, to be drawn into.
  std::shared_ptr<GpuTexture> createTarget(int width, int height);

  /// What the following calls draw into: a texture, or the window with nullptr.
  void setTarget(const std::shared_ptr<GpuTexture>& target);
  void clear(std::uint32_t colour, double alpha);

  /// Four vertices a quad: top left, top right, bottom left, bottom right. They serve all draw()
  /// calls until the next upload.
  void upload(std::span<const Vertex> vertices);
  void draw(const DrawCall& call);

  /// Waits until everything is drawn, which reading back does as well.
  void finish();
  Bitmap read(const std::shared_ptr<GpuTexture>& target);

  /// Bytes of graphics memory, or 0 where the device doesn't tell.
  std::size_t memory() const;

  /// The system took the context away and gave a new one: textures with a source are there again,
  /// whatever was drawn at run time must be drawn again.
  Signal<> contextLost;
  void restoreContext();

  GraphicsDevice();
  ~GraphicsDevice();

 private:
  friend class GpuTexture;
  std::shared_ptr<GpuTexture> create(int width, int height, GpuTexture::Kind kind,
                                     const Bitmap* bitmap);

  struct State;
  std::unique_ptr<State> state_;
};

}  // namespace engine
