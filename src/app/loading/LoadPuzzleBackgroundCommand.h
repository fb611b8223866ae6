#pragma once

#include <string>

#include "app/commands/AsyncCommand.h"

namespace tarso {

/// The picture under the board, from the package or the makers' server. It can't fail: a plain one
/// stands in.
class LoadPuzzleBackgroundCommand : public AsyncCommand {
 public:
  explicit LoadPuzzleBackgroundCommand(std::string name, bool isRemote = false)
      : name_(std::move(name)), isRemote_(isRemote) {}

  void execute() override;

 private:
  const std::string name_;
  const bool isRemote_;
};

}  // namespace tarso
