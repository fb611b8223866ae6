#pragma once

#include <deque>
#include <memory>
#include <tuple>
#include <utility>

#include "engine/base/Signal.h"
#include "engine/data/Jobs.h"

namespace engine {

/// A signal for what the system tells before the game is ready to hear it: each event waits until
/// someone listens, and then comes between two frames, never within add() or dispatch(). An error
/// ends only the listener that throws it.
template <class... Values>
class KeptSignal {
 public:
  /// As Signal::add().
  template <class... Listener>
  void add(Listener&&... listener) {
    state_->signal.add(std::forward<Listener>(listener)...);
    deliverSoon();
  }

  template <class... Listener>
  void remove(Listener&&... listener) {
    state_->signal.remove(std::forward<Listener>(listener)...);
  }

  void dispatch(Values... values) {
    state_->waiting.emplace_back(std::move(values)...);
    deliverSoon();
  }

 private:
  struct State {
    Signal<Values...> signal;
    std::deque<std::tuple<Values...>> waiting;

    void deliver() {
      while (!waiting.empty() && signal.hasListeners()) {
        const auto values = std::move(waiting.front());
        waiting.pop_front();
        std::apply([this](const Values&... value) { signal.dispatchGuarded(value...); }, values);
      }
    }
  };

  void deliverSoon() {
    Jobs::instance().post([state = state_] { state->deliver(); });
  }

  const std::shared_ptr<State> state_ = std::make_shared<State>();
};

}  // namespace engine
