#pragma once

namespace tarso {

/// What a control offers that can be on or off.
class ISelectable {
 public:
  virtual ~ISelectable() = default;
  virtual void select() = 0;
  virtual void deselect() = 0;
};

}  // namespace tarso
