/*
 * Draws batches of textured quads with OpenGL ES and looks after the textures, stencils and
 * targets they use. upload() fills the one vertex buffer, after which draw() calls pick ranges of
 * quads from it; setTarget() decides where they land. State records what the context is set to,
 * and calls that would change nothing are skipped, so GL code that goes past this record makes
 * later drawing wrong. After a lost context, restoreContext() builds the GL objects again behind
 * the same GpuTexture objects.
 */
#include "engine/platform/GraphicsDevice.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cmath>
#include <unordered_set>
#include <vector>

#include "engine/base/Error.h"
#include "engine/platform/Shaders.h"
#include "engine/platform/Window.h"

namespace engine {
namespace {

// The value of a Program is its place in the array of programs and its bit in toClipSetFor, so
// this must be raised along with the enum.
constexpr int PROGRAMS = 5;
constexpr std::size_t VALUES = 20;
constexpr int INDICES_A_QUAD = 6;

unsigned compile(unsigned kind, const char* source) {
  const unsigned shader = glCreateShader(kind);
  glShaderSource(shader, 1, &source, nullptr);
  glCompileShader(shader);
  int compiled = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
  if (!compiled) {
    char text[1024] = "";
    glGetShaderInfoLog(shader, sizeof(text), nullptr, text);
    throw Error(std::string("a shader does not compile: ") + text);
  }
  return shader;
}

struct LinkedProgram {
  unsigned name = 0;
  int toClip = -1;
  int values = -1;
};

LinkedProgram link(Program program) {
  LinkedProgram linked;
  linked.name = glCreateProgram();
  const unsigned shaders[] = {compile(GL_VERTEX_SHADER, vertexShader()),
                              compile(GL_FRAGMENT_SHADER, fragmentShader(program))};
  for (const unsigned shader : shaders) glAttachShader(linked.name, shader);
  glLinkProgram(linked.name);
  // GL only marks an attached shader for deletion, so these two live as long as the program.
  for (const unsigned shader : shaders) glDeleteShader(shader);
  int done = 0;
  glGetProgramiv(linked.name, GL_LINK_STATUS, &done);
  if (!done) throw Error("a shader program does not link");
  // glUniform1i writes to the program in use, so this comes before the samplers are set. use()
  // relies on the new program staying current.
  glUseProgram(linked.name);
  linked.toClip = glGetUniformLocation(linked.name, "toClip");
  linked.values = glGetUniformLocation(linked.name, "values");
  // These units match draw(), which binds the picture to 0 and the mask to 1.
  glUniform1i(glGetUniformLocation(linked.name, "picture"), 0);
  glUniform1i(glGetUniformLocation(linked.name, "mask"), 1);
  return linked;
}

// Set only while the device lives. A texture that outlives it finds null here and makes no GL
// calls.
GraphicsDevice* device = nullptr;

}  // namespace

// Colours multiplied by alpha, with red in the lowest byte: pure red at 0.5 gives 0x80000080.
// Alpha must lie from 0 to 1, or a channel spills into its neighbour.
std::uint32_t vertexColour(Colour colour, double alpha) {
  const auto channel = [alpha](int value) {
    return static_cast<std::uint32_t>(std::lround(value * alpha));
  };
  return channel(redOf(colour)) | channel(greenOf(colour)) << 8 | channel(blueOf(colour)) << 16 |
         channel(255) << 24;
}

struct GraphicsDevice::State {
  LinkedProgram programs[PROGRAMS];
  unsigned vertexArray = 0;
  unsigned vertices = 0;
  unsigned indices = 0;
  // How many quads the index buffer covers now; indexQuads() makes it grow.
  std::size_t indexedQuads = 0;
  // Stands in for the picture when a draw call has no texture.
  std::shared_ptr<GpuTexture> white;
  // Not owners: create() enters each texture and its destructor takes it out. restoreContext()
  // goes through them.
  std::unordered_set<GpuTexture*> textures;

  // What the context is set to, so that nothing is set twice.
  std::shared_ptr<GpuTexture> target;
  int width = 0;
  int height = 0;
  int program = -1;
  // One bit for each program whose toClip fits the present target. setTarget() clears them all.
  unsigned toClipSetFor = 0;
  unsigned bound[2] = {0, 0};
  bool blended = false;
  bool clipped = false;

