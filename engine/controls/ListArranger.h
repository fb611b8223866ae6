#pragma once

#include <memory>
#include <vector>

#include "engine/controls/Orientation.h"
#include "engine/display/Sprite.h"

namespace engine {

/// Places items one after another, by their widths and heights, from the top left corner of their
/// container on.
class ListArranger : public Object {
 public:
  /// The items become children of `items`, and that one of `holder`, which may be the only other
  /// owner.
  ListArranger(std::shared_ptr<Sprite> holder, std::shared_ptr<Sprite> items,
               Orientation orientation);

  /// Lines follow each other along the list; several items stand side by side in one.
  void setItemsPerLine(int count) { itemsPerLine_ = static_cast<std::size_t>(count); }
  void setGap(double gap) { gap_ = gap; }

  void add(const std::shared_ptr<DisplayObject>& item);
  void remove(const DisplayObject* item);

  /// To be called when items were added or removed, or have other sizes.
  void arrange();

  const std::vector<std::shared_ptr<DisplayObject>>& items() const { return list_; }
  const std::shared_ptr<Sprite>& container() const { return items_; }

 private:
  std::shared_ptr<Sprite> holder_;
  std::shared_ptr<Sprite> items_;
  Orientation orientation_;
  std::size_t itemsPerLine_ = 1;
  double gap_ = 0;
  std::vector<std::shared_ptr<DisplayObject>> list_;
};

}  // namespace engine
