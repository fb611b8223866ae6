/*
 * Checks the user record with its coins, generated id, extras and completed daily puzzles, and how
 * it meets the cloud's copy in cloud->userData. Tests place a record in the device's file or in
 * the cloud, call loadUserData() and look at the merged result. Further tests cover a damaged
 * file, the edition that has no such record, and a cloud conflict whose versions arrive one after
 * another.
 */
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "persistance/UserData.h"
#include "persistance/UserExtras.h"
#include "persistance/legacy/UserDataLegacy.h"
#include "tests/persistance/StoreFixture.h"

namespace tarso {
namespace {

using engine::Json;

class UserDataLegacyTest : public StoreFixture {
 protected:
  UserDataLegacy& user() { return UserDataLegacy::instance(); }
  std::string id() { return engine::toText(user().getExtraData(UserExtras::GENERATED_USER_ID)); }
  static std::string store() {
    return engine::KeyValueStore::fileName("userData11", engine::KeyValueStore::application());
  }
  // Places a record as an earlier run would have left it. The file holds the record as text inside
  // its "main" member, so it is written as JSON twice. The services are dropped before the file is
  // replaced, and restart() follows so that the next load reads it.
  void storeRecord(const Json& record) {
    engine::Services::dropAll();
    engine::Files::stored().write(store(),
                                  engine::writeJson({{"main", engine::writeJson(record)}}));
    restart();
  }
};

TEST_F(UserDataLegacyTest, ANewPlayerGetsAnIdAtOnce) {
  EXPECT_FALSE(user().loadUserData());
  const std::string made = id();
  EXPECT_EQ(8u, made.size());
  EXPECT_EQ(125, user().coins());
  EXPECT_EQ(nullptr, user().getExtraData(UserExtras::LOGIN_FAILURE_COUNT));
  user().setExtraData(UserExtras::USER_NAME, "ANN");
  // A name that the record doesn't know is not kept, as the null after the restart shows.
  user().setExtraData("unknown", 2);
  user().saveUserData();
  restart();
  user().loadUserData();
  EXPECT_EQ(made, id());
  EXPECT_EQ("ANN", user().getExtraData(UserExtras::USER_NAME));
  EXPECT_EQ(nullptr, user().getExtraData("unknown"));
}

TEST_F(UserDataLegacyTest, MeetsTheCloudsRecordMemberByMember) {
  storeRecord(
      {{"coins", 50},
       {"userDataSaveId", 0},
       {"completedDailyPuzzles", {"a", "b"}},
       {"extraData",
        {{"generatedUserId", "OWN"}, {"nagCount", 5}, {"dontNag", 1}, {"userName", "ANN"}}}});
  cloud->userData = {
      {"coins", 70},
      {"completedDailyPuzzles", {"b", "c"}},
      {"extraData",
       {{"generatedUserId", "CLOUD"}, {"nagCount", 3}, {"dontNag", 0}, {"userName", "BEN"}}}};
  // The members follow rules of their own: the larger number of coins, the cloud's id, the
  // device's name, and a dontNag that stays set once either side has it. The daily puzzles are
  // joined, so a, b and c make 3.
  EXPECT_TRUE(user().loadUserData());
  EXPECT_EQ(70, user().coins());
  EXPECT_EQ("CLOUD", id());
  EXPECT_EQ(1, user().getExtraData(UserExtras::NAG_COUNT));
  EXPECT_EQ(1, user().getExtraData(UserExtras::DONT_NAG));
  EXPECT_EQ("ANN", user().getExtraData(UserExtras::USER_NAME));
  EXPECT_EQ(3, user().getNumCompletedDailyPuzzles());

  // No coins and the placeholder id are what a cloud record without real data holds; they must not
  // replace what is known.
  cloud->userData = {{"coins", 0}, {"extraData", {{"generatedUserId", "defaultUserId"}}}};
  user().loadUserData();
  EXPECT_EQ(70, user().coins());
  EXPECT_EQ("CLOUD", id());
}

TEST_F(UserDataLegacyTest, ADamagedRecordIsToldOnceThereCanBeADialog) {
  user().loadUserData();
  user().completeDailyPuzzle("a");
  const Json saved = cloud->userData;
  restart();
  engine::Files::stored().write(store(), R"({"main":"{damaged"})");

  restart();
  cloud->isReachable = false;  // not signed in yet
  // With no cloud copy to fall back on, the player gets a fresh id of 8 characters for now.
  EXPECT_THROW(user().loadUserData(), engine::Error);
  EXPECT_EQ(8u, id().size());
  cloud->isReachable = true;
  // This saves a record that is nearly empty. The cloud's id and daily puzzle must outlast it, as
  // the checks below show.
  user().saveUserData();
  // Told a second time, now that the cloud is there to restore the record from; the load after
  // that is quiet.
  EXPECT_THROW(user().loadUserData(), engine::Error);
  EXPECT_EQ(saved["extraData"]["generatedUserId"], id());
  EXPECT_EQ(1, user().getNumCompletedDailyPuzzles());
  EXPECT_EQ(Json({"a"}), cloud->userData["completedDailyPuzzles"]);
  EXPECT_NO_THROW(user().loadUserData());
  EXPECT_EQ("{damaged", engine::KeyValueStore::readFile(store())->at("main.damaged"));
}

TEST_F(UserDataLegacyTest, RemembersFiftyDailyPuzzles) {
  // One solve more than the list holds, so the count stops at 50.
  for (int i = 0; i < 51; ++i) user().completeDailyPuzzle(std::to_string(i));
  EXPECT_EQ(50, user().getNumCompletedDailyPuzzles());
}

TEST_F(UserDataLegacyTest, TheJigsawEditionHasNoUserRecord) {
  restart("MQ");
  // Saving succeeds although there is no record to write, and no userData11 file appears.
  EXPECT_TRUE(UserData::instance().saveUserData());
  EXPECT_EQ(0, UserData::instance().coins());
  UserData::extras().setExtraData("nagCount", 1);
  const Json all = UserData::allUserDataToObject();
  EXPECT_EQ(11u, all.size());
  EXPECT_EQ(1u, all["extras"].size());
  EXPECT_FALSE(engine::Files::stored().exists(store()));
}

TEST_F(UserDataLegacyTest, EachVersionOfAConflictIsMergedAndSaved) {
  user().loadUserData();
  // The return type is spelled out because a lambda can't deduce one from a braced list.
  const auto progressOf = [](const char* pack) -> Json {
    return {{"packs", {{{"id", pack}, {"unlockedStatus", 1}, {"puzzleCompleteStatus", {2}}}}}};
  };
  for (const char* name : {"b", "a"}) {
    cloud->userData = {{"completedDailyPuzzles", {name}}};
    cloud->progressData = progressOf(name);
    // While a version is announced, userData and progressData hold it. Both versions must be
    // gathered before conflictEnded, after which the cloud has the union: two daily puzzles and
    // two packs.
    cloud->conflictingRecords.dispatch();
  }
  cloud->conflictEnded.dispatch();
  EXPECT_EQ(2, user().getNumCompletedDailyPuzzles());
  EXPECT_EQ(2u, cloud->userData["completedDailyPuzzles"].size());
  EXPECT_EQ(2u, cloud->progressData["packs"].size());
}

}  // namespace
}  // namespace tarso
