#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "engine/data/Files.h"
#include "engine/data/Zip.h"
#include "server/ServerMessages.h"

namespace tarso {

/// The packs of one edition: those of its package, with what admins have sent in their place.
class ServerPacks {
 public:
  /// `sent` is the folder of what admins send.
  ServerPacks(engine::Files package, engine::Files sent)
      : package_(std::move(package)), sent_(std::move(sent)) {}

  ServerReply list() const;
  ServerReply puzzle(const std::string& packId, const std::string& index) const;

  /// As a zip with the pack's file and its folder of pictures. It takes a while.
  ServerReply parcel(const std::string& packId) const;
  /// All in one, with their list.
  ServerReply allParcels() const;

  /// Replaces the puzzles from a place on, and all after them.
  ServerReply replace(const ServerRequest& request) const;

 private:
  engine::Json entries() const;
  std::optional<engine::Json> read(const std::string& packId) const;
  std::vector<engine::ZipEntry> parcelEntries(const std::string& packId) const;

  const engine::Files package_;
  const engine::Files sent_;
};

}  // namespace tarso
