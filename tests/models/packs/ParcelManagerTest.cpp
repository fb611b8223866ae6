/*
 * Checks the download and unpacking of parcels against a scripted HTTP server. A test asks for
 * packs, answers the waiting requests in the order they were made, and compares the outcome, a
 * string to which each callback adds the pack's id and any error. The folder is then examined,
 * since a parcel has to replace the earlier one as a whole or leave it as it was. The last tests
 * cover leftovers, the archive with every pack, and ids that are no file names.
 */
#include <gmock/gmock.h>

#include "engine/data/Zip.h"
#include "models/packs/PackData.h"
#include "models/packs/PackFiles.h"
#include "models/packs/ParcelManager.h"
#include "tests/serverapi/ServerFixture.h"

namespace tarso {
namespace {

using engine::Files;
using engine::Json;
using engine::packZip;
using testing::HasSubstr;

class ParcelManagerTest : public ServerFixture {
 protected:
  void fetch(const std::string& id, bool forceDownload = false, bool fromSecondary = false) {
    // The pack is local and gone before the answer arrives, so the manager can't rely on the
    // reference after the call.
    PackData pack(0, id);
    pack.source = PackData::SOURCE_PARCEL;
    ParcelManager::instance().checkAndDownloadParcelForPack(pack, complete(), error(),
                                                            forceDownload, fromSecondary);
  }
  ParcelManager::Complete complete() {
    return [this](const std::string& id) { outcome += id + " "; };
  }
  ParcelManager::Failure error() {
    return [this](const std::string& id, const Json& error) {
      outcome += id + ": " + error["error"].get<std::string>() + " ";
    };
  }
  std::string lastUrl() const { return http->requests.back()->url; }

  static bool has(const std::string& id) {
    return ParcelManager::hasParcelForPack(PackData(0, id));
  }
  static std::string fileOf(const std::string& id) {
    return Files::stored().readText(PackFiles::parcelFile(id)).value_or("");
  }
};

TEST_F(ParcelManagerTest, AParcelIsFetchedOnceForAllWhoAskAndCountsFromThenOn) {
  fetch("a");
  // The second request joins the first: one HTTP request, but both callbacks run.
  fetch("a");
  EXPECT_EQ("", takeOutcome());
  EXPECT_EQ(1u, http->requests.size());
  // b.json doesn't belong to pack "a" and must not be unpacked, or one parcel could overwrite
  // another.
  answer(packZip({{"a.json", "{}"}, {"a/clues/x_@2.jpg", "picture"}, {"b.json", "smuggled"}}));
  EXPECT_EQ("a a ", takeOutcome());
  EXPECT_EQ("picture", Files::stored().readText("parcels/a/clues/x_@2.jpg"));
  EXPECT_THAT(Files::stored().list("parcels"), testing::ElementsAre("a", "a.json"));
  EXPECT_FALSE(Files::cached().exists("downloads/a.zip"));

  fetch("a");
  // The parcel is already there, so the callback runs before fetch() returns and the outcome is
  // read directly.
  EXPECT_EQ("a ", std::exchange(outcome, {})) << "within the call";
  // Forcing makes a new request although the parcel exists. The new archive has no pictures, and
  // the old folder must go with the old file instead of being mixed with the new one.
  fetch("a", true, true);
  EXPECT_EQ("", outcome);
  answer(packZip({{"a.json", "newer"}}));  // a word pack has no pictures, so no folder either
  EXPECT_EQ("a ", takeOutcome());
  EXPECT_TRUE(has("a"));
  EXPECT_EQ("newer", fileOf("a"));
  EXPECT_FALSE(Files::stored().exists("parcels/a/clues"));
}

TEST_F(ParcelManagerTest, EachRequestWaitsForItsOwnPackAndHearsOneOutcome) {
  fetch("a");
  fetch("b");
  // Answers the request for "a", the older of the two. Its failure must not reach the callback of
  // "b".
  answer(404);
  EXPECT_THAT(takeOutcome(), HasSubstr("a: HTTP Error: 404 "));
  answer(packZip({{"b.json", "{}"}}));
  EXPECT_EQ("b ", takeOutcome());
  // If the failed request had left its callback behind, the outcome here would be "a a ".
  fetch("a");
  answer(packZip({{"a.json", "{}"}}));
  EXPECT_EQ("a ", takeOutcome()) << "the callbacks of the first request are gone";
}

TEST_F(ParcelManagerTest, WhatCannotBeUnpackedLeavesTheEarlierParcel) {
  fetch("a");
  answer(packZip({{"a.json", "{}"}, {"a/clues/x_@2.jpg", "picture"}}));
  takeOutcome();
  std::string damaged = packZip({{"a.json", std::string(9000, 'x')}, {"a/y.jpg", "new picture"}});
  // Changes two bytes of an otherwise good archive, which still has the right file names but can't
  // be unpacked.
  damaged[20] ^= 1;
  damaged[60] ^= 1;
  for (const std::string& archive :
       {std::string("no archive"), damaged, packZip({{"other.json", "{}"}}),
        packZip({{"a.json", "{}"}, {"../../a.json", "{}"}})}) {
    fetch("a", true);
    answer(archive);
    EXPECT_EQ("a: unzip failed ", takeOutcome());
    EXPECT_EQ("{}", fileOf("a"));
    EXPECT_TRUE(Files::stored().exists("parcels/a/clues/x_@2.jpg"));
    // The two entries are the folder "a" and a.json, both from the first download.
    EXPECT_EQ(2u, Files::stored().list("parcels").size()) << "nothing is left over";
  }
}

TEST_F(ParcelManagerTest, WhatAKilledGameHadUnpackedIsDeleted) {
  Files::stored().write("parcels/a.new/a/clues/x_@2.jpg", "picture");
  Files::stored().write(PackFiles::parcelFile("b"), "{}");
  // Creating the manager is enough to clear the unfinished folder. The finished parcel of "b"
  // stays.
  ParcelManager::instance();
  EXPECT_THAT(Files::stored().list("parcels"), testing::ElementsAre("b.json"));
}

TEST_F(ParcelManagerTest, AllPacksComeWithTheirList) {
  ParcelManager::instance().downloadAllPacks(complete(), error());
  // Two calls share one download here too, and each gets its callback.
  ParcelManager::instance().downloadAllPacks(complete(), error());
  EXPECT_THAT(lastUrl(), HasSubstr("/packs/all_packs.zip"));
  answer(
      packZip({{"packsData.json", "the list"}, {"a.json", "{}"}, {"b/c.jpg", ""}, {"b.json", ""}}));
  EXPECT_EQ("downloadAllPacks downloadAllPacks ", takeOutcome());
  // packsData.json from the archive becomes the stored pack list. Deleting the parcels removes
  // that list as well.
  EXPECT_EQ("the list", Files::stored().readText(PackFiles::PACK_LIST));
  EXPECT_TRUE(has("a") && has("b"));
  PackFiles::deleteDownloadedParcels();
  EXPECT_TRUE(Files::stored().list("parcels").empty());
  EXPECT_FALSE(Files::stored().exists(PackFiles::PACK_LIST));
}

TEST_F(ParcelManagerTest, NoIdLeadsOutOfTheFolder) {
  // The id is refused before a request is made, and the caller hears of it through the error
  // callback.
  fetch("../a");
  EXPECT_EQ("../a: download failed ", takeOutcome());
  EXPECT_TRUE(http->requests.empty());
}

}  // namespace
}  // namespace tarso
