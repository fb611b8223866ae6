#pragma once

#include <memory>

#include "engine/display/Sprite.h"

namespace tarso {

class AdminButton;
class AdminButtonHolder;
class JumpToDateView;
class SignalDispatcher;

/// The makers' switches in the settings; an empty sprite unless admin mode is on when it is made.
/// What only the game itself can do it reports with those of MenuSignalTypes that are an admin's.
class TitleAdminButtons : public engine::Sprite {
 public:
  explicit TitleAdminButtons(std::shared_ptr<SignalDispatcher> signalDispatcher)
      : signalDispatcher_(std::move(signalDispatcher)) {}
  ~TitleAdminButtons() override;

  void destroy() override;

 protected:
  void init() override;

 private:
  using Handler = void (TitleAdminButtons::*)();

  std::shared_ptr<AdminButton> addButton(const char* label, double y, Handler released);
  void toggleAdminMode();
  void showAdminMode();
  void resetData();
  void updatePackList();

  const std::shared_ptr<SignalDispatcher> signalDispatcher_;
  std::shared_ptr<AdminButtonHolder> holder_;
  std::shared_ptr<AdminButton> showAdminButton_;
  std::shared_ptr<AdminButton> hideAdminButton_;
  std::shared_ptr<JumpToDateView> jumpToDateView_;
};

}  // namespace tarso
