#pragma once

/// Lets a test stop a process at any of the steps in which it changes files: writing, renaming,
/// linking and deleting. Programs that use it also link DiskSteps.cpp, which stands between them
/// and the system.
struct DiskSteps {
  /// The process is killed instead of its next step but `count`.
  static void killAfter(int count);
  /// From its next step but `count` on, nothing can be written.
  static void fillAfter(int count);
  /// As on devices that know no hard links.
  static void refuseLinks(bool refuse);
};
