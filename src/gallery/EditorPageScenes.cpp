/*
 * Opens pages of the puzzle editor's wizard, and its toolbar, from buttons on a gallery page. A
 * press builds a new question over the page, so it can be tried again after it is answered.
 * offerText and offerChoice differ in the signal they listen to; both leave the rest to ask, which
 * reports the answer and removes the question.
 */
#include "engine/motion/AnimationClock.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "game/GameTypes.h"
#include "gameeditor/EditorUIUser.h"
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
  // The signal belongs to the question, so a shared pointer in this closure would make the
  // question keep itself alive. The answer comes by reference and is therefore read before the
  // question is destroyed.
  answered.add(&page, [&page, question = question.get()](const std::string& answer) {
    page.say("answered: " + answer);
    question->destroy();
  });
}

template <class Page, class... Values>
void offerText(GalleryPage& page, const char* label, Values... values) {
  // The values are copied into the closure, because the button is pressed long after offerText has
  // returned.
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

/// Until the board is done.
void showToolbar(GalleryPage& page) {
  const auto toolbar = page.cover(make<EditorUIUser>(GameTypes::WORD));
  toolbar->showInitialView(true);
  toolbar->wordLayoutSignal.add(&page, [&page, toolbar = toolbar.get()] {
    page.say("busy");
    toolbar->showUGCBusy();
    // No work is done while the toolbar looks busy; this delayed call alone ends that state.
    engine::delay(1, toolbar, &EditorUIUser::hideUGCBusy);
  });
  toolbar->finshedPuzzleDesignSignal.add(&page, [toolbar = toolbar.get()] { toolbar->destroy(); });
}

// The scene names GAME_ASSETS as its library, so Gallery::openScene has it loaded before the page
// is built.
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
      page.offer("TOOLBAR", [&page] { showToolbar(page); });
    },
    Atlases::GAME_ASSETS);

}  // namespace
}  // namespace tarso
