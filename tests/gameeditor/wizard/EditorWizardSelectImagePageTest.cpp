/*
 * Opens the image page with a photo library that follows a script, and notes in one string how the
 * page ends: the width of the bitmap it hands over, "denied", or "cancelled" with its reason. The
 * single test keeps one library through its four runs, so each run starts from the state the run
 * before has left.
 */
#include "engine/device/ScriptedDevice.h"
#include "engine/platform/PictureFile.h"
#include "gameeditor/wizard/EditorWizardSelectImagePage.h"
#include "tests/gameeditor/wizard/WizardFixture.h"

namespace tarso {

using engine::Authorisation;

/// Lets the game see the photos, or not, once it was asked.
struct GuardedPhotos : engine::ScriptedPhotoLibrary {
  Authorisation authorisation() const override { return state; }
  void requestAuthorisation() override {
    // The new state is set before the signal, so that a listener that asks again already gets the
    // answer.
    state = answer;
    authorisationChanged.dispatch();
  }
  Authorisation state = Authorisation::NotDetermined;
  Authorisation answer = Authorisation::Authorised;
};

struct EditorWizardSelectImagePageTest : WizardFixture {
  std::string open() {
    const auto page = engine::make<EditorWizardSelectImagePage>();
    std::string end;
    page->doneSignal.add([&](const auto& bitmap) { end += std::to_string(bitmap->width()); });
    page->deniedSignal.add([&] { end += "denied"; });
    page->cancelSignal.add([&](const std::string& why) { end += "cancelled: " + why; });
    screens->addChild(page);
    driver().wait(0.5);
    page->destroy();
    return end;
  }
};

TEST_F(EditorWizardSelectImagePageTest, EndsInOneOfItsWays) {
  const auto photos = engine::provide<engine::PhotoLibrary, GuardedPhotos>();
  photos->answer = Authorisation::Denied;
  EXPECT_EQ(open(), "denied");
  // The first run left the state at Denied, so it is put back for the page to ask again.
  photos->state = Authorisation::NotDetermined;
  photos->answer = Authorisation::Authorised;
  EXPECT_EQ(open(), "cancelled: ");
  photos->photo = engine::Files::stored().path("photo");
  EXPECT_EQ(open(), "cancelled: This is not a picture");
  engine::Files::stored().write("photo", engine::encodePng(engine::Bitmap(30, 5000)));
  // 30 came in and 25 comes out: so tall a picture is shrunk, and its width with it.
  EXPECT_EQ(open(), "25");
}

}  // namespace tarso
