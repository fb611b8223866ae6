/*
 * Checks that a store's values outlast normal ends, failed writes, damaged files, power cuts and
 * killed processes. A test opens a store by name, sets values, saves them by a flush or by
 * dropping the services, and then reads the file or opens the store anew. Files are damaged only
 * while no store is open, because opening an open store again gives the same live data.
 */
#include <signal.h>
#include <sys/wait.h>

#include "engine/base/Json.h"
#include "engine/data/DiskSync.h"
#include "engine/data/KeyValueStore.h"
#include "tests/DiskSteps.h"
#include "tests/engine/data/DamagedStore.h"
#include "tests/engine/data/ForkProcess.h"
#include "tests/engine/data/TemporaryFiles.h"
#include "tests/engine/data/UnreadableFolder.h"

namespace engine {
namespace {

class KeyValueStoreTest : public TemporaryFiles {
 protected:
  std::string file = KeyValueStore::fileName("coins", KeyValueStore::application());
};

TEST_F(KeyValueStoreTest, IsTheSameLiveDataHoweverOftenOpened) {
  const auto store = KeyValueStore::open("coins");
  store->set("coins", 4);
  EXPECT_EQ(KeyValueStore::open("coins")->get("coins"), 4);
  EXPECT_TRUE(KeyValueStore::open("hints")->get("coins").is_null());
}

TEST_F(KeyValueStoreTest, ValuesSurviveTheProgramWithOrWithoutAFlush) {
  const auto store = KeyValueStore::open("coins");
  store->set("z", "text");
  store->set("a", {{"time", 1609459200000.0}, {"list", {1, 2.5, nullptr}}});
  EXPECT_TRUE(store->flush());
  store->set("z", nullptr);
  Services::dropAll();
  // The store outlives the services here. What is set now reaches neither the file nor the store
  // opened next.
  store->set("late", 1);

  const auto reopened = KeyValueStore::open("coins");
  // Keys stay in the order in which they were first set, so z comes before a although it was
  // changed last. A null is a value and keeps its key, and a whole number loses its ".0".
  EXPECT_EQ(writeJson(reopened->values()),
            R"({"z":null,"a":{"time":1609459200000,"list":[1,2.5,null]}})");
  EXPECT_TRUE(reopened->contains("z"));
  reopened->clear();
  EXPECT_TRUE(reopened->flush());
  EXPECT_EQ(KeyValueStore::readFile(file), Json::object());
}

TEST_F(KeyValueStoreTest, WritesOnlyWhatChanged) {
  const auto store = KeyValueStore::open("coins");
  EXPECT_TRUE(store->flush());
  EXPECT_FALSE(Files::stored().exists(file));
  store->set("coins", 1);
  store->flush();
  Files::stored().remove(file);
  // 1.0 equals the 1 already held, so it is no change. The file was removed first so that any
  // write would show.
  store->set("coins", 1.0);
  EXPECT_TRUE(store->flush());
  EXPECT_FALSE(Files::stored().exists(file));
}

TEST_F(KeyValueStoreTest, AFailedFlushIsToldAndTriedAgain) {
  Files::stored().write("stores", "a file where the folder should be");
  const auto store = KeyValueStore::open("coins");
  store->set("coins", 1);
  EXPECT_FALSE(store->flush());
  Files::stored().remove("stores");
  // No value was set in between, so the failed flush must have kept its change as still to be
  // written.
  EXPECT_TRUE(store->flush());
  EXPECT_EQ(KeyValueStore::readFile(file), Json({{"coins", 1}}));
}

TEST_F(KeyValueStoreTest, KeepsDamagedFilesAside) {
  // The first text is cut off, the second is valid JSON but no object. Both count as damage, and
  // the second is put aside under a new name so that it does not replace the first.
  for (const char* damaged : {"{\"coins\":12", "[1]"}) {
    damageStore(file, damaged);
    const auto store = KeyValueStore::open("coins");
    EXPECT_TRUE(store->values().empty());
    store->set("coins", 1);
    Services::dropAll();
  }
  EXPECT_EQ(Files::stored().readText(file + ".damaged"), "{\"coins\":12");
  EXPECT_EQ(Files::stored().readText(file + ".damaged2"), "[1]");
}

TEST_F(KeyValueStoreTest, ADamagedLetterTakesNoMoreThanItsKey) {
  const auto store = KeyValueStore::open("coins");
  for (const char* key : {"a", "b", "c"}) store->set(key, std::string("text of ") + key);
  Services::dropAll();
  const std::string good = *Files::stored().readText(file);
  for (std::size_t place = 0; place < good.size(); ++place) {
    std::string damaged = good;
    // Flips the top bit of one byte, for example 0x61 to 0xE1, at each place of the file in turn.
    damaged[place] ^= 0x80;
    damageStore(file, damaged);
    int left = 0;
    for (const char* key : {"a", "b", "c"}) left += KeyValueStore::open("coins")->contains(key);
    // A line break separates two entries, so damage there may cost both and leave 3 - 2 = 1.
    // Anywhere else at least 3 - 1 = 2 must be left.
    const bool isBetweenTwo = good[place] == '\n';
    EXPECT_GE(left, isBetweenTwo ? 1 : 2) << place;
    Services::dropAll();
  }
}

/// The file has its new name already, but not its content.
TEST_F(KeyValueStoreTest, APowerCutTakesItBackToWhatTheDiskHad) {
  // Only the value set before DiskSync::finish() counts as being on the disk. Round 2 must
  // therefore find 1 and not the 100 flushed later, and so on up to round 4. Round 3 runs with
  // links refused and must end no differently.
  for (int coins = 1; coins <= 4; ++coins) {
    DiskSteps::refuseLinks(coins == 3);
    const auto store = KeyValueStore::open("coins");
    EXPECT_EQ(store->get("coins"), coins == 1 ? Json() : Json(coins - 1));
    store->set("coins", coins);
    store->flush();
    DiskSync::finish();
    store->set("coins", 100);
    store->flush();
    Services::dropAll();
    const std::size_t size = Files::stored().readText(file)->size();
    Files::stored().write(file, std::string(size, '\0'));
  }
  DiskSteps::refuseLinks(false);
}

/// As while too many are open, or when the disk fails at one place.
TEST_F(KeyValueStoreTest, AFileThatCannotBeReadForAMomentIsNotWrittenOver) {
  for (const std::string& unreadable : {std::string("stores"), std::string(file)}) {
    KeyValueStore::open("coins")->set("coins", 325);
    Services::dropAll();
    // Declared outside the block so that the store is still in use when the file can be read
    // again.
    std::shared_ptr<KeyValueStore> store;
    {
      const UnreadableFolder now(Files::stored().path(unreadable));
      store = KeyValueStore::open("coins");
      EXPECT_TRUE(store->get("coins").is_null());
      store->set("coins", 125);
    }
    EXPECT_FALSE(store->flush()) << "a change was refused since the last one";
    // The 125 was set without knowledge of the file's content, so it is given up and the stored
    // 325 comes back. Later changes are saved as usual.
    EXPECT_EQ(store->get("coins"), 325);
    store->set("coins", 326);
    EXPECT_TRUE(store->flush());
    EXPECT_EQ(KeyValueStore::readFile(file), Json({{"coins", 326}}));
  }
}

TEST_F(KeyValueStoreTest, AProcessKilledWhileSavingLeavesACompleteFile) {
  const std::string large(200000, 'x');
  // Each round kills the child later, from 1000 to 7300 microseconds after the file is seen, to
  // meet different moments of saving.
  for (int round = 0; round < 10; ++round) {
    const pid_t child = forkProcess();
    if (child == 0) {
      const auto store = KeyValueStore::open("coins");
      for (int i = 0;; ++i) {
        store->set("text", large + std::to_string(i));
        store->flush();
      }
    }
    while (!Files::stored().exists(file)) ::usleep(100);
    ::usleep(1000 + 700 * round);
    ::kill(child, SIGKILL);
    ::waitpid(child, nullptr, 0);
    const auto values = KeyValueStore::readFile(file);
    ASSERT_TRUE(values);
    // The text is the 200000 letters and a number, so a longer one shows that its end was saved
    // too.
    EXPECT_GT(member(*values, "text").get<std::string>().size(), large.size());
  }
}

}  // namespace
}  // namespace engine
