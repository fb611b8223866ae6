/*
 * Builds demonstration pages for tweens, a movie, a light effect, touch gestures and a long
 * scrolling list. Scenes are constants that pair a title with a function, and that function fills
 * the page it is given. Buttons run long after the function has returned, so their lambdas hold
 * shared pointers to what they act on, not references to locals.
 */
#include <string>

#include "appearance/Colours.h"
#include "engine/controls/ListArranger.h"
#include "engine/display/Properties.h"
#include "engine/display/Quad.h"
#include "engine/display/Stage.h"
#include "engine/display/gestures/TapGesture.h"
#include "engine/display/gestures/TransformGesture.h"
#include "engine/motion/Tween.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "gallery/SamplePicture.h"
#include "particles/NiceLayeredShine.h"
#include "ui/scroller/SettingsScrollerButton.h"

namespace tarso {
namespace {

using engine::make;
namespace ease = engine::ease;

const GalleryScene EASINGS("Engine: motion", [](GalleryPage& page) {
  std::vector<std::pair<std::shared_ptr<engine::Quad>, engine::Easing>> runners;
  // Only the first entry names std::pair, and the braced ones after it are converted to its type.
  // An entry put in front of it has to spell the type out too.
  for (const auto& [name, easing] : {std::pair("linear", &ease::linear),
                                     {"quadIn", &ease::quadIn},
                                     {"quadOut", &ease::quadOut},
                                     {"cubicInOut", &ease::cubicInOut},
                                     {"quintOut", &ease::quintOut},
                                     {"expoOut", &ease::expoOut},
                                     {"backOut", &ease::backOut}}) {
    page.startLine();
    const auto track = make<engine::Sprite>();
    track->addChild(make<engine::Quad>(290, 14, Colours::ROW_PAPER));
    // Runner and easing are stored together so that one press can restart the whole set. The
    // runner is 14 wide and stops at 250, so its right edge reaches 264 of the track's 290,
    // leaving 26 for an easing that overshoots.
    runners.emplace_back(track->addChild(make<engine::Quad>(14, 14, Colours::UI_BLUE)), easing);
    page.add(name, track);
  }
  page.startLine();
  const auto run = [runners] {
    for (const auto& [runner, easing] : runners) {
      // A press in mid-run would otherwise leave the earlier tween competing with the new one for
      // the same X.
      engine::stopTweens(runner.get());
      runner->setX(0);
      engine::tween(runner, 1).to(engine::X, 250).ease(easing);
    }
  };
  page.offer("RUN", run);
  run();
});

const GalleryScene MOVIES("Engine: movies", [](GalleryPage& page) {
  page.setGround(Colours::STRIP);
  const auto busy = page.add("plays", Atlases::mcCommon().createMovie("Busy", true));
  page.offer("STOP", [busy] { busy->stop(); });
  page.offer("PLAY", [busy] { busy->play(); });
  page.offer("ONCE", [busy] { busy->playOnce(); });
  page.offer("FIRST FRAME", [busy] { busy->goTo(engine::Movie::FIRST_FRAME); });
});

std::shared_ptr<SettingsScrollerButton> createRow(const std::string& label) {
  return make<SettingsScrollerButton>(label, "", "", "IconSound");
}

const GalleryScene SHINES("Engine: bands of light", [](GalleryPage& page) {
  const auto row = page.add("", createRow("Look here"));
  // The closure owns the current shine, hence mutable. A further press builds the new shine first,
  // and the assignment then lets go of the one before.
  page.offer("SHINE", [row, shine = std::shared_ptr<NiceLayeredShine>()]() mutable {
    shine = make<NiceLayeredShine>(row, NiceLayeredShine::Options{});
  });
});

/// Moves, turns and sizes what it holds with the fingers.
class Handled : public engine::Sprite {
 protected:
  void init() override {
    Sprite::init();
    picture_ = addChild(createSamplePicture());
    picture_->setPivot(35, 35);
    fingers_ = make<engine::TransformGesture>(*this);
    fingers_->changed.add(this, &Handled::follow);
    taps_ = make<engine::TapGesture>(*this, 2);
    taps_->recognised.add(this, &Handled::reset);
    // Touches on the picture stop here and do not travel on to the sprites that contain this one.
    touched.add([](engine::TouchEvent& event) { event.stopPropagation(); });
  }

 private:
  // Treats the gesture's values as changes since the last call: offset and rotation are added,
  // scale is multiplied, so two steps of 1.1 give 1.21. It needs a stage, so it can run only while
  // this sprite is on one.
  void follow(const engine::TransformGesture& gesture) {
    // Turns pixels into points: at 2.0 pixels a point, an offset of 10 moves the picture by 5.
    const double points = 1 / stage()->pixelsAPoint();
    picture_->setPosition(picture_->position() + gesture.offset() * points);
    picture_->setScale(picture_->scaleX() * gesture.scale());
    picture_->setRotation(picture_->rotation() + gesture.rotation());
  }
  // Undoes size and turn only; the picture stays where it was pushed.
  void reset() {
    picture_->setScale(1);
    picture_->setRotation(0);
  }

  std::shared_ptr<engine::Image> picture_;
  std::shared_ptr<engine::TransformGesture> fingers_;
  std::shared_ptr<engine::TapGesture> taps_;
};

const GalleryScene GESTURES("Engine: gestures", [](GalleryPage& page) {
  page.cover(make<Handled>())->setPosition(160, 250);
  page.say("One finger pushes, two turn and size it, two taps reset it");
});

class LongList : public ScrollingScreen {
 protected:
  void addItems() override {
    for (int i = 1; i <= 500; ++i) {
      list().add(createRow("Row " + std::to_string(i)));
    }
    // Called once after the last row, not 500 times inside the loop.
    updateListSize();
  }
};

const GalleryScene LONG_LIST("Engine: a list of 500 rows",
                             [](GalleryPage& page) { page.cover(make<LongList>()); });

}  // namespace
}  // namespace tarso
