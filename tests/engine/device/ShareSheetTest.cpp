/*
 * Shares texts and pictures through a small script that takes the place of the mail program. PATH
 * leads to the temporary folder alone, so a share succeeds or fails by whether the script was
 * installed there. The script writes down its words, which the tests compare with what was shared.
 */
#include <chrono>
#include <cstdlib>
#include <fstream>
#include <thread>

#include "engine/data/Jobs.h"
#include "engine/device/ShareSheet.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace engine {
namespace {

/// A computer whose only program is one for mails, which notes its words.
class ShareSheetTest : public TemporaryFiles {
 protected:
  // The old PATH is kept before the body replaces it, because the destructor has to put it back
  // for the tests that follow.
  ShareSheetTest() : path_(std::getenv("PATH")) {
    ::setenv("PATH", folder.c_str(), 1);
    ShareSheet::instance().completed.add([this](const std::string& to) { log += "to " + to; });
    ShareSheet::instance().failed.add([this] { log += "failed"; });
    ShareSheet::instance().closed.add([this] { log += ", closed"; });
  }
  ~ShareSheetTest() override { ::setenv("PATH", path_.c_str(), 1); }

  void installMailProgram() {
    const std::string program = folder + "/xdg-email";
    // The script prints one word per line with the printf built into the shell, as PATH offers no
    // other programs.
    std::ofstream(program) << "#!/bin/sh\nprintf '%s\\n' \"$@\" > " << folder << "/stored/words\n";
    std::filesystem::permissions(program, std::filesystem::perms::owner_all);
    // The redirection in the script creates a file but no folder, so a first write makes sure that
    // the folder is there.
    Files::stored().write("words", "");
  }

  std::string share(const ShareContent& content) {
    log.clear();
    ShareSheet::instance().share(content);
    // The loop stops as soon as log holds something, so ", closed" has to come in the same
    // delivery as the word before it.
    for (int i = 0; i < 2000 && log.empty(); ++i) {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      Jobs::instance().deliver();
    }
    return log;
  }

  std::string log;

 private:
  const std::string path_;
};

TEST_F(ShareSheetTest, OpensAMailWithThePictureAttached) {
  installMailProgram();
  const auto picture = std::make_shared<Bitmap>(4, 4);
  // The backticks must arrive unchanged. Text and address become one body with an empty line
  // between them, and the picture is attached as a file.
  EXPECT_EQ(share({"Look; `id`", picture, "http://a.b", {}}), "to mail, closed");
  EXPECT_EQ(Files::stored().readText("words"),
            "--utf8\n--body\nLook; `id`\n\nhttp://a.b\n--attach\n" +
                Files::cached().path("shared/picture.png") + "\n");
  EXPECT_TRUE(Files::cached().exists("shared/picture.png"));
}

TEST_F(ShareSheetTest, SendsLongTextsAsAFile) {
  installMailProgram();
  // Linux takes at most 128 KiB in a single argument, so 300000 letters can't be handed over as a
  // word.
  const std::string diagnostics(300000, 'x');
  EXPECT_EQ(share({diagnostics, nullptr, "", {}}), "to mail, closed");
  EXPECT_EQ(Files::cached().readText("shared/text.txt"), diagnostics);
}

TEST_F(ShareSheetTest, FailsWithoutAMailProgram) {
  EXPECT_EQ(share({"Look", nullptr, "", {}}), "failed, closed");
}

}  // namespace
}  // namespace engine
