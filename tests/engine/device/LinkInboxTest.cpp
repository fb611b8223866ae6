/*
 * Passes links between programs through a folder: send succeeds if an inbox has opened that
 * folder, and the link reaches Invocations after some time and a delivery of Jobs.
 */
#include "engine/data/Jobs.h"
#include "engine/data/Timers.h"
#include "engine/device/Invocations.h"
#include "engine/device/LinkInbox.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace engine {
namespace {

using LinkInboxTest = TemporaryFiles;

TEST_F(LinkInboxTest, ALinkReachesTheProgramThatUsesTheFolder) {
  std::string heard;
  Invocations::instance().invoked.add(
      [&](const std::string&, const std::vector<std::string>& words) { heard += words.front(); });
  // Nobody has opened the folder, so this link is refused and doesn't turn up later either.
  EXPECT_FALSE(LinkInbox::send(folder, "tarso://play?code=LOST"));
  LinkInbox::instance().open(folder);
  // Another spelling of the path still finds the same inbox.
  EXPECT_TRUE(LinkInbox::send(folder + "/.", "tarso://play?code=ABC"));
  Timers::instance().advance(300);
  Jobs::instance().deliver();
  EXPECT_EQ(heard, "tarso://play?code=ABC");
}

TEST_F(LinkInboxTest, GamesWithoutAFolderAreNotTakenForEachOther) {
  LinkInbox::instance().open(folder + "/missing");
  EXPECT_FALSE(LinkInbox::send(folder + "/new", "tarso://play?code=ABC"));
}

}  // namespace
}  // namespace engine
