#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <fstream>

#include "appconfig/URLs.h"
#include "engine/base/Json.h"
#include "engine/data/DiskSync.h"
#include "engine/data/Jobs.h"
#include "engine/data/ScriptedHttp.h"
#include "external/API.h"
#include "server/ServedHttp.h"
#include "serverapi/TarsoAPI.h"
#include "tests/engine/data/ForkProcess.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {
namespace {

using engine::Json;

/// The program tarso-server while it runs.
class RunningServer {
 public:
  explicit RunningServer(const std::string& folder) {
    int output[2];
    if (::pipe(output) != 0) throw engine::Error("no pipe can be opened");
    process_ = engine::forkProcess();
    if (process_ == 0) {
      ::dup2(output[1], STDOUT_FILENO);
      ::execl(SERVER_PROGRAM, SERVER_PROGRAM, "--port", "0", "--data", folder.c_str(), nullptr);
      ::_exit(1);
    }
    ::close(output[1]);
    FILE* lines = ::fdopen(output[0], "r");
    char line[200] = "";
    if (std::fgets(line, sizeof line, lines)) address = line;
    std::fclose(lines);
    address = address.substr(std::min(address.find("http://"), address.size()));
    address.erase(address.find_last_not_of('\n') + 1);
  }
  ~RunningServer() {
    ::kill(process_, SIGTERM);
    ::waitpid(process_, nullptr, 0);
  }

  std::string address;

 private:
  pid_t process_ = 0;
};

class TwoGamesTest : public engine::TemporaryFiles {
 protected:
  static constexpr char CLUE[] = "HELLO FROM AFAR";

  ~TwoGamesTest() override { URLs::setServer(""); }

  /// The code under which the puzzle is found.
  static std::string sendPuzzle() {
    std::ifstream file(PACKAGES "/package/online/everyday.json");
    Json puzzle = Json::parse(file)["puzzles"][0];
    puzzle["clue"] = CLUE;
    std::string code;
    API::tarsoAPI().saveUGCPuzzle(engine::writeJson(puzzle),
                                  [&](const Json& reply) { code = reply["res"]["code"]; });
    engine::Jobs::instance().finishAll();
    engine::Services::dropAll();
    engine::DiskSync::finish();
    return code;
  }

  /// In a process of its own, by a link to the puzzle.
  bool opensPuzzle(const std::string& code, const std::string& options) const {
    const std::string script = folder + "/script";
    std::ofstream(script) << "wait 4\nopen tarso://open?code=" << code << "\nwait 4\nexpect \""
                          << CLUE << "\"\n";
    return std::system(("\"" DRIVE_PROGRAM "\" " + options + " " + script).c_str()) == 0;
  }
};

TEST_F(TwoGamesTest, APuzzleOfOneReachesTheOtherThroughTheirServer) {
  const RunningServer server(folder + "/server");
  URLs::setServer(server.address);
  const std::string code = sendPuzzle();
  ASSERT_NE("", code);
  EXPECT_TRUE(opensPuzzle(code, "--data " + folder + "/second --server " + server.address));
}

TEST_F(TwoGamesTest, WithoutAServerAGameFindsItsOwnPuzzleAfterARestart) {
  engine::provide<engine::Http, ServedHttp>(engine::make<engine::ScriptedHttp>());
  const std::string code = sendPuzzle();
  ASSERT_NE("", code);
  EXPECT_TRUE(opensPuzzle(code, "--data " + folder + "/stored"));
}

}  // namespace
}  // namespace tarso
