/*
 * Opens a new mail through xdg-email, with the text and link as its body and the picture as an
 * attachment. Attachments are written to the cached files first, under fixed names. The exit
 * status of the program then decides between completed and failed, and closed follows either.
 */
#include "engine/device/ShareSheet.h"

#include "engine/base/Services.h"
#include "engine/data/Files.h"
#include "engine/device/Program.h"
#include "engine/platform/PictureFile.h"

namespace engine {
namespace {

constexpr std::size_t LONGEST_BODY = 4000;  // mail programs refuse or cut what is much longer
constexpr const char* TEXT = "shared/text.txt";
constexpr const char* PICTURE = "shared/picture.png";

}  // namespace

ShareSheet& ShareSheet::instance() { return service<ShareSheet>(); }

void ShareSheet::share(const ShareContent& content) {
  const Files& files = Files::cached();
  std::vector<std::string> words = {"xdg-email", "--utf8"};
  std::string body = content.text;
  if (!content.link.empty()) body += "\n\n" + content.link;
  // The size is counted in bytes, link included: a body of 4000 goes on the command line, one of
  // 4001 into a text file that is attached.
  if (body.size() <= LONGEST_BODY)
    words.insert(words.end(), {"--body", body});
  else if (files.write(TEXT, body))
    words.insert(words.end(), {"--attach", files.path(TEXT)});
  if (content.picture && files.write(PICTURE, encodePng(*content.picture))) {
    words.insert(words.end(), {"--attach", files.path(PICTURE)});
  }
  // The status doesn't tell whether the player sent the mail, so cancelled is not used here.
  runProgram(words, ProgramOutput::Ignored, {this, [this](const ProgramResult& result) {
                                               if (result.status == 0)
                                                 completed.dispatch("mail");
                                               else
                                                 failed.dispatch();
                                               closed.dispatch();
                                             }});
}

}  // namespace engine
