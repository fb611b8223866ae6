#include "engine/platform/Shaders.h"

namespace engine {

const char* vertexShader() {
  return R"(#version 300 es
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 texturePlace;
layout(location = 2) in vec4 colour;
uniform vec4 toClip;
out vec2 vPlace;
out vec2 vTexturePlace;
out vec4 vColour;
void main() {
  vPlace = place;
  vTexturePlace = texturePlace;
  vColour = colour;
  gl_Position = vec4(place * toClip.xy + toClip.zw, 0.0, 1.0);
}
)";
}

const char* fragmentShader(Program program) {
  switch (program) {
    case Program::Plain:
      return R"(#version 300 es
precision mediump float;
uniform sampler2D picture;
in highp vec2 vTexturePlace;
in vec4 vColour;
out vec4 pixel;
void main() { pixel = texture(picture, vTexturePlace) * vColour; }
)";
    // values: a matrix from pixels to the shape's own space (a, b, c, d, tx, ty); the kind of
    // shape; how many pixels a unit of that space is long; then what the kind needs.
    case Program::Masked:
      return R"(#version 300 es
precision highp float;
uniform sampler2D picture;
uniform sampler2D mask;
uniform float values[20];
in vec2 vPlace;
in vec2 vTexturePlace;
in vec4 vColour;
out vec4 pixel;
const float TURN = 6.28318530718;
float covered() {
  vec2 p = vec2(values[0] * vPlace.x + values[2] * vPlace.y + values[4],
                values[1] * vPlace.x + values[3] * vPlace.y + values[5]);
  float kind = values[6];
  float pixels = values[7];
  if (kind < 0.5) {  // rectangle: half width, half height
    vec2 inside = vec2(values[8], values[9]) - abs(p);
    return clamp(min(inside.x, inside.y) * pixels + 0.5, 0.0, 1.0);
  }
  if (kind < 1.5) {  // circle: radius
    return clamp((values[8] - length(p)) * pixels + 0.5, 0.0, 1.0);
  }
  if (kind < 2.5) {  // section of a circle, clockwise from the top: share of the whole turn
    if (values[8] <= 0.0) return 0.0;
    float turned = atan(p.x, -p.y) / TURN;
    turned = turned < 0.0 ? turned + 1.0 : turned;
    float edge = max(length(p), 0.0001) * pixels * TURN;
    float after = turned * edge;
    float before = (values[8] - turned) * edge;
    return values[8] >= 1.0 ? 1.0 : clamp(min(before, after + 1.0) + 0.5, 0.0, 1.0);
  }
  // picture: its part of the texture (left, top, width, height), threshold
  if (p.x < 0.0 || p.y < 0.0 || p.x > 1.0 || p.y > 1.0) return 0.0;
  float alpha = texture(mask, vec2(values[8], values[9]) + p * vec2(values[10], values[11])).a;
  return step(values[12], alpha);
}
void main() { pixel = texture(picture, vTexturePlace) * vColour * covered(); }
)";
    case Program::ColourMatrix:
      return R"(#version 300 es
precision highp float;
uniform sampler2D picture;
uniform float values[20];
in vec2 vTexturePlace;
in vec4 vColour;
out vec4 pixel;
float row(int i, vec4 c) {
  return values[i] * c.r + values[i + 1] * c.g + values[i + 2] * c.b + values[i + 3] * c.a + values[i + 4];
}
void main() {
  vec4 c = texture(picture, vTexturePlace);
  if (c.a > 0.0) c.rgb /= c.a;
  vec4 changed = clamp(vec4(row(0, c), row(5, c), row(10, c), row(15, c)), 0.0, 1.0);
  // what was transparent stays so, whatever is added to its colour
  pixel = vec4(changed.rgb * changed.a, changed.a) * vColour;
}
)";
    case Program::Blur:
      return R"(#version 300 es
precision highp float;
uniform sampler2D picture;
uniform float values[20];
in vec2 vTexturePlace;
in vec4 vColour;
out vec4 pixel;
void main() {
  vec2 way = vec2(values[0], values[1]);
  float spread = max(values[2], 0.001);
  vec4 sum = texture(picture, vTexturePlace);
  float weights = 1.0;
  int reach = int(ceil(spread * 2.5));
  for (int i = 1; i <= reach; ++i) {
    float distance = float(i);
    float weight = exp(-distance * distance / (2.0 * spread * spread));
    sum += (texture(picture, vTexturePlace + way * distance) +
            texture(picture, vTexturePlace - way * distance)) * weight;
    weights += 2.0 * weight;
  }
  pixel = sum / weights * vColour;
}
)";
    case Program::Silhouette:
      return R"(#version 300 es
precision mediump float;
uniform sampler2D picture;
uniform float values[20];
in highp vec2 vTexturePlace;
in vec4 vColour;
out vec4 pixel;
void main() { pixel = vColour * clamp(texture(picture, vTexturePlace).a * values[0], 0.0, 1.0); }
)";
  }
  return "";
}

}  // namespace engine
