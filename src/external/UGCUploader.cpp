/*
 * Uploads the JPEGs of a folder one at a time from a queue. Each step either leads to the next
 * through sendNext() or ends the upload in onSent() or fail(). The step counter ties answers and
 * time limits to the step that began them, so late ones go unheard.
 */
#include "external/UGCUploader.h"

#include <utility>

#include "appconfig/URLs.h"
#include "engine/base/Services.h"
#include "engine/base/Text.h"
#include "engine/data/Files.h"
#include "engine/data/Timers.h"
#include "engine/device/ObjectStore.h"
#include "persistance/store/StoreSpecialCodes.h"

namespace tarso {

using engine::Files;

namespace {

constexpr double LONGEST_WAIT = 60000;  // milliseconds

/// The pictures lie on the same server as the puzzle that they belong to.
std::string addressOf(const std::string& key) {
  const bool isStaging = StoreSpecialCodes::instance().getUseStagingServer();
  return URLs::instance().getServerURL("TARSO_UPLOADS_LOCATION", isStaging) + key;
}

}  // namespace

UGCUploader& UGCUploader::instance() { return engine::service<UGCUploader>(); }

void UGCUploader::uploadFiles(const std::string& directory, const std::string& uploadId,
                              const engine::Callback<std::string>& success,
                              const engine::Callback<>& error) {
  reset();
  success_ = success;
  error_ = error;
  for (const std::string& name : Files::stored().list(directory)) {
    if (engine::toLower(name).ends_with(".jpg")) {
      waiting_.push_back({directory + "/" + name, uploadId + "/" + name});
    }
  }
  sendNext();
}

void UGCUploader::reset() {
  // Moving the counter on silences the answers and the timer still pending. The identity stays, so
  // a later upload need not ask for it again.
  ++step_;
  isRunning_ = false;
  waiting_.clear();
}

void UGCUploader::sendNext() {
  if (waiting_.empty()) return;
  ++step_;
  isRunning_ = true;
  // The timer belongs to this step alone: once the next one begins, or reset() runs, it has no
  // effect.
  engine::Timers::instance().after(LONGEST_WAIT, this, thisStep([this] { fail(); }));
  // The queue is untouched so far, so the first picture is still there when identify() returns
  // here.
  if (identity_.empty()) return identify();
  const Picture picture = waiting_.front();
  waiting_.pop_front();
  send(picture);
}

void UGCUploader::identify() {
  const auto answered = thisStep([this](const std::string& identity) {
    if (identity.empty()) return fail();
    identity_ = identity;
    sendNext();
  });
  engine::ObjectStore::instance().identify({this, answered});
}

void UGCUploader::send(const Picture& picture) {
  const std::string key =
      std::string(ENVIRONMENT) + "/user-uploads/" + identity_ + "/" + picture.place;
  auto content = Files::stored().readText(picture.file);
  if (!content) return fail();
  const auto answered = thisStep([this, key](bool well) { onSent(key, well); });
  engine::ObjectStore::instance().upload(addressOf(key), std::move(*content), {this, answered});
}

void UGCUploader::onSent(const std::string& key, bool well) {
  if (!well) return fail();
  if (!waiting_.empty()) return sendNext();
  reset();
  // Emptied before the call, so that a callback which starts another upload doesn't lose the
  // callbacks it has just set.
  const auto success = std::exchange(success_, {});
  // Cuts the file name off the last key: "staging_mq/user-uploads/ID/42/b.jpg" becomes
  // "staging_mq/user-uploads/ID/42/".
  success(key.substr(0, key.rfind('/') + 1));
}

void UGCUploader::fail() {
  reset();
  const auto error = std::exchange(error_, {});
  error();
}

}  // namespace tarso
