/*
 * Checks where a list puts its items, for both directions and for several items per line.
 * placesOf() builds a list with a gap of 9, arranges it and returns the positions of the items,
 * which follow from the sizes set on them.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/controls/ListArranger.h"
#include "engine/controls/ListItem.h"
#include "engine/display/Quad.h"

namespace engine {
namespace {

std::vector<Point> placesOf(Orientation orientation, int itemsPerLine,
                            const std::vector<Point>& sizes) {
  const auto holder = make<Sprite>();
  const auto list = make<ListArranger>(holder, make<Sprite>(), orientation);
  list->setItemsPerLine(itemsPerLine);
  list->setGap(9);
  for (const Point size : sizes) {
    const auto item = make<ListItem>();
    item->addChild(make<Quad>(500, 500));  // what it shows doesn't count
    item->setSize(size.x, size.y);
    list->add(item);
  }
  list->arrange();
  // The list hangs its container into the holder by itself.
  EXPECT_EQ(holder.get(), list->container()->parent());
  std::vector<Point> places;
  for (const auto& item : list->items()) places.push_back(item->position());
  return places;
}

TEST(ListArranger, PlacesItemsByTheirNominalSizes) {
  using testing::ElementsAre;
  // The second item starts at 60 + 9 = 69 and the third at 69 + 40 + 9 = 118.
  EXPECT_THAT(placesOf(Orientation::Vertical, 1, {{307, 60}, {307, 40}, {307, 60}}),
              ElementsAre(Point{0, 0}, Point{0, 69}, Point{0, 118}));
  EXPECT_THAT(placesOf(Orientation::Horizontal, 1, {{260, 260}, {260, 260}}),
              ElementsAre(Point{0, 0}, Point{269, 0}));
  // With two per line the columns stack on their own: the third item lies below the first at 100 +
  // 9, the fourth below the shorter second at 50 + 9.
  EXPECT_THAT(placesOf(Orientation::Vertical, 2, {{148, 100}, {148, 50}, {148, 100}, {148, 100}}),
              ElementsAre(Point{0, 0}, Point{157, 0}, Point{0, 109}, Point{157, 59}));
}

TEST(ListArranger, TakesItemsOut) {
  const auto list = make<ListArranger>(make<Sprite>(), make<Sprite>(), Orientation::Vertical);
  const auto first = make<Quad>(10, 10), second = make<Quad>(10, 10);
  list->add(first);
  list->add(second);
  list->remove(first.get());
  list->arrange();
  EXPECT_EQ(nullptr, first->parent());
  // The item that is left is placed as if it had been the first.
  EXPECT_EQ(0, second->y());
}

}  // namespace
}  // namespace engine
