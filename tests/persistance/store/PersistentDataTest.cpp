/*
 * Checks the store beneath the others, which keeps JSON values by key on the device and in the
 * cloud and lets timestamps decide between them. Tests write with setValue(), change
 * cloud->objects behind the store's back, and then either read, which compares a key for a while,
 * or call sendEverything(), which delivers the cloud's whole content. Failed reads, damaged texts,
 * clock changes and resets must not cost the player a value.
 */
#include "engine/base/Json.h"
#include "engine/data/KeyValueStore.h"
#include "persistance/store/PersistentData.h"
#include "persistance/store/values/NestedValue.h"
#include "persistance/store/values/TimestampValue.h"
#include "tests/engine/data/UnreadableFolder.h"
#include "tests/persistance/StoreFixture.h"

namespace tarso {
namespace {

using engine::Json;

// Makes protected members public for the tests and registers two values that begin at 0.
class Pets : public PersistentData {
 public:
  Pets() : PersistentData("pets") {}

  using PersistentData::addDataValue;
  using PersistentData::getInt;
  using PersistentData::setNested;

  void init() override {
    PersistentData::init();
    addDataValue("cats", std::make_shared<TimestampValue>(0));
    addDataValue("dogs", std::make_shared<TimestampValue>(0));
  }
};

// The form in which a value is stored: the time that decides a merge, and the value itself.
Json at(double timestamp, const Json& value) {
  return {{"timestamp", timestamp}, {"value", value}};
}

class PersistentDataTest : public StoreFixture {
 protected:
  void inCloud(const std::string& key, const Json& value) {
    cloud->objects[key] = engine::writeJson(value);
  }
  void wait(double milliseconds) { engine::Time::instance().advance(milliseconds); }

