/*
 * Checks how display objects are placed, measured, moved between parents and destroyed. Measures
 * run through the whole tree, so a change deep inside has to reach the parents. Joining or leaving
 * a stage is told to each member, and the listeners may add, destroy or throw while that news is
 * still going round.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <numbers>

#include "engine/base/Error.h"
#include "engine/display/Quad.h"
#include "engine/display/Sprite.h"
#include "engine/display/Stage.h"

namespace engine {
namespace {

using testing::ElementsAre;

TEST(DisplayObject, PlacesItsPivotAndReadsBackWhatWasSet) {
  const auto quad = make<Quad>(10, 20);
  quad->setPivot(5, 10);
  quad->setPosition(100.1, 50);
  quad->setScaleX(-1);
  quad->setRotation(std::numbers::pi / 2);
  // The comparison is exact, so what was set has to come back without rounding.
  EXPECT_EQ(100.1, quad->x());
  EXPECT_EQ(-1, quad->scaleX());
  EXPECT_NEAR(100.1, quad->toGlobal({5, 10}).x, 1e-9);
  // mirrored first, then turned clockwise: the left edge comes to lie below
  const Point corner = quad->toGlobal({0, 0});
  // The corner is (-5, -10) from the pivot. Mirrored it is (5, -10), and a quarter turn makes that
  // (10, 5), which added to the position gives (110.1, 55).
  EXPECT_NEAR(110.1, corner.x, 1e-9);
  EXPECT_NEAR(55, corner.y, 1e-9);
  EXPECT_NEAR(0, (quad->toLocal(corner) - Point{0, 0}).length(), 1e-9);
}

TEST(DisplayObject, ScalesWhenItsSizeIsSet) {
  const auto holder = make<Sprite>();
  const auto quad = holder->addChild(make<Quad>(10, 20));
  quad->setWidth(40);
  // The quad is 20 high, so a height of 5 makes the scale 0.25. The widened quad counts towards
  // the holder's width in turn.
  holder->setHeight(5);
  EXPECT_EQ(4, quad->scaleX());
  EXPECT_EQ(40, holder->width());
  EXPECT_EQ(0.25, holder->scaleY());
  quad->removeFromParent();
  // With a scale of 0 the present width is 0, so the new scale can't be found by dividing by it.
  quad->setScaleX(0);
  quad->setWidth(30);
  EXPECT_EQ(30, quad->width()) << "also without a parent";
}

TEST(Sprite, MeasuresHiddenAndTurnedChildren) {
  const auto holder = make<Sprite>();
  const auto quad = holder->addChild(make<Quad>(10, 10));
  const auto hidden = holder->addChild(make<Quad>(10, 10));
  hidden->setPosition(90, 0);
  hidden->setVisible(false);
  EXPECT_EQ((Rect{0, 0, 100, 10}), holder->bounds(nullptr));
  hidden->setX(40);
  EXPECT_EQ(50, holder->width());
  quad->setRotation(std::numbers::pi / 4);
  // Turned about its corner, the square reaches sqrt(50), about 7.07, to the left of 0, while the
  // hidden quad still ends at 50.
  EXPECT_NEAR(50 + std::sqrt(50), holder->bounds(nullptr).width, 1e-9);
  const auto outer = make<Sprite>();
  outer->addChild(holder);
  // The two turns cancel out, so the square stands upright again and is 10 wide. Turning the
  // holder's box of 14.14 instead would give 20.
  holder->setRotation(-std::numbers::pi / 4);
  hidden->removeFromParent();
  EXPECT_NEAR(10, outer->width(), 1e-9) << "tight around what is drawn, not around a box in a box";
}

TEST(Sprite, MeasuresWhatChangesInsideATurnedChild) {
  const auto outer = make<Sprite>();
  const auto turned = outer->addChild(make<Sprite>());
  const auto quad = turned->addChild(make<Quad>(10, 10));
  turned->setRotation(std::numbers::pi / 4);
  EXPECT_NEAR(std::sqrt(200), outer->width(), 1e-9);
  // The width is the diagonal of the square, which doubles with it. The outer sprite has to
  // notice, although only a grandchild changed.
  quad->setScale(2);
  EXPECT_NEAR(std::sqrt(800), outer->width(), 1e-9);
}

TEST(Sprite, MovesAChildFromItsOldParent) {
  const auto one = make<Sprite>(), other = make<Sprite>();
  const auto a = one->addChild(make<Quad>(1, 1)), b = one->addChild(make<Quad>(1, 1));
  // Adding a child that is already there moves it to the end and doesn't list it twice.
  one->addChild(a);
  EXPECT_THAT(one->children(), ElementsAre(b, a));
  // An index beyond the last child is accepted.
  other->addChildAt(a, 7);
  EXPECT_THAT(one->children(), ElementsAre(b));
  EXPECT_EQ(other.get(), a->parent());
  // a has another parent by now, so its old one must leave it alone.
  one->removeChild(a);
  EXPECT_EQ(other.get(), a->parent());
  EXPECT_THROW(other->addChild(other), Error);
}

TEST(Sprite, TellsEachMemberOnceWhenItComesToTheStageAndNotWhenItMovesThere) {
  const auto stage = make<Stage>();
  const auto holder = make<Sprite>(), other = make<Sprite>(), late = make<Sprite>();
  const auto inner = holder->addChild(make<Sprite>());
  std::vector<std::string> told;
  const auto listen = [&](const std::shared_ptr<Sprite>& sprite, const std::string& name) {
    sprite->addedToStage.add([&told, name] { told.push_back("+" + name); });
    sprite->removedFromStage.add([&told, name] { told.push_back("-" + name); });
  };
  listen(holder, "holder");
  // late joins while the news is going round. It is told on arrival and must not be told again
  // when the turn comes to inner, its parent.
  holder->addedToStage.add([&] { inner->addChild(late); });
  listen(inner, "inner");
  listen(late, "late");
  stage->addChild(holder);
  EXPECT_THAT(told, ElementsAre("+holder", "+late", "+inner"));
  told.clear();
  stage->addChild(other);
  // inner goes from one parent on the stage to another there, so it neither leaves nor arrives.
  other->addChild(inner);
  EXPECT_TRUE(told.empty());
  // late is destroyed while its parent hears that it leaves, and still has to be told exactly
  // once.
  inner->removedFromStage.add([&] { late->destroy(); });
  other->removeFromParent();
  EXPECT_THAT(told, ElementsAre("-inner", "-late"));
}

TEST(DisplayObject, KeepsItsCompanionsUntilItIsDestroyed) {
  const auto stage = make<Stage>();
  const auto holder = stage->addChild(make<Sprite>()), panel = holder->addChild(make<Sprite>());
  struct Companion : Object {};
  auto companion = make<Companion>();
  const std::weak_ptr<Companion> watched = companion;
  // After the move the panel alone holds the companion, so watched shows when it lets go.
  panel->keep(std::move(companion));
  int heard = 0;
  panel->removedFromStage.add(panel.get(), [&] { ++heard; });
  stage->touched.add(panel.get(), [&] { ++heard; });
  // Leaving the stage is heard but ends nothing, as the panel can come back. destroy() on the
  // holder makes it leave again, heard as the second time, and then takes away the companion and
  // the listener on touched.
  holder->removeFromParent();
  EXPECT_FALSE(watched.expired());
  stage->addChild(holder);
  holder->destroy();
  EXPECT_EQ(2, heard) << "the last that it hears is that it leaves";
  EXPECT_TRUE(watched.expired());
  EXPECT_FALSE(stage->touched.hasListeners());
}

TEST(DisplayObject, IsCentredByWhatItShows) {
  const auto parent = make<Sprite>(), holder = parent->addChild(make<Sprite>());
  holder->addChild(make<Quad>(10, 10))->setPosition(-30, 5);
  holder->setPivot(3, 3);
  holder->setScale(2);
  centreIn(*holder, {100, 100, 40, 20});
  // The quad is 20 x 20 after scaling and the middle of the area is (120, 110), so it starts at
  // (110, 100), whatever the child's offset and the holder's pivot.
  EXPECT_EQ((Rect{110, 100, 20, 20}), parent->bounds(nullptr));
}

TEST(Sprite, TellsTheLaterRowsWhenOneFails) {
  UncaughtErrors::setReceiver([](const UncaughtError&) {});
  const auto stage = make<Stage>();
  const auto rows = make<Sprite>();
  int drawn = 0;
  for (int i = 0; i < 3; ++i) {
    const auto row = rows->addChild(make<Sprite>());
    // The middle row throws, and its error must go to the receiver without keeping the third from
    // being told.
    row->addedToStage.add([&drawn, i] { i == 1 ? throw Error("no such picture") : ++drawn; });
  }
  EXPECT_NO_THROW(stage->addChild(rows));
  EXPECT_EQ(2, drawn);
  UncaughtErrors::setReceiver({});
}

TEST(Sprite, DestroysItselfFromWithinItsOwnNews) {
  const auto stage = make<Stage>();
  auto panel = make<Sprite>();
  const auto content = panel->addChild(make<Quad>(1, 1));
  content->addedToStage.add([&] {
    panel->destroy();
    // This lets go of the test's own handle while addChild is still telling the panel's members,
    // so the panel has to be held elsewhere until that is over.
    panel.reset();
  });
  stage->addChild(panel);
  EXPECT_TRUE(stage->children().empty());
  EXPECT_EQ(nullptr, content->parent());
}

}  // namespace
}  // namespace engine
