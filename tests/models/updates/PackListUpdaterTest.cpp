#include "models/updates/PackListUpdater.h"
#include "ports/ConnectionChecker.h"
#include "ports/PopupManager.h"
#include "ports/TarsoAPI.h"
#include "tests/models/packs/CatalogueFixture.h"

namespace tarso {
namespace {

class ListServer : public TarsoAPI {
 public:
  void getPackList(const Answer& success, const Answer&) override { success(reply); }
  engine::Json reply;
};

class ScriptedDialogs : public PopupManager {
 public:
  void showDialog(const std::string& title, const std::string& caption,
                  const std::vector<std::string>&, const engine::Callback<int>&) override {
    last = title + ": " + caption.substr(0, 17);
  }
  std::string last;
};

class NoConnection : public ConnectionChecker {
 public:
  bool checkInternetConnection() override { return false; }
};

TEST_F(CatalogueFixture, TheUpdaterOfThePackListSaysHowItWent) {
  const auto server = engine::make<ListServer>();
  const auto dialogs = engine::make<ScriptedDialogs>();
  engine::provide<TarsoAPI>(server);
  engine::provide<PopupManager>(dialogs);
  EXPECT_TRUE(PackListUpdater::instance().updatePackList());
  EXPECT_EQ("Warning: There was a probl", dialogs->last);
  server->reply = {{"res", {{"packs", {{{"id", "new"}}}}}}};
  EXPECT_TRUE(PackListUpdater::instance().updatePackList());
  EXPECT_EQ("Success: Pack list updated", dialogs->last);
  EXPECT_TRUE(pack("new"));
  engine::provide<ConnectionChecker>(engine::make<NoConnection>());
  EXPECT_FALSE(PackListUpdater::instance().updatePackList());
  EXPECT_EQ("Warning: Internet issues g", dialogs->last);
}

}  // namespace
}  // namespace tarso
