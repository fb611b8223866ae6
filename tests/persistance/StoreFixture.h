#pragma once

#include <fstream>
#include <map>

#include "appconfig/AppConfig.h"
#include "engine/base/Json.h"
#include "engine/base/Time.h"
#include "services/userdata/CloudDataStore.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {

/// A cloud save in memory.
class ScriptedCloud : public CloudDataStore {
 public:
  bool shouldSync() const override { return isReachable; }

  const std::string* readObject(const std::string& key) const override {
    const auto found = objects.find(key);
    return found == objects.end() ? nullptr : &found->second;
  }
  void writeObject(const std::string& key, const std::string& json) override {
    if (isReachable) objects[key] = json;
  }
  engine::Json readUserData() const override { return userData; }
  engine::Json readPackProgressData() const override { return progressData; }
  void writeUserData(const std::string& json) override { userData = *engine::parseJson(json); }
  void writePackProgressData(const std::string& json) override {
    progressData = *engine::parseJson(json);
  }
  void deleteCopy(const engine::Callback<>& answered) override { deletion = answered; }
  bool wasEmptied() const override { return isEmptied; }
  void finishDeletion() {
    objects.clear();
    userData = progressData = nullptr;
    deletion();
  }
  /// As after each load.
  void sendEverything() {
    Entries entries = {{"userData", userData}, {"progressData", progressData}};
    for (const auto& [key, json] : objects) entries.push_back({key, json});
    tellServerChange(entries);
  }

  engine::Json get(const std::string& key) const {
    const auto found = objects.find(key);
    return found == objects.end() ? engine::Json() : *engine::parseJson(found->second);
  }

  bool isReachable = true;
  bool isEmptied = false;
  std::map<std::string, std::string> objects;
  engine::Json userData;
  engine::Json progressData;
  engine::Callback<> deletion;
};

/// Empty folders, an empty cloud save and a clock that stands still.
class StoreFixture : public engine::TemporaryFiles {
 protected:
  static constexpr double NOW = 1700000000000;

  StoreFixture() { restart("KT"); }

  /// As after closing the game; only the files and the cloud save remain.
  void restart(const char* edition = nullptr) {
    engine::Services::dropAll();
    if (edition) AppConfig::setEdition(edition);
    engine::Time::instance().set(NOW);
    const auto old = cloud;
    cloud = engine::provide<CloudDataStore, ScriptedCloud>();
    if (old) {
      cloud->isReachable = old->isReachable;
      cloud->objects = old->objects;
      cloud->userData = old->userData;
      cloud->progressData = old->progressData;
    }
  }

  /// A file that the game was delivered with.
  void deliver(const std::string& name, const std::string& text) {
    const std::filesystem::path path = folder + "/package/" + name;
    std::filesystem::create_directories(path.parent_path());
    std::ofstream(path) << text;
  }

  std::shared_ptr<ScriptedCloud> cloud;
};

}  // namespace tarso
