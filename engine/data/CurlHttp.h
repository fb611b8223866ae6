#pragma once

#include "engine/data/Http.h"

namespace engine {

/// The device's network. All transfers run on one thread of their own.
class CurlHttp : public Http {
 public:
  CurlHttp();
  ~CurlHttp() override;

 protected:
  void init() override;
  void send(std::shared_ptr<HttpRequest> request) override;

 private:
  class Transfers;
  std::unique_ptr<Transfers> transfers_;
};

}  // namespace engine
