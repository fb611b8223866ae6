#include "main/Start.h"

#include <filesystem>

#include "appconfig/AppConfig.h"
#include "engine/app/Application.h"
#include "engine/data/Files.h"
#include "engine/platform/Window.h"

namespace tarso {
namespace {

/// Beside the folder that holds the program.
std::string packageOf(const std::string& edition) {
  const auto program = std::filesystem::read_symlink("/proc/self/exe");
  const std::string name = edition == "KT" ? "package" : "package-" + edition;
  return (program.parent_path().parent_path() / name).string();
}

std::string homeFolder(const char* variable, const char* fallback) {
  if (const char* folder = std::getenv(variable)) return std::string(folder) + "/tarso";
  const char* home = std::getenv("HOME");
  return std::string(home ? home : "/tmp") + fallback + "/tarso";
}

}  // namespace

void prepare(const Options& options, bool hidden) {
  engine::Window::setOptions({"Tarso", options.width, options.height, hidden});
  const std::string data =
      options.data.empty() ? homeFolder("XDG_DATA_HOME", "/.local/share") + "/" + options.edition
                           : options.data;
  const std::string cache = options.data.empty()
                                ? homeFolder("XDG_CACHE_HOME", "/.cache") + "/" + options.edition
                                : options.data + "/cache";
  engine::Files::setRoots({packageOf(options.edition), data, cache, data + "/desktop"});
  AppConfig::setEdition(options.edition);
}

void start(const Options&) { engine::Application::instance().startStage(); }

}  // namespace tarso
