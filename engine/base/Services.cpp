#include "engine/base/Services.h"

#include "engine/base/Error.h"

namespace engine {
namespace {

struct Registry {
  std::vector<std::shared_ptr<Object>> services;
  unsigned generation = 1;
};

Registry& registry() {
  static Registry registry;
  return registry;
}

}  // namespace

void Services::dropAll() {
  // A service that is asked for while others are being destroyed is made anew, so look again.
  while (!registry().services.empty()) {
    auto services = std::move(registry().services);
    registry().services.clear();
    ++registry().generation;
    while (!services.empty()) services.pop_back();
  }
}

unsigned Services::generation() { return registry().generation; }

void Services::build(const std::shared_ptr<Object>& service) {
  registry().services.push_back(service);
  try {
    ObjectMaker::build(*service);
  } catch (...) {
    std::erase(registry().services, service);
    throw;
  }
}

void Services::refuseSecond(const std::type_info& type) {
  throw Error(std::string("This service is in use already: ") + type.name());
}

}  // namespace engine
