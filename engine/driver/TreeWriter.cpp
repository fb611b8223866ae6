/*
 * Writes a display list as text, each object before its children and these in list order, two
 * blanks further in for each level. Hidden objects are written too, with all they hold.
 */
#include "engine/driver/TreeWriter.h"

#include <cxxabi.h>

#include <cmath>
#include <cstdlib>
#include <sstream>
#include <typeinfo>

#include "engine/display/Stage.h"

namespace engine {
namespace {

std::string classNameOf(const DisplayObject& object) {
  int status = 0;
  // The demangled name is allocated with malloc, so it must be freed here; on failure it is null,
  // which free accepts, and the raw name is used.
  char* name = abi::__cxa_demangle(typeid(object).name(), nullptr, nullptr, &status);
  std::string result = status == 0 ? name : typeid(object).name();
  std::free(name);
  // Cuts off the namespaces: "engine::Sprite" becomes "Sprite".
  return result.substr(result.rfind(':') == std::string::npos ? 0 : result.rfind(':') + 1);
}

// To one decimal: 12.34 becomes 123.4, then 123, then 12.3.
double rounded(double value) { return std::round(value * 10) / 10; }

void write(std::ostream& out, const DisplayObject& object, const Matrix& toPoints, int depth) {
  const Rect box = toPoints.mapBounds(object.bounds(object.stage()));
  out << std::string(static_cast<std::size_t>(depth) * 2, ' ') << classNameOf(object);
  if (!object.name().empty()) out << " " << object.name();
  if (!object.shownText().empty()) out << " \"" << object.shownText() << "\"";
  out << " " << rounded(box.x) << " " << rounded(box.y) << " " << rounded(box.width) << " "
      << rounded(box.height);
  if (!object.visible()) out << " hidden";
  if (object.alpha() == 0) out << " transparent";
  if (!object.touchable()) out << " untouchable";
  out << "\n";
  const auto* sprite = dynamic_cast<const Sprite*>(&object);
  if (!sprite) return;
  for (const auto& child : sprite->children()) write(out, *child, toPoints, depth + 1);
}

}  // namespace

std::string describeTree(const DisplayObject& root, const Matrix& toPoints) {
  std::ostringstream out;
  write(out, root, toPoints, 0);
  return out.str();
}

}  // namespace engine
