/*
 * A LoadParcelCommand runs against the fixture's scripted server, and load() turns its signals
 * into words that collect in one shared outcome string. takeOutcome() hands over what came since
 * it was last called, so the expectations depend on the order of the calls. Answers are given by
 * hand, which lets a test look at a download while it is still open.
 */
#include "app/loading/LoadParcelCommand.h"
#include "engine/data/Zip.h"
#include "models/packs/PackData.h"
#include "tests/serverapi/ServerFixture.h"

namespace tarso {
namespace {

class LoadParcelCommandTest : public ServerFixture {
 protected:
  std::shared_ptr<LoadParcelCommand> load(const char* source, bool forceDownload = false) {
    const auto pack = std::make_shared<PackData>(0, "a");
    pack->source = source;
    auto command = engine::make<LoadParcelCommand>(pack, forceDownload);
    command->downloadStarted.add([this] { outcome += "started "; });
    command->progress.add([this](int percent) { outcome += std::to_string(percent) + " "; });
    command->completed.add([this] { outcome += "completed "; });
    command->failed.add([this] { outcome += "failed "; });
    command->execute();
    return command;
  }
};

TEST_F(LoadParcelCommandTest, OnlyWhatIsNotThereIsDownloaded) {
  load(PackData::SOURCE_PACKAGED);
  EXPECT_EQ("completed ", takeOutcome());
  const auto forced = load(PackData::SOURCE_PACKAGED, true);
  EXPECT_EQ("started ", takeOutcome());
  answer(404);
  EXPECT_EQ("failed ", takeOutcome());

  const auto command = load(PackData::SOURCE_PARCEL);
  // The outcome below holds a single "started", so executing a running command again must not
  // begin a second download.
  command->execute();  // as a queue does that was paused
  // 1 of 1000 is told as 1 and 333 of 1000 as 34, while a total of 0 gives no percentage at all.
  for (const auto& [loaded, total] : {std::pair(1, 1000), {333, 1000}, {500, 0}, {1000, 1000}}) {
    http->requests.back()->progress.dispatch(loaded, total);
  }
  EXPECT_EQ("started 1 34 100 ", takeOutcome());
  answer(engine::packZip({{"a.json", "{}"}}));
  EXPECT_EQ("completed ", takeOutcome());
  // The parcel from the answer above is stored by now, so a new command completes without
  // "started".
  load(PackData::SOURCE_PARCEL);
  EXPECT_EQ("completed ", takeOutcome());
}

}  // namespace
}  // namespace tarso
