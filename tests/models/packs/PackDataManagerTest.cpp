/*
 * Checks where the pack list and the puzzles of a pack are read from when both a delivered file
 * and a stored one exist. The tests write files, load, and look at the ids, the records and the
 * files that are left. A stored file counts unless it is damaged or the game was delivered with a
 * newer one, and then it is deleted. Other tests cover single bad entries, reloading into existing
 * records, archive packs and the download of the list.
 */
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "models/packs/PackDataManager.h"
#include "models/packs/PackFiles.h"
#include "models/puzzles/PuzzleData.h"
#include "serverapi/TarsoAPI.h"
#include "tests/persistance/StoreFixture.h"

namespace tarso {
namespace {

using engine::Files;
using engine::Json;

// Answers within the call and only through the success callback, so a test can read the outcome as
// soon as the request returns.
class ScriptedServer : public TarsoAPI {
 public:
  void getPackList(const Answer& success, const Answer&) override { success(reply); }
  Json reply;
};

class PackDataManagerTest : public StoreFixture {
 protected:
  PackDataManager& packs() { return PackDataManager::instance(); }

  void deliverList(int modified) {
    deliver("puzzles/packList.json", list({{{"id", "packaged"}, {"modified", modified}}}));
  }
  static std::string list(const Json::array_t& packs) {
    return engine::writeJson({{"packs", packs}});
  }
  std::string idsAfterRestart() {
    // Restarting first makes the list come from the files. A plain load() updates the records that
    // are already in memory.
    restart();
    return load();
  }
  std::string load() {
    packs().loadPackList();
    std::string ids;
    // The ids are joined in list order with a space after each, so the order is checked as well.
    for (const auto& pack : packs().getPackList()) ids += pack->id + " ";
    return ids;
  }
  bool hasStoredList() { return Files::stored().exists("packList.json"); }
};

TEST_F(PackDataManagerTest, TheDownloadedListCountsUntilANewerOneIsDelivered) {
  deliverList(5);
  EXPECT_EQ("packaged ", load());
  // Both lists have modified 5, and at a tie the stored one wins. Only the delivered 6 displaces
  // it, and then the stored file is deleted too.
  Files::stored().write("packList.json", list({{{"id", "stored"}, {"modified", 5}}}));
  EXPECT_EQ("stored ", idsAfterRestart());
  deliverList(6);
  EXPECT_EQ("packaged ", idsAfterRestart());
  EXPECT_FALSE(hasStoredList());
}

TEST_F(PackDataManagerTest, ADamagedListIsDeletedAndTheDeliveredOneUsed) {
  deliverList(5);
  // Covers text that isn't JSON, JSON of the wrong type, a "packs" value that is no array, an
  // entry without an id and bytes that aren't UTF-8. Every round has to write the file again,
  // because the load before it deleted it.
  for (const std::string text : {"", "{", "null", "[]", "{\"packs\":7}", "{\"packs\":[{}]}",
                                 "{\"packs\":{\"a\":{\"id\":\"stored\"}}}", "\xFF\xFE"}) {
    Files::stored().write("packList.json", text);
    EXPECT_EQ("packaged ", idsAfterRestart()) << text;
    EXPECT_FALSE(hasStoredList());
  }
}

TEST_F(PackDataManagerTest, ABadEntryHidesNoOther) {
  // Null, 7 and the id with a path are skipped, and the entries after them still load. The second
  // "a" makes no second pack but updates the first, which ends with 3 puzzles.
  deliver("puzzles/packList.json", list({{{"id", "a"}},
                                         nullptr,
                                         {{"id", "../b"}},
                                         7,
                                         {{"id", "a"}, {"totalPuzzles", 3}},
                                         {{"id", "c"}}}));
  EXPECT_EQ("a c ", load());
  EXPECT_EQ(3, packs().getPackById("a")->totalPuzzles);
}

TEST_F(PackDataManagerTest, AReloadKeepsRecordsAndBringsThemUpToDate) {
  deliverList(5);
  load();
  const auto record = packs().getPackById("packaged");
  int updates = 0;
  // Counts only the signals with an empty id. One is expected for the whole reload, although two
  // entries were read.
  packs().updatedPackList.add([&](const std::string& id) { updates += id.empty(); });
  Files::stored().write("packList.json", list({{{"id", "new"}, {"modified", 9}},
                                               {{"id", "packaged"}, {"totalPuzzles", 8}}}));
  // The known pack stays in front although the stored list names it second. The record fetched
  // before the reload is the same object and now shows 8 puzzles, so pointers held elsewhere stay
  // current.
  EXPECT_EQ("packaged new ", load());
  EXPECT_EQ(8, record->totalPuzzles);
  EXPECT_EQ(1, updates);

  // Changing the shared record changes what the manager saves. The 9 must survive a restart, which
  // shows that it came from the file.
  record->totalPuzzles = 9;
  EXPECT_TRUE(packs().savePackListToFile());
  idsAfterRestart();
  EXPECT_EQ(9, packs().getPackById("packaged")->totalPuzzles);
}

TEST_F(PackDataManagerTest, AnArchivePackIsListedOnceItsMonthIsFull) {
  restart("MQ");
  // May has 31 days and only 20 puzzles, so it isn't listed. June has 30 of 30 and is.
  deliver("puzzles/packList.json", list({{{"id", "mq_daily_2020_05_may"}, {"totalPuzzles", 20}},
                                         {{"id", "mq_daily_2020_06_jun"}, {"totalPuzzles", 30}}}));
  EXPECT_EQ("mq_daily_2020_06_jun ", load());
  EXPECT_EQ(nullptr, packs().getPackById("mq_daily_2020_05_may"));
  // With true as second argument a pack that isn't listed is made from its id, with a puzzle for
  // each day of the month. An id that holds a path or is no daily id still gives null.
  EXPECT_EQ(31, packs().getPackById("mq_daily_2020_05_may", true)->totalPuzzles);
  EXPECT_EQ(nullptr, packs().getPackById("mq_daily_/../x_2020_05_may", true));
  EXPECT_EQ(nullptr, packs().getPackById("mq_classic_00", true));
}

TEST_F(PackDataManagerTest, OnlyAStoredListWithPacksIsASuccess) {
  const auto server = engine::provide<TarsoAPI, ScriptedServer>();
  // Starts with an empty outcome on each call, so a callback of an earlier download can't be
  // mistaken for the present one. The text is filled in before downloadPackList returns, because
  // the server answers at once.
  const auto download = [&](const Json& reply) {
    std::string outcome;
    server->reply = reply;
    packs().downloadPackList([&] { outcome = "complete"; },
                             [&](const Json& error) { outcome = error["error"]; });
    return outcome;
  };
  EXPECT_EQ("The reply holds no packs", download({{"res", {{"packs", Json::array()}}}}));
  EXPECT_EQ("The reply holds no packs", download("hostile"));
  EXPECT_FALSE(hasStoredList());
  const Json good = {{"res", {{"packs", {{{"id", "new"}}}}}}};
  EXPECT_EQ("complete", download(good));
  EXPECT_EQ("new ", load());
  // The file has to go before a folder can take its path. With the folder there the list can't be
  // written, and a good reply must then end in the error callback.
  Files::stored().remove("packList.json");
  Files::stored().makeFolder("packList.json/in the way");
  EXPECT_EQ("The pack list can't be stored", download(good));
}

TEST_F(PackDataManagerTest, ReadsPuzzlesFromTheParcelOrThePackage) {
  PackData pack(0, "trv_b01_01");
  // With neither a parcel nor a packaged file, loading throws instead of returning an empty list.
  EXPECT_THROW(PackDataManager::loadPuzzlesFromPack(pack), engine::Error);
  deliver("puzzles/trv_b01_01.json",
          R"({"puzzles":[{"index":7},{},null,{}],"modified":1600000000,"needToUploadPuzzles":0})");
  const auto puzzles = PackDataManager::loadPuzzlesFromPack(pack);
  // The null entry is left out but keeps its place in the count, so the puzzles get the indexes 0,
  // 1 and 3. The position also replaces the 7 written in the file.
  ASSERT_EQ(3u, puzzles.size());
  EXPECT_EQ(0, puzzles[0]->index);
  EXPECT_EQ(3, puzzles[2]->index);
  // Files hold seconds and the pack holds milliseconds, hence the factor of 1000.
  EXPECT_EQ(1600000000000, pack.localModified);
  EXPECT_TRUE(pack.needToUploadPuzzles);
  EXPECT_FALSE(PackDataManager::isPackagedOrDownloaded(pack));  // its pictures are missing

  // The time is given in seconds and is above 2147483647, so it doesn't fit a signed 32-bit
  // number, even before it is multiplied by 1000. Saving also turns the pack's source into
  // "parcel" and clears the upload mark.
  EXPECT_TRUE(PackDataManager::savePuzzlesToPack(pack, {puzzles[0]}, 2200000000));
  EXPECT_EQ(1u, PackDataManager::loadPuzzlesFromPack(pack).size());
  EXPECT_EQ("parcel", pack.source);
  EXPECT_FALSE(pack.needToUploadPuzzles);
  EXPECT_EQ(2200000000000, pack.modified);
  EXPECT_EQ(pack.modified, pack.localModified);
}

TEST_F(PackDataManagerTest, AParcelCountsUntilTheGameComesWithANewerPack) {
  // The packaged pack gets its picture folder, as a pack without its pictures doesn't count as
  // packaged.
  std::filesystem::create_directories(folder + "/package/" + PackFiles::packagedImages("packaged"));
  deliverList(2);
  deliver("puzzles/packaged.json", R"({"puzzles":[],"modified":2})");
  // The package has modified 2. A parcel with 1 is deleted, unless it is marked for upload and so
  // holds work that isn't on the server yet. A parcel with 2 stays, as a tie favours the parcel.
  for (const auto& [parcel, stays] :
       {std::pair(R"({"puzzles":[],"modified":1})", false),
        std::pair(R"({"puzzles":[],"modified":1,"needToUploadPuzzles":1})", true),
        std::pair(R"({"puzzles":[],"modified":2})", true)}) {
    Files::stored().makeFolder(PackFiles::parcelImages("packaged"));
    Files::stored().write(PackFiles::parcelFile("packaged"), parcel);
    // Loading the pack list is what clears out old parcels, so no puzzle has to be read for it.
    load();
    EXPECT_EQ(stays, PackFiles::hasParcel("packaged")) << parcel;
  }
}

TEST_F(PackDataManagerTest, ADamagedParcelGoesAndHidesThePackagedPackNoLonger) {
  PackData pack(0, "trv_b01_01");
  const auto damage = [](const char* text) {
    Files::stored().makeFolder("parcels/trv_b01_01");
    Files::stored().write("parcels/trv_b01_01.txt", text);
  };
  // The texts are cut off, empty, no object, and an object whose puzzles are no array. Nothing is
  // packaged yet, so each load throws, but the damaged file is deleted all the same.
  for (const char* text : {"{\"puzzles\":[", "", "[]", "{\"puzzles\":{}}"}) {
    damage(text);
    EXPECT_THROW(PackDataManager::loadPuzzlesFromPack(pack), engine::Error) << text;
    EXPECT_FALSE(Files::stored().exists("parcels/trv_b01_01.txt")) << text;
  }
  EXPECT_EQ("parcel", pack.source);  // to be downloaded
  deliver("puzzles/trv_b01_01.json", R"({"puzzles":[{}]})");
  // Now a packaged file exists, so the same damage leads to its one puzzle instead of an error,
  // and the source changes to "packaged".
  damage("{");
  EXPECT_EQ(1u, PackDataManager::loadPuzzlesFromPack(pack).size());
  EXPECT_EQ("packaged", pack.source);
}

}  // namespace
}  // namespace tarso
