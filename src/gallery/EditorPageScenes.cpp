#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "gameeditor/wizard/EditorWizardAnswersPage.h"
#include "gameeditor/wizard/EditorWizardCluePage.h"
#include "gameeditor/wizard/EditorWizardFromPage.h"
#include "gameeditor/wizard/EditorWizardJigsawPage.h"
#include "gameeditor/wizard/EditorWizardNamePage.h"
#include "gameeditor/wizard/EditorWizardPrivacyPage.h"
#include "gameeditor/wizard/EditorWizardThemePage.h"
#include "resources/Backgrounds.h"

namespace tarso {
namespace {

using engine::make;

/// Until it is answered.
void ask(GalleryPage& page, const std::shared_ptr<engine::Sprite>& question,
         engine::Signal<const std::string&>& answered) {
  page.cover(question);
  answered.add(&page, [&page, question = question.get()](const std::string& answer) {
    page.say("answered: " + answer);
    question->destroy();
  });
}

template <class Page, class... Values>
void offerText(GalleryPage& page, const char* label, Values... values) {
  page.offer(label, [&page, values...] {
    const auto question = make<Page>(values...);
    ask(page, question, question->doneSignal);
  });
}

template <class Page>
void offerChoice(GalleryPage& page, const char* label) {
  page.offer(label, [&page] {
    const auto question = make<Page>();
    ask(page, question, question->finished);
  });
}

const GalleryScene EDITOR_PAGES(
    "Questions about a new puzzle",
    [](GalleryPage& page) {
      offerText<EditorWizardNamePage>(page, "NAME");
      offerText<EditorWizardFromPage>(page, "FROM");
      offerChoice<EditorWizardThemePage>(page, "THEME");
      offerText<EditorWizardCluePage>(page, "CLUE", "our camping trip", "next", false);
      offerText<EditorWizardCluePage>(page, "MYSTERY", "?Our CampiNG TriP", "done", false);
      offerText<EditorWizardAnswersPage>(
          page, "ANSWERS",
          "lantern campfire hammock boots tent stars rain owl torch marshmallow sausage "
          "mosquito blanket river moonlight");
      offerText<EditorWizardJigsawPage>(page, "IMAGE", "finch@7");
      offerChoice<EditorWizardPrivacyPage>(page, "PRIVACY");
    },
    Atlases::GAME_ASSETS);

}  // namespace
}  // namespace tarso
