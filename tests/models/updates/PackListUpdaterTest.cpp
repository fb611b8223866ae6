#include "engine/base/Json.h"
#include "external/ConnectionChecker.h"
#include "models/updates/PackListUpdater.h"
#include "ports/Dialogs.h"
#include "serverapi/TarsoAPI.h"
#include "tests/models/packs/CatalogueFixture.h"

namespace tarso {
namespace {

class ListServer : public TarsoAPI {
 public:
  void getPackList(const Answer& success, const Answer&) override { success(reply); }
  engine::Json reply;
};

class ScriptedDialogs : public Dialogs {
 public:
  void showDialog(const std::string& title, const std::string& caption,
                  const std::vector<std::string>&, const engine::Callback<int>&) override {
    last = title + ": " + caption.substr(0, 17);
  }
  std::string last;
};

class ScriptedConnection : public ConnectionChecker {
 public:
  bool checkInternetConnection() override { return isConnected; }
  bool isConnected = true;
};

TEST_F(CatalogueFixture, TheUpdaterOfThePackListSaysHowItWent) {
  const auto server = engine::provide<TarsoAPI, ListServer>();
  const auto connection = engine::provide<ConnectionChecker, ScriptedConnection>();
  const auto dialogs = engine::provide<Dialogs, ScriptedDialogs>();
  EXPECT_TRUE(PackListUpdater::instance().updatePackList());
  EXPECT_EQ("Warning: There was a probl", dialogs->last);
  server->reply = {{"res", {{"packs", {{{"id", "new"}}}}}}};
  EXPECT_TRUE(PackListUpdater::instance().updatePackList());
  EXPECT_EQ("Success: Pack list updated", dialogs->last);
  EXPECT_TRUE(pack("new"));
  connection->isConnected = false;
  EXPECT_FALSE(PackListUpdater::instance().updatePackList());
  EXPECT_EQ("Warning: Internet issues g", dialogs->last);
}

}  // namespace
}  // namespace tarso