  void create();
  void destroy();
  void createPicture(GpuTexture& texture, const Bitmap* bitmap);
  void bind(int unit, unsigned name);
  void use(Program program);
  void indexQuads(std::size_t count);
};

// Sizes below 1 are raised, so an empty bitmap still gets a texture of one pixel.
GpuTexture::GpuTexture(int width, int height, Kind kind)
    : width_(std::max(1, width)), height_(std::max(1, height)), kind_(kind) {}

GpuTexture::~GpuTexture() {
  if (!device) return;
  GraphicsDevice::State& state = *device->state_;
  state.textures.erase(this);
  for (unsigned& bound : state.bound) {
    // GL may hand out a deleted name again. If it stayed in the record, bind() would take the new
    // texture for bound and skip it.
    if (bound == name_) bound = 0;
  }
  if (frameBuffer_) glDeleteFramebuffers(1, &frameBuffer_);
  if (name_) glDeleteTextures(1, &name_);
}

void GraphicsDevice::State::create() {
  glGenVertexArrays(1, &vertexArray);
  // The vertex array remembers the attributes and the index buffer, so it is bound before them. It
  // and both buffers stay bound, as upload(), indexQuads() and draw() expect.
  glBindVertexArray(vertexArray);
  glGenBuffers(1, &vertices);
  glBindBuffer(GL_ARRAY_BUFFER, vertices);
  const auto offset = [](std::size_t bytes) { return reinterpret_cast<const void*>(bytes); };
  glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), offset(offsetof(Vertex, x)));
  glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), offset(offsetof(Vertex, u)));
  glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex),
                        offset(offsetof(Vertex, colour)));
  for (unsigned i = 0; i < 3; ++i) glEnableVertexAttribArray(i);
  glGenBuffers(1, &indices);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices);
  indexedQuads = 0;
  // GL pads rows to 4 bytes unless told otherwise, which would skew one-byte stencil rows whose
  // width isn't a multiple of 4.
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  glPixelStorei(GL_PACK_ALIGNMENT, 1);
  // The source factor is one because colours are already multiplied by alpha.
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glDisable(GL_BLEND);
  glDisable(GL_SCISSOR_TEST);
  // The record must match a context in its first state, also when restoreContext() calls this a
  // second time.
  program = -1;
  toClipSetFor = 0;
  bound[0] = bound[1] = 0;
  blended = clipped = false;
}

void GraphicsDevice::State::destroy() {
  for (LinkedProgram& linked : programs) {
    if (linked.name) glDeleteProgram(linked.name);
    // Clearing the name makes use() link the program again when it is next needed.
    linked = {};
  }
  glDeleteBuffers(1, &vertices);
  glDeleteBuffers(1, &indices);
  glDeleteVertexArrays(1, &vertexArray);
}

void GraphicsDevice::State::createPicture(GpuTexture& texture, const Bitmap* bitmap) {
  glGenTextures(1, &texture.name_);
  bind(0, texture.name_);
  const int wrap = texture.kind_ == GpuTexture::Kind::Repeated ? GL_REPEAT : GL_CLAMP_TO_EDGE;
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  // A stencil stores one byte a pixel. The swizzle copies it to all four channels, so shaders read
  // it like a white picture multiplied by alpha.
  if (texture.kind_ == GpuTexture::Kind::Stencil) {
    for (const unsigned channel :
         {GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A})
      glTexParameteri(GL_TEXTURE_2D, channel, GL_RED);
    // The vector from opacity() lives until this call ends, by which time GL has copied it.
    glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, texture.width_, texture.height_, 0, GL_RED,
                 GL_UNSIGNED_BYTE, bitmap ? bitmap->opacity().data() : nullptr);
    return;
  }
  // With a null pointer GL leaves the contents undefined, which is why createTarget() clears. An
  // empty bitmap counts as null too, since the texture has at least one pixel to read.
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, texture.width_, texture.height_, 0, GL_RGBA,
               GL_UNSIGNED_BYTE, bitmap && !bitmap->isEmpty() ? bitmap->row(0) : nullptr);
}

void GraphicsDevice::State::bind(int unit, unsigned name) {
  if (bound[unit] == name) return;
  glActiveTexture(GL_TEXTURE0 + static_cast<unsigned>(unit));
  glBindTexture(GL_TEXTURE_2D, name);
  // Unit 0 is left active, so that texture calls after bind(0, ...) reach the right texture even
  // when the binding itself was skipped.
  if (unit != 0) glActiveTexture(GL_TEXTURE0);
  bound[unit] = name;
}

void GraphicsDevice::State::use(Program wanted) {
  const int index = static_cast<int>(wanted);
  LinkedProgram& linked = programs[index];
  if (!linked.name) {  // most games need few of them in their first frame
    // link() leaves the program in use, so only the record has to follow.
    linked = link(wanted);
    program = index;
  } else if (program != index) {
    glUseProgram(linked.name);
    program = index;
  }
  if (toClipSetFor & 1u << index) return;
  toClipSetFor |= 1u << index;
  // Textures are drawn top row first, as they are uploaded; the window has its first row at the
  // bottom.
  const float up = target ? 1.0f : -1.0f;
  // Scale first, then offset. In a window 600 high, y = 0 gives 1, the upper edge, and y = 600
  // gives -1; in a texture the signs are reversed.
  glUniform4f(linked.toClip, 2.0f / static_cast<float>(width),
              up * 2.0f / static_cast<float>(height), -1.0f, -up);
}

