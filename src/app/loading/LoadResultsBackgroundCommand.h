#pragma once

#include "app/commands/AsyncCommand.h"

namespace tarso {

/// The picture behind results. Completes at once where the edition has none.
class LoadResultsBackgroundCommand : public AsyncCommand {
 public:
  void execute() override;
};

}  // namespace tarso
