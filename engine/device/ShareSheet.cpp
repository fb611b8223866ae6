#include "engine/device/ShareSheet.h"

#include "engine/base/Services.h"
#include "engine/data/Files.h"
#include "engine/device/Program.h"
#include "engine/platform/PictureFile.h"

namespace engine {
namespace {

constexpr const char* PICTURE = "shared/picture.png";

}  // namespace

ShareSheet& ShareSheet::instance() { return service<ShareSheet>(); }

void ShareSheet::share(const ShareContent& content) {
  std::string body = content.text;
  if (!content.link.empty()) body += "\n\n" + content.link;
  std::vector<std::string> words = {"xdg-email", "--utf8", "--body", body};
  if (content.picture && Files::cached().write(PICTURE, encodePng(*content.picture))) {
    words.insert(words.end(), {"--attach", Files::cached().path(PICTURE)});
  }
  runProgram(words, ProgramOutput::Ignored, {this, [this](const ProgramResult& result) {
                                               if (result.status == 0)
                                                 completed.dispatch("mail");
                                               else
                                                 failed.dispatch();
                                               closed.dispatch();
                                             }});
}

}  // namespace engine
