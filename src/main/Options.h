#pragma once

#include <optional>
#include <string>
#include <vector>

namespace tarso {

/// What the programs are told on their command lines.
struct Options {
  std::string edition = "KT";
  std::string language;  ///< one of Languages; empty: the game speaks English, whatever was chosen
  int width = 640;
  int height = 1136;
  std::string data;    ///< folder of the player's data; empty: where the device keeps it
  std::string server;  ///< address of a tarso-server; empty: the game has its own
  std::string link;    ///< an address that the game was started with
  bool gallery = false;
  bool author = false;        ///< the game for those who write its packs; word editions
  bool adverts = false;       ///< cards that play the part of adverts, of which a desktop has none
  std::string packId;         ///< of a puzzle that opens at once; empty: the menu opens
  int puzzleIndex = 0;        ///< its place in the pack, from 0
  std::string jigsawPicture;  ///< of a jigsaw that is cut and opened at once; empty: none
  std::string jigsawMode;     ///< one or more of GameModeTypes, joined with "-"
  int jigsawSize = 0;         ///< in tiles a side; 0: as the mode has it
  int testMode = 0;           ///< one of Debug::TestMode
  bool help = false;

  // Of scripted runs alone.
  std::optional<unsigned long> seed;
  double wallMilliseconds = 0;  ///< 0: the present time
  std::string script;           ///< a file; empty: the standard input
};

/// Nothing, with `error` saying why, when the words make no sense. `scripted` allows what only
/// scripted runs know.
std::optional<Options> parseOptions(const std::vector<std::string>& words, bool scripted,
                                    std::string& error);

/// One line for each option.
std::string describeOptions(bool scripted);

}  // namespace tarso