  // The fixture's base class is built before this member, so its set-up is complete when the store
  // is made.
  std::shared_ptr<Pets> pets = engine::make<Pets>();
};

TEST_F(PersistentDataTest, AReadTakesTheCloudsValueWhenTheDevicesIsBehind) {
  pets->setValue("cats", at(5, 1));
  EXPECT_EQ(at(5, 1), cloud->get("cats"));
  inCloud("cats", at(9, 2));
  EXPECT_EQ(at(9, 2), pets->getValue("cats"));
  // 7 is newer than the first value but older than the 9 taken over since, so the device keeps its
  // own.
  inCloud("cats", at(7, 3));
  EXPECT_EQ(at(9, 2), pets->getValue("cats"));

  // With the cloud emptied, the value can only come from the device: the read above has stored
  // what it took over.
  pets.reset();
  cloud->objects.clear();
  restart();
  EXPECT_EQ(at(9, 2), engine::make<Pets>()->getValue("cats"));
}

TEST_F(PersistentDataTest, OnlyKeysLeftAloneForFiveSecondsAreNoLongerCompared) {
  pets->setValue("cats", at(1, 1));
  for (int time = 2; time < 5; ++time) {
    // Exactly 5000 ms still counts as in use, and each read begins the period again; otherwise the
    // third round, 7000 ms after the write, would fail.
    wait(time == 4 ? 5000 : 1000);
    inCloud("cats", at(time, time));
    EXPECT_EQ(at(time, time), pets->getValue("cats"));
  }
  wait(5001);
  inCloud("cats", at(5, 5));
  EXPECT_EQ(at(4, 4), pets->getValue("cats"));
  // Writing, even the same value, makes the key compared again.
  pets->setValue("cats", at(4, 4));
  inCloud("cats", at(5, 5));
  EXPECT_EQ(at(5, 5), pets->getValue("cats"));
}

TEST_F(PersistentDataTest, WhatTheCloudSendsIsMergedKeyByKey) {
  pets->setValue("cats", at(5, 1));
  pets->setValue("dogs", at(5, 1));
  // Past the five seconds a read no longer compares, so whatever changes below came with
  // sendEverything().
  wait(6000);
  cloud->userData = Json::object();
  cloud->objects["cats"] = "{damaged";
  inCloud("others", at(9, 9));
  inCloud("dogs", at(9, 2));
  cloud->sendEverything();
  EXPECT_EQ(at(5, 1), pets->getValue("cats"));
  EXPECT_EQ(at(9, 2), pets->getValue("dogs"));
  EXPECT_FALSE(pets->toObject().contains("others"));
}

TEST_F(PersistentDataTest, DevicesThatEachKeepTheirOwnDoNotWriteInTurns) {
  // On equal timestamps both sides keep their own. If a tie led to an upload, two devices would
  // overwrite each other again and again.
  for (const int time : {0, 5}) {
    pets->setValue("cats", at(time, 1));
    inCloud("cats", at(time, 2));
    cloud->sendEverything();
    EXPECT_EQ(at(time, 1), pets->getValue("cats"));
    EXPECT_EQ(at(time, 2), cloud->get("cats"));
  }
}

TEST_F(PersistentDataTest, ADamagedTextOnTheDeviceIsReplacedByTheClouds) {
  engine::KeyValueStore::open("pets")->set("cats", "{damaged");
  // A stored value that isn't text can't be read either, and with nothing in the cloud the
  // registered default of 0 takes its place.
  engine::KeyValueStore::open("pets")->set("dogs", 7);
  inCloud("cats", at(3, 3));
  EXPECT_EQ(at(3, 3), pets->getValue("cats"));
  EXPECT_EQ(at(0, 0), pets->getValue("dogs"));
  EXPECT_EQ("{damaged", pets->toObject()["cats.damaged"]) << "for who knows how to mend it";
}

TEST_F(PersistentDataTest, AClockThatRanAheadDoesNotMakeLaterChangesLose) {
  const auto cats = std::make_shared<TimestampValue>(0);
  pets->addDataValue("more cats", cats);
  pets->addDataValue("birds", std::make_shared<MostRecentNestedValue>("owls", 0));
  // About 31 years ahead, in milliseconds. The first changes carry that time, so after the clock
  // is put right the second ones must still be ranked above them.
  wait(1e12);
  cats->setValue(1);
  pets->setNested("birds", "owls", 1, PersistentData::now());
  const auto older = cloud->objects;
  wait(-1e12);
  cats->setValue(2);
  pets->setNested("birds", "owls", 2, PersistentData::now());
  cloud->objects = older;  // the changes didn't reach it
  EXPECT_EQ(2, cats->getValue());
  EXPECT_EQ(2, pets->getInt("birds", "owls"));
}

TEST_F(PersistentDataTest, WhatIsBuiltOnAFailedReadReplacesNothing) {
  pets->setValue("cats", at(5, 1));
  cloud->objects.clear();
  pets.reset();
  restart();
  pets = engine::make<Pets>();
  {
    // The folder is unreadable until the end of this block, and with the cloud emptied the read
    // has nowhere else to go.
    const engine::UnreadableFolder now(engine::Files::stored().path("stores"));
    EXPECT_EQ(nullptr, pets->getValue("cats"));
  }
  // This value would have been built on the failed read, so it is refused although its time is
  // later. Once a read has succeeded, the same write goes through.
  pets->setValue("cats", at(6, 2));
  EXPECT_EQ(at(5, 1), pets->getValue("cats"));
  pets->setValue("cats", at(6, 2));
  EXPECT_EQ(at(6, 2), pets->getValue("cats"));
}

TEST_F(PersistentDataTest, WhatACloudSaveLacksReachesItWithItsNextLoad) {
  cloud->isReachable = false;
  pets->setValue("cats", at(5, 1));
  pets->setValue("not asked for yet", at(6, 2));
  engine::KeyValueStore::open("pets")->set("dogs", "{damaged");
  cloud->isReachable = true;
  EXPECT_EQ(at(5, 1), pets->getValue("cats"));
  // Reading doesn't upload what the cloud lacks; that waits for the cloud's next load.
  EXPECT_EQ(nullptr, cloud->get("cats"));
  cloud->sendEverything();
  EXPECT_EQ(at(5, 1), cloud->get("cats"));
  EXPECT_EQ(at(6, 2), cloud->get("not asked for yet"));
  // The damaged text under "dogs" is not passed on.
  EXPECT_EQ(2u, cloud->objects.size());
}

/// It would wipe what the player has on other devices.
TEST_F(PersistentDataTest, AResetWithoutTheCloudSaveStaysOnItsDevice) {
  const auto reset = [](int time) { return Json{{"timestamp", time}, {"reset", 7}}; };
  cloud->isReachable = false;
  // Three resets made out of the cloud's reach: -1 marks one by its time, 7 equals its reset time,
  // so nothing has happened since, and 8 has a change after the reset. Only the last is sent, and
  // without its reset mark, so that it can't wipe progress elsewhere.
  pets->setValue("cats", at(-1, 0));
  pets->setValue("dogs", reset(7));
  pets->setValue("birds", reset(8));
  cloud->isReachable = true;
  cloud->sendEverything();
  EXPECT_EQ(1u, cloud->objects.size());
  EXPECT_EQ((Json{{"timestamp", 8}}), cloud->get("birds"));
  EXPECT_EQ((Json{{"timestamp", 8}}), pets->getValue("birds"));
  // With this set, the two resets held back before are sent as they are.
  cloud->isEmptied = true;
  cloud->sendEverything();
  EXPECT_EQ(at(-1, 0), cloud->get("cats"));
  EXPECT_EQ(reset(7), cloud->get("dogs"));
}

}  // namespace
}  // namespace tarso
