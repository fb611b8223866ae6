/*
 * Covers the gallery page with a text entry panel and reports on the page what was entered once
 * the panel signals that it is done. A single flag, set when the panel is made, picks the labels,
 * the starting text and the input's height for the short or the long form.
 */
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "ports/Dialogs.h"
#include "screens/TextEnterScreen.h"

namespace tarso {
namespace {

class SamplePanel : public TextEnterScreen {
 public:
  explicit SamplePanel(bool multiline) : multiline_(multiline) {}

 protected:
  void drawContent() override {
    drawLabelAndInput({.label1 = multiline_ ? "The clue" : "Your name",
                       .label2 = multiline_ ? "What do all of the words have in common?" : "",
                       .multiline = multiline_,
                       .inputValue = multiline_ ? "Found at the beach" : "",
                       .maxChars = 40,
                       .restrict = STANDARD_RESTRICT_CHARACTERS});
  }
  double getInputHeightPortrait() const override { return multiline_ ? 60 : 30; }

 private:
  const bool multiline_;
};

void showPanel(GalleryPage& page, bool multiline) {
  const auto panel = page.cover(engine::make<SamplePanel>(multiline));
  // The page is given as the listener as well as captured by reference, so it has to outlive the
  // panel's signal or be removed from it.
  panel->doneSignal.add(&page, [&page](const std::string& text) { page.say("done: " + text); });
}

const GalleryScene TEXT_ENTRY("Text entry", [](GalleryPage& page) { showPanel(page, false); });
const GalleryScene TEXT_ENTRY_LONG("Text entry, several lines",
                                   [](GalleryPage& page) { showPanel(page, true); });

}  // namespace
}  // namespace tarso
