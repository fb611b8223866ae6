#pragma once

#include <memory>

#include "engine/base/Object.h"

namespace engine {
class Sprite;
class TextInput;
}  // namespace engine

namespace tarso {

class AdminButton;
class AdminButtonHolder;

/// Where an admin types the day that the game is to take for today. It draws into the holder of a
/// tool, whose buttons stay with that one.
class JumpToDateView : public engine::Object {
 public:
  JumpToDateView(double x, double y, AdminButtonHolder& holder);

  void destroy();

 protected:
  void init() override;

 private:
  void drawField();
  std::shared_ptr<AdminButton> addButton(const char* label, double x, double y, double width,
                                         double height);
  void addDay();
  void apply();

  const double destX_;
  const double destY_;
  AdminButtonHolder& adminButtonHolder_;
  double date_;  // the last one that the view wrote itself, whatever was typed since
  std::shared_ptr<engine::Sprite> field_;
  std::shared_ptr<engine::TextInput> destDateTi_;
  std::shared_ptr<AdminButton> datePlusButton_;
  std::shared_ptr<AdminButton> applyButton_;
};

}  // namespace tarso
