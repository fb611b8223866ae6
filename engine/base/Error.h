#pragma once

#include <exception>
#include <functional>
#include <stdexcept>
#include <string>

namespace engine {

/// An error of our own: a number (0 unless someone tells errors apart by it), a message, and where
/// it came from.
class Error : public std::runtime_error {
 public:
  explicit Error(const std::string& message, int number = 0, std::string context = {})
      : std::runtime_error(message), number_(number), context_(std::move(context)) {}

  int number() const { return number_; }
  const std::string& context() const { return context_; }

 private:
  int number_;
  std::string context_;
};

/// What reaches the receiver of uncaught errors.
struct UncaughtError {
  enum class Kind {
    Error,  ///< thrown by code
    Event,  ///< reported by a load, request or device service that nobody listened to
    Other,  ///< thrown, but not an exception
  };
  Kind kind = Kind::Other;
  int number = 0;
  std::string message;
  std::string context;  ///< stack or origin; for an event its own description
};

/// The one place where errors end that nobody caught. Every entry from the loop into the game goes
/// through guard(): an error ends that one call, and the program goes on.
class UncaughtErrors {
 public:
  using Receiver = std::function<void(const UncaughtError&)>;

  /// Without a receiver errors are written to the standard error stream.
  static void setReceiver(Receiver receiver);

  /// An error in the receiver itself is written to the standard error stream.
  static void report(const UncaughtError& error);
  static void reportCurrentException();

  /// How many were reported since the process started.
  static int count();
};

/// Runs one call from outside into the game; false when an error ended it.
template <class Call>
bool guard(Call&& call) {
  try {
    call();
    return true;
  } catch (...) {
    UncaughtErrors::reportCurrentException();
    return false;
  }
}

}  // namespace engine
