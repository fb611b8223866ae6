#include "engine/display/Quad.h"

namespace engine {

Quad::Quad(double width, double height, Colour colour) : area_{0, 0, width, height} {
  setColour(colour);
}

void Quad::init() {
  Mesh::init();
  setPatches({patchOver(area_, nullptr)});
}

}  // namespace engine
