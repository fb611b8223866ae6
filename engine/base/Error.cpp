/*
 * Counts errors that nobody caught and passes them to the receiver, or prints them when there is
 * none or it throws itself.
 */
#include "engine/base/Error.h"

#include <iostream>

namespace engine {
namespace {

UncaughtErrors::Receiver& receiver() {
  // Made at first use, so errors can be reported even while other globals are being set up.
  static UncaughtErrors::Receiver receiver;
  return receiver;
}

int reported = 0;

void print(const UncaughtError& error) {
  std::cerr << "uncaught error " << error.number << ": " << error.message;
  if (!error.context.empty()) std::cerr << " (" << error.context << ")";
  std::cerr << std::endl;
}

UncaughtError describeCurrentException() {
  try {
    // Throws the current exception again to learn its type, so this may only be called while one
    // is being handled. Error is caught before its base class.
    throw;
  } catch (const Error& error) {
    return {UncaughtError::Kind::Error, error.number(), error.what(), error.context()};
  } catch (const std::exception& error) {
    return {UncaughtError::Kind::Error, 0, error.what(), typeid(error).name()};
  } catch (...) {
    return {UncaughtError::Kind::Other, 0, "", ""};
  }
}

}  // namespace

void UncaughtErrors::setReceiver(Receiver newReceiver) { receiver() = std::move(newReceiver); }

void UncaughtErrors::report(const UncaughtError& error) {
  ++reported;
  // A copy, so the receiver may replace itself while it runs.
  const Receiver current = receiver();
  if (!current) return print(error);
  try {
    current(error);
  } catch (...) {
    print(error);
    print(describeCurrentException());
  }
}

void UncaughtErrors::reportCurrentException() { report(describeCurrentException()); }

int UncaughtErrors::count() { return reported; }

}  // namespace engine
