#pragma once

#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <string>

#include "engine/data/Files.h"
#include "server/DealtPuzzles.h"
#include "server/KeptFiles.h"
#include "server/PlayersPuzzles.h"
#include "server/SentPictures.h"
#include "server/ServerMessages.h"
#include "server/SharedZips.h"

namespace tarso {

/// The makers' servers, all in one: what the game asks online is answered from the packages, and
/// from a folder that keeps what players and admins send. It opens no port: ServedHttp lets the
/// game ask it directly, and the program `tarso-server` lets several games share one.
///
/// May be asked on any thread.
class GameServer {
 public:
  struct Settings {
    std::map<std::string, engine::Files> packages;  ///< by the code of their edition
    engine::Files folder;
    std::string sharePage;                ///< address to which a puzzle's code is appended
    std::string adminPassword;            ///< empty: nobody is an admin
    unsigned seed = 0;                    ///< chance decides which codes players' puzzles get
    std::uintmax_t room = 2'000'000'000;  ///< bytes that the folder may hold
  };
  explicit GameServer(Settings settings);
  ~GameServer();

  ServerReply answer(ServerRequest request);

 private:
  struct Edition;
  using Page = std::function<ServerReply(const ServerRequest&)>;
  using Folder = std::function<ServerReply(const std::string& name, const ServerRequest&)>;

  void open(Edition& edition, const std::string& code);
  void openPuzzles();
  Page forAdmins(Page page) const;
  bool isAdmin(const ServerRequest& request) const;
  ServerReply ofDay(const ServerRequest& request);
  ServerReply ask(const ServerRequest& request);

  const Settings settings_;
  DealtPuzzles dealt_;
  KeptFiles kept_;
  PlayersPuzzles players_;
  const SentPictures sentPictures_;
  std::map<std::string, std::unique_ptr<Edition>> editions_;

  // Large files take a while, and must not hold up the rest: only `pages_` are answered one after
  // the other. The others may be asked at once, and lock what they change.
  std::map<std::string, Page> pages_;      // by their whole address
  std::map<std::string, Page> packaged_;   // the same
  std::map<std::string, Folder> folders_;  // by the beginning of their address
  std::mutex mutex_;
  SharedZips parcels_;
  SharedZips allParcels_;  // take longest, and hold up no others
};

}  // namespace tarso