void GraphicsDevice::State::indexQuads(std::size_t count) {
  if (count <= indexedQuads) return;
  // Growing to twice the need keeps rebuilds rare: 3000 quads make room for 6000, and 100 for
  // 2048.
  indexedQuads = std::max<std::size_t>(2048, count * 2);
  std::vector<std::uint32_t> order;
  order.reserve(indexedQuads * INDICES_A_QUAD);
  for (std::uint32_t first = 0; first < indexedQuads * 4; first += 4) {
    // Corners 1 and 2 are the shared diagonal, so vertices must come in that order. The second
    // quad gets 4, 5, 6, 6, 5, 7.
    for (const std::uint32_t corner : {0, 1, 2, 2, 1, 3}) order.push_back(first + corner);
  }
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(order.size() * sizeof(order[0])),
               order.data(), GL_STATIC_DRAW);
}

GraphicsDevice& GraphicsDevice::instance() {
  static GraphicsDevice instance;
  return instance;
}

GraphicsDevice::GraphicsDevice() : state_(std::make_unique<State>()) {
  // GL calls need a current context, so the window comes before create().
  Window::instance();
  device = this;
  state_->create();
  Bitmap white(1, 1);
  *white.row(0) = 0xFFFFFFFF;
  state_->white = createTexture(white);
  // Lets restoreContext() fill it with white again rather than leave it transparent.
  state_->white->source = [white] { return white; };
  setTarget(nullptr);
}

GraphicsDevice::~GraphicsDevice() {
  // Both textures must go while `device` is still set, or their destructors would skip the GL
  // calls.
  state_->white.reset();
  state_->target.reset();
  state_->destroy();
  device = nullptr;
}

std::shared_ptr<GpuTexture> GraphicsDevice::create(int width, int height, GpuTexture::Kind kind,
                                                   const Bitmap* bitmap) {
  const std::shared_ptr<GpuTexture> texture(new GpuTexture(width, height, kind));
  state_->createPicture(*texture, bitmap);
  state_->textures.insert(texture.get());
  return texture;
}

std::shared_ptr<GpuTexture> GraphicsDevice::createTexture(const Bitmap& bitmap, bool repeated) {
  return create(bitmap.width(), bitmap.height(),
                repeated ? GpuTexture::Kind::Repeated : GpuTexture::Kind::Picture, &bitmap);
}

std::shared_ptr<GpuTexture> GraphicsDevice::createStencil(int width, int height) {
  return create(width, height, GpuTexture::Kind::Stencil, nullptr);
}

void GraphicsDevice::update(const std::shared_ptr<GpuTexture>& texture, int x, int y,
                            const Bitmap& part) {
  if (part.isEmpty()) return;
  state_->bind(0, texture->name_);
  const bool isStencil = texture->kind_ == GpuTexture::Kind::Stencil;
  // Kept in a variable because the pointer to its bytes is used in the call below.
  const auto opacity = isStencil ? part.opacity() : std::vector<std::uint8_t>();
  glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, part.width(), part.height(), isStencil ? GL_RED : GL_RGBA,
                  GL_UNSIGNED_BYTE,
                  isStencil ? static_cast<const void*>(opacity.data()) : part.row(0));
}

std::shared_ptr<GpuTexture> GraphicsDevice::createTarget(int width, int height) {
  const auto texture = create(width, height, GpuTexture::Kind::Picture, nullptr);
  // A copy, as setTarget() overwrites the member; it also keeps the old target alive meanwhile.
  const auto before = state_->target;
  setTarget(texture);
  clear(0, 0);
  setTarget(before);
  return texture;
}

void GraphicsDevice::setTarget(const std::shared_ptr<GpuTexture>& target) {
  unsigned frameBuffer = 0;
  if (target) {
    // The frame buffer is made when a texture first becomes a target, and kept for later turns.
    if (!target->frameBuffer_) {
      glGenFramebuffers(1, &target->frameBuffer_);
      glBindFramebuffer(GL_FRAMEBUFFER, target->frameBuffer_);
      glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, target->name_, 0);
    }
    frameBuffer = target->frameBuffer_;
  }
  state_->target = target;
  // The window's size is read only here, so after it changes setTarget(nullptr) must be called
  // again.
  state_->width = target ? target->width_ : Window::instance().width();
  state_->height = target ? target->height_ : Window::instance().height();
  state_->toClipSetFor = 0;
  glBindFramebuffer(GL_FRAMEBUFFER, frameBuffer);
  glViewport(0, 0, state_->width, state_->height);
}

