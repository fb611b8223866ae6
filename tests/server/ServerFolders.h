/*
 * Delivers a minimal package of puzzles, news, packs and pictures before a test begins, and offers
 * settings for a server that reads this package and writes into a folder of the test. A test that
 * needs other contents has to deliver them before it starts its server.
 */
#pragma once

#include "engine/base/Json.h"
#include "server/GameServer.h"
#include "tests/persistance/StoreFixture.h"

namespace tarso {

/// A small package for the server, and what it keeps.
class ServerFolders : public StoreFixture {
 protected:
  ServerFolders() {
    deliver("online/beginners.json", puzzles(12));
    deliver("online/everyday.json", puzzles(120));
    deliver("online/top_five.json", puzzles(5));
    // The first item has an action that names the list top_five from above; the second has none.
    deliver("online/news.json",
            R"({"news_items":[
              {"title":"NEW","picture":"twist","body":"b","extra_data":{"action":"show_puzzles",
               "value":{"title":"FIVE","puzzles":"top_five"},"notification_text":"Play!"}},
              {"title":"OLD","picture":"quiet","body":"b"}]})");
    deliver("puzzles/packList.json",
            R"({"packs":[{"id":"a","name":"A","totalPuzzles":2,"modified":5}]})");
    // The two puzzles and the 5 agree with what packList.json says of this pack.
    deliver("puzzles/a.json", R"({"puzzles":[{"clue":"one"},{"clue":"two"}],"modified":5})");
    deliver("images/parcels/a/jigsaws/Cat_@1.jpg", "cat");
    deliver("images/news/twist_@2.jpg", "twist");
    deliver("backgrounds/2/BG_1_@2.jpg", "ground");
  }

  // The clue is the puzzle's index: puzzles(2) gives {"puzzles":[{"clue":"0"},{"clue":"1"}]}.
  static std::string puzzles(int count) {
    engine::Json list = engine::Json::array();
    for (int i = 0; i < count; ++i) list.push_back({{"clue", std::to_string(i)}});
    return engine::writeJson({{"puzzles", list}});
  }

  GameServer::Settings settings(const std::string& password = "") const {
    return {.packages = {{"KT", engine::Files::packaged()}},
            .folder = engine::Files::in(folder + "/server"),
            .sharePage = "https://share/?code=",
            .adminPassword = password};
  }
};

}  // namespace tarso
