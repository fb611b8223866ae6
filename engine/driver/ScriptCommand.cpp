/*
 * Turns the words of a driver's script into calls of Driver. Each entry of the table pairs a name
 * and its help with a function that gets the words after that name, checks their number and form,
 * and answers whether the command could be done. Commands of numbers alone go through withNumbers,
 * the others read their words themselves. Some failures also print a reason through driver.fail;
 * the rest just answer false.
 */
#include "engine/driver/ScriptCommand.h"

#include <cctype>
#include <cstdlib>
#include <map>

#include "engine/app/Application.h"
#include "engine/base/Text.h"
#include "engine/device/ScriptedDevice.h"
#include "engine/driver/Driver.h"
#include "engine/sound/Mixer.h"

namespace engine {
namespace {

using Words = std::vector<std::string>;
using Numbers = std::vector<double>;

// A word counts only when strtod uses it up: "12" passes, "12px" stops at the p and fails. An
// empty word has to be tested apart, as its end looks like that of a number read in full. After a
// failure `numbers` still holds what was read so far.
bool readNumbers(const Words& words, Numbers& numbers) {
  for (const std::string& word : words) {
    char* end = nullptr;
    numbers.push_back(std::strtod(word.c_str(), &end));
    if (word.empty() || *end) return false;
  }
  return true;
}

/// For commands that take numbers alone.
template <class Call>
auto withNumbers(std::size_t count, Call call) {
  // The call comes only after every word has been read, so a command with one bad number does
  // nothing at all. The functions below index their numbers unchecked and rely on `count`: drag
  // reads n[4] and so needs 5.
  return [count, call](Driver& driver, const Words& words) {
    Numbers numbers;
    if (words.size() != count || !readNumbers(words, numbers)) return false;
    call(driver, numbers);
    return true;
  };
}

void waitFor(Driver& driver, const Numbers& n) { driver.wait(n[0]); }
void drag(Driver& driver, const Numbers& n) { driver.drag({n[0], n[1]}, {n[2], n[3]}, n[4]); }
// The cast drops a fraction, so 1.9 is finger 1.
void press(Driver& driver, const Numbers& n) { driver.press(static_cast<int>(n[0]), {n[1], n[2]}); }
void move(Driver& driver, const Numbers& n) { driver.move(static_cast<int>(n[0]), {n[1], n[2]}); }
void lift(Driver& driver, const Numbers& n) { driver.lift(static_cast<int>(n[0])); }
void wheel(Driver& driver, const Numbers& n) { driver.wheel({n[0], n[1]}, n[2]); }
void suspend(Driver& driver, const Numbers&) { driver.suspend(); }
void resume(Driver& driver, const Numbers&) { driver.resume(); }
void rotate(Driver& driver, const Numbers&) { driver.rotate(); }

bool failUnseen(Driver& driver, const std::string& textOrName) {
  return driver.fail("nobody sees \"" + textOrName + "\"");
}

bool tap(Driver& driver, const Words& words) {
  // A single word is always taken as a text or name, even if it is a number: "tap 5" looks for
  // "5". Two words must both be numbers, so a text with a blank in it has to arrive as one word.
  if (words.size() == 1) return driver.tapOn(words[0]) || failUnseen(driver, words[0]);
  Numbers place;
  if (words.size() != 2 || !readNumbers(words, place)) return false;
  driver.tap({place[0], place[1]});
  return true;
}

bool expect(Driver& driver, const Words& words) {
  // Looks once and lets no time pass for the text to appear, so a script has to wait before it.
  return words.size() == 1 && (driver.find(words[0]) || failUnseen(driver, words[0]));
}

/// "move 1 X Y lift 1" are two commands.
bool touchTogether(Driver& driver, const Words& words) {
  std::vector<Words> commands;
  for (const std::string& word : words) {
    const bool isTouch = word == "press" || word == "move" || word == "lift";
    // Each touch word opens a new command and the words after it join that one: "move 1 5 5 lift
    // 1" becomes {move, 1, 5, 5} and {lift, 1}. A word before the first touch word rejects the
    // whole line before any finger has moved.
    if (isTouch) commands.emplace_back();
    if (commands.empty()) return false;
    commands.back().push_back(word);
  }
  bool done = !commands.empty();
  driver.together([&] {
    // Each part runs as a command of its own, so its numbers are checked there. After the first
    // that fails the rest are skipped, but those before it have been carried out.
    for (const Words& command : commands) done = done && driver.execute(command);
  });
  return done;
}

bool type(Driver& driver, const Words& words) {
  // The words are put together again with one blank between them.
  driver.type(join(words, " "));
  return true;
}

// The code of a named key, or of a single character in upper case, so "a" and "A" are the same
// key. 0 stands for a name that is not known, which makes the command fail.
unsigned keyNamed(const std::string& name) {
  static const std::map<std::string, unsigned> CODES = {
      {"back", KEY_BACK},   {"menu", KEY_MENU},           {"paste", KEY_PASTE},
      {"enter", KEY_ENTER}, {"backspace", KEY_BACKSPACE}, {"delete", KEY_DELETE},
      {"left", KEY_LEFT},   {"right", KEY_RIGHT},         {"up", KEY_UP},
      {"down", KEY_DOWN},   {"home", KEY_HOME},           {"end", KEY_END},
      {"tab", KEY_TAB},     {"space", KEY_SPACE},         {"escape", KEY_BACK}};
  const auto found = CODES.find(name);
  if (found != CODES.end()) return found->second;
  return name.size() == 1 ? static_cast<unsigned char>(std::toupper(name[0])) : 0;
}

bool key(Driver& driver, const Words& words) {
  const unsigned code = words.size() == 1 ? keyNamed(words[0]) : 0;
  if (code) driver.key(code);
  return code != 0;
}

bool open(Driver& driver, const Words& words) {
  if (words.size() == 1) driver.open(words[0]);
  return words.size() == 1;
}

/// What the player does with the open share sheet: "completed mail".
bool endShare(const Words& words) {
  using Sheet = ScriptedShareSheet;
  static const std::map<std::string, Sheet::End> WAYS = {{"completed", Sheet::End::Completed},
                                                         {"cancelled", Sheet::End::Cancelled},
                                                         {"failed", Sheet::End::Failed}};
  const auto way = words.empty() ? WAYS.end() : WAYS.find(words[0]);
  // Only a completed share can name a program: "completed mail" passes, "failed mail" is refused.
  const bool namesProgram = words.size() == 2 && words[0] == "completed";
  if (way == WAYS.end() || (words.size() != 1 && !namesProgram)) return false;
  // Only the scripted sheet can be ended from here; with any other the cast gives null and the
  // command fails.
  auto* sheet = dynamic_cast<Sheet*>(&ShareSheet::instance());
  if (!sheet) return false;
  return namesProgram ? sheet->end(way->second, words[1]) : sheet->end(way->second);
}

bool endShareAndStep(Driver& driver, const Words& words) {
  if (!endShare(words)) return driver.fail("no such end, or nothing is being shared");
  // One step passes after the end of the sheet, so the next command comes a frame later. A refused
  // end takes no time.
  driver.wait(Application::STEP);
  return true;
}

/// Without a file he picks none.
bool choosePhoto(Driver&, const Words& words) {
  auto* photos = dynamic_cast<ScriptedPhotoLibrary*>(&PhotoLibrary::instance());
  if (!photos || words.size() > 1) return false;
  // The choice stays until the next such command; an empty name stands for no photo.
  photos->photo = words.empty() ? "" : words[0];
  return true;
}

bool printSounds(Driver& driver, const Words& words) {
  // Printing comes before the check for surplus words, so a line with too many still takes and
  // prints the sounds, then answers false.
  for (const auto& [file, volume] : Mixer::instance().takePlayed()) {
    driver.out() << file << " " << volume << "\n";
  }
  return words.empty();
}

bool printTree(Driver& driver, const Words& words) {
  driver.out() << driver.tree();
  return words.empty();
}

bool printMisfits(Driver& driver, const Words& words) {
  driver.out() << driver.misfits();
  return words.empty();
}

bool shoot(Driver& driver, const Words& words) {
  // A wrong number of words fails without a reason; a file that can't be written is named.
  return words.size() == 1 && (driver.shot(words[0]) || driver.fail("can't write " + words[0]));
}

}  // namespace

const std::vector<ScriptCommand>& ScriptCommand::all() {
  // Built at the first call and kept until the program ends, so references to it stay valid. The
  // number given to withNumbers must cover the highest index its function reads.
  static const std::vector<ScriptCommand> commands = {
      {"wait", "SECONDS", "lets the game go on", withNumbers(1, waitFor)},
      {"tap", "\"TEXT\" | X Y", "on what shows that text or has that name, or on a place", tap},
      {"drag", "X Y TO-X TO-Y SECONDS", "with finger 1", withNumbers(5, drag)},
      {"press", "FINGER X Y", "fingers are numbers of your choice", withNumbers(3, press)},
      {"move", "FINGER X Y", "", withNumbers(3, move)},
      {"lift", "FINGER", "", withNumbers(1, lift)},
      {"together", "move 1 X Y lift 1 ...", "several of the three above within one frame",
       touchTogether},
      {"wheel", "X Y NOTCHES", "of a mouse that points there; away from the player, or less than 0",
       withNumbers(3, wheel)},
      {"type", "TEXT", "into the text that has the focus", type},
      {"key", "back|menu|enter|A...", "down and up", key},
      {"suspend", "", "the game goes to the background", withNumbers(0, suspend)},
      {"resume", "", "and comes back", withNumbers(0, resume)},
      {"rotate", "", "a quarter turn of the device", withNumbers(0, rotate)},
      {"open", "ADDRESS", "as a link to the game that the player followed", open},
      {"share", "END [PROGRAM]", "of the open share sheet: completed, cancelled or failed",
       endShareAndStep},
      {"photo", "[FILE]", "what the player picks from his photos from now on; at first nothing",
       choosePhoto},
      {"expect", "\"TEXT\"", "stops unless the player sees that text, or what has that name",
       expect},
      {"sounds", "", "prints what was played since the last time, and how loud", printSounds},
      {"tree", "", "prints the display list", printTree},
      {"misfits", "", "prints the texts that are cut, broken within a word or shrunk too far",
       printMisfits},
      {"shot", "FILE", "writes a picture of the window, a PNG", shoot}};
  return commands;
}

}  // namespace engine
