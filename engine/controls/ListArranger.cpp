#include "engine/controls/ListArranger.h"

namespace engine {

ListArranger::ListArranger(std::shared_ptr<Sprite> holder, std::shared_ptr<Sprite> items,
                           Orientation orientation)
    : holder_(std::move(holder)), items_(std::move(items)), orientation_(orientation) {}

void ListArranger::add(const std::shared_ptr<DisplayObject>& item) {
  list_.push_back(item);
  items_->addChild(item);
}

void ListArranger::remove(const DisplayObject* item) {
  std::erase_if(list_, [item](const auto& held) { return held.get() == item; });
  items_->removeChild(item);
}

void ListArranger::arrange() {
  if (items_->parent() != holder_.get()) holder_->addChild(items_);
  const bool vertical = orientation_ == Orientation::Vertical;
  for (std::size_t i = 0; i < list_.size(); ++i) {
    Point place;
    if (i % itemsPerLine_ > 0) {  // beside the one before
      const DisplayObject& before = *list_[i - 1];
      (vertical ? place.x : place.y) =
          gap_ + (vertical ? before.x() + before.width() : before.y() + before.height());
    }
    if (i >= itemsPerLine_) {  // after the one in the line before
      const DisplayObject& above = *list_[i - itemsPerLine_];
      (vertical ? place.y : place.x) =
          gap_ + (vertical ? above.y() + above.height() : above.x() + above.width());
    }
    list_[i]->setPosition(place);
  }
}

}  // namespace engine
