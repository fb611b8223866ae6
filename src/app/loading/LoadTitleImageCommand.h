#pragma once

#include <memory>

#include "app/commands/AsyncCommand.h"

namespace tarso {

class ImageLoader;

/// The title picture of the jigsaw edition's menu, which is loaded once and stays. There is one
/// command, for every queue: `queue.push(engine::share(&LoadTitleImageCommand::instance()))`.
class LoadTitleImageCommand : public AsyncCommand {
 public:
  static constexpr char TITLE[] = "title";

  static LoadTitleImageCommand& instance();

  /// Has no TITLE if that can't be read: a menu without its title is better than none.
  const ImageLoader& imageLoader() const { return *imageLoader_; }

  void execute() override;
  void destroy() override {}

 protected:
  void init() override;

 private:
  std::shared_ptr<ImageLoader> imageLoader_;
};

}  // namespace tarso
