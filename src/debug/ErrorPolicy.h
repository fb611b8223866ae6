#pragma once

#include "engine/base/Error.h"

namespace tarso {

/// What happens to errors that nobody caught. The game goes on, except after the one that leaves it
/// without its pictures.
struct ErrorPolicy {
  /// The receiver of uncaught errors. One that comes again, mostly in every frame, is ignored.
  static void handle(const engine::UncaughtError& error);

  /// The game can't go on.
  static bool isTerminalError(const engine::UncaughtError& error);
  /// Worth a picture of the screen; all others are only counted.
  static bool isReportableError(const engine::UncaughtError& error);

  /// Shows the error on the console and asks for a picture of it.
  static void reportError(const engine::UncaughtError& error);
  static void trackError(const engine::UncaughtError& error);
  /// The game ends four seconds later.
  static void terminateApp(const engine::UncaughtError& error);
};

}  // namespace tarso
