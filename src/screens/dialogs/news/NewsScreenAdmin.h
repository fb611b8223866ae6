#pragma once

#include <vector>

#include "screens/dialogs/news/NewsScreen.h"

namespace tarso {

class AdminButton;
class AdminButtonHolder;

/// For admins, who step through all articles, those that are still to come too. It opens where it
/// was left.
class NewsScreenAdmin : public NewsScreen {
 public:
  ~NewsScreenAdmin() override;

  void onResize() override;

 protected:
  void drawContent() override;
  void fetchNews() override;
  void handleNewsSuccess(const engine::Json& articles) override;
  void handleNewsFailure() override;

 private:
  std::shared_ptr<AdminButton> addControl(AdminButtonHolder& holder, const std::string& label,
                                          double x, int step);
  std::shared_ptr<AdminButton> addLabel(double y);
  void step(int by);
  void enableControls(bool enabled);

  std::shared_ptr<AdminButtonHolder> above_;
  std::shared_ptr<AdminButtonHolder> below_;
  std::vector<std::shared_ptr<AdminButton>> controls_;
  std::shared_ptr<AdminButton> dates_;
  std::shared_ptr<AdminButton> versions_;
};

}  // namespace tarso
