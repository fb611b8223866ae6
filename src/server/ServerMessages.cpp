#include "server/ServerMessages.h"

#include <unistd.h>

#include <algorithm>

namespace tarso {

std::string ServerReply::content() const {
  if (!file) return body;
  const int descriptor = ::fileno(file.get());
  std::string content(::lseek(descriptor, 0, SEEK_END), '\0');
  const ssize_t size = ::pread(descriptor, content.data(), content.size(), 0);
  content.resize(std::max<ssize_t>(0, size));
  return content;
}

}  // namespace tarso