void GraphicsDevice::clear(std::uint32_t colour, double alpha) {
  if (state_->clipped) {
    // The scissor also limits glClear, and clearing is meant for the whole target.
    glDisable(GL_SCISSOR_TEST);
    state_->clipped = false;
  }
  const auto channel = [&](int shift) {
    return static_cast<float>(((colour >> shift) & 0xFF) / 255.0 * alpha);
  };
  glClearColor(channel(16), channel(8), channel(0), static_cast<float>(alpha));
  glClear(GL_COLOR_BUFFER_BIT);
}

void GraphicsDevice::upload(std::span<const Vertex> vertices) {
  // This replaces the whole buffer, so firstQuad in later draw calls counts from the latest
  // upload. Each quad takes four vertices.
  glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices.size_bytes()), vertices.data(),
               GL_STREAM_DRAW);
  state_->indexQuads(vertices.size() / 4);
}

void GraphicsDevice::draw(const DrawCall& call) {
  if (call.quadCount == 0) return;
  State& state = *state_;
  state.use(call.program);
  state.bind(0, (call.texture ? call.texture : state.white)->name_);
  if (call.maskTexture) state.bind(1, call.maskTexture->name_);
  // `values` belongs to the program just chosen by use(), so it is sent with each call rather than
  // remembered.
  if (call.program != Program::Plain) {
    glUniform1fv(state.programs[state.program].values, VALUES, call.values.data());
  }
  const bool blended = call.blending == Blending::Normal;
  if (blended != state.blended) {
    blended ? glEnable(GL_BLEND) : glDisable(GL_BLEND);
    state.blended = blended;
  }
  if (call.clip.has_value() != state.clipped) {
    call.clip ? glEnable(GL_SCISSOR_TEST) : glDisable(GL_SCISSOR_TEST);
    state.clipped = call.clip.has_value();
  }
  if (call.clip) {
    // The window counts rows from the bottom: at a height of 600, a clip from 100 to 150 starts at
    // 450. Textures keep their top row first, so y stays as it is.
    const double top = state.target ? call.clip->y : state.height - call.clip->bottom();
    // glScissor refuses negative sizes, so these become 0 and nothing is drawn.
    glScissor(static_cast<int>(call.clip->x), static_cast<int>(top),
              static_cast<int>(std::max(0.0, call.clip->width)),
              static_cast<int>(std::max(0.0, call.clip->height)));
  }
  // In bytes: quad 10 starts at index 60, which is byte 240.
  const std::size_t offset = call.firstQuad * INDICES_A_QUAD * sizeof(std::uint32_t);
  glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(call.quadCount * INDICES_A_QUAD),
                 GL_UNSIGNED_INT, reinterpret_cast<const void*>(offset));
}

void GraphicsDevice::finish() { glFinish(); }

Bitmap GraphicsDevice::read(const std::shared_ptr<GpuTexture>& target) {
  const auto before = state_->target;
  setTarget(target);
  Bitmap bitmap(state_->width, state_->height);
  glReadPixels(0, 0, state_->width, state_->height, GL_RGBA, GL_UNSIGNED_BYTE, bitmap.row(0));
  if (!target) {  // the window's first row is the lowest
    // Rows are swapped in pairs, so half the height is enough; the middle row of an odd height
    // stays.
    for (int y = 0; y < bitmap.height() / 2; ++y) {
      std::swap_ranges(bitmap.row(y), bitmap.row(y) + bitmap.width(),
                       bitmap.row(bitmap.height() - 1 - y));
    }
  }
  setTarget(before);
  return bitmap;
}

std::size_t GraphicsDevice::memory() const { return 0; }

// The device's own objects come first, then the textures, then the window as target. Listeners of
// contextLost are told last, when they can draw again.
void GraphicsDevice::restoreContext() {
  state_->destroy();
  state_->create();
  for (GpuTexture* texture : state_->textures) {
    if (texture->frameBuffer_) glDeleteFramebuffers(1, &texture->frameBuffer_);
    // Makes setTarget() create a new frame buffer when this texture is next a target.
    texture->frameBuffer_ = 0;
    glDeleteTextures(1, &texture->name_);
    // A texture without a source comes back transparent, so what was drawn into a target must be
    // drawn again.
    const Bitmap bitmap =
        texture->source ? texture->source() : Bitmap(texture->width_, texture->height_);
    state_->createPicture(*texture, &bitmap);
  }
  setTarget(nullptr);
  contextLost.dispatch();
}

}  // namespace engine
