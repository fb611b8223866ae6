#include "server/PackagedLists.h"

#include "engine/base/Json.h"

namespace tarso {

engine::Json packagedList(const engine::Files& package, std::string_view file,
                          std::string_view name) {
  const auto content = package.readJson(file);
  engine::Json list = content ? engine::member(*content, name) : engine::Json();
  if (!list.is_array()) list = engine::Json::array();
  return list;
}

}  // namespace tarso
