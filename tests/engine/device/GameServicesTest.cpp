/*
 * Exercises sign-in, achievements and saved games on top of temporary files. Sign-in and saved
 * games answer through signals once Jobs delivers, so those tests queue requests, deliver and then
 * compare a log of what was heard.
 */
#include "engine/data/Jobs.h"
#include "engine/device/GameServices.h"
#include "engine/device/SavedGames.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace engine {
namespace {

class GameServicesTest : public TemporaryFiles {};

TEST_F(GameServicesTest, SignsThePlayerInAndOut) {
  GameServices& services = GameServices::instance();
  std::string log;
  services.signedIn.add([&](bool worked) { log += worked ? "in " : "failed "; });
  services.signedOut.add([&] { log += "out "; });
  services.signIn();
  // signIn merely asks; the state stays as it was until the jobs are delivered.
  EXPECT_FALSE(services.isSignedIn());
  Jobs::instance().deliver();
  EXPECT_NE(services.playerId(), "");
  services.signOut();
  Jobs::instance().deliver();
  EXPECT_EQ(services.playerId(), "");
  EXPECT_EQ(log, "in out ");
}

TEST_F(GameServicesTest, KeepsAchievements) {
  GameServices::instance().unlockAchievement("b");
  GameServices::instance().unlockAchievement("a");
  GameServices::instance().unlockAchievement("b");
  // The new instance has to read the list from storage. The second b adds no entry, and the order
  // is that of the first unlocking.
  Services::dropAll();
  EXPECT_EQ(GameServices::instance().unlockedAchievements(), (std::vector<std::string>{"b", "a"}));
  GameServices::instance().resetAchievements();
  EXPECT_TRUE(GameServices::instance().unlockedAchievements().empty());
}

TEST_F(GameServicesTest, KeepsSavedGames) {
  SavedGames& games = SavedGames::instance();
  std::string log;
  games.listed.add([&](const auto& names) { log += std::to_string(names->size()) + " "; });
  games.opened.add([&](const auto& game) { log += (game ? game->data : "missing") + " "; });
  games.saved.add([&](bool saved) { log += saved ? "saved " : "failed "; });
  games.load();
  games.open("a");
  games.create("a");
  games.save({"a", "text"});
  games.open("a");
  games.load();
  games.save({"../a", "text"});
  // Answers follow the order of the requests: the list counts 0, a is missing, then it is saved,
  // read back and counted as 1, and the name with ../ fails.
  Jobs::instance().deliver();
  games.remove("a");
  games.load();
  Jobs::instance().deliver();
  EXPECT_EQ(log, "0 missing saved text 1 failed 0 ");
}

}  // namespace
}  // namespace engine
