#pragma once

#include "screens/dialogs/textenter/MenuCodeEnterScreen.h"

namespace tarso {

/// Takes the code of a puzzle that a friend has shared, or the link to it, and tells the code by
/// doneSignal. Support codes are typed here too.
class EnterPuzzleCodeScreen : public MenuCodeEnterScreen {
 public:
  /// That of the running edition, with `code` already typed.
  static std::shared_ptr<EnterPuzzleCodeScreen> instantiate(const std::string& code = {});

  /// The player has read that his text is no code. It is handed back, to be typed on in a new
  /// popup; this one has ended.
  engine::Signal<const std::string&> extraDialogClosed;

 protected:
  void drawContent() override;
  void handleInputUpdated() override;
  void handleOkPress() override;

  virtual bool validateCode(const std::string& code) const;
  virtual const char* getInvalidCodeKey() const { return "ERROR_INVALID_CODE_BODY"; }
  /// Whether it was a support code, which has been taken care of.
  virtual bool applySupportCode(const std::string& text);

 private:
  void refuse();
};

/// Codes of jigsaws look different, and support codes have a popup of their own.
class EnterPuzzleCodeScreen_MQ : public EnterPuzzleCodeScreen {
 protected:
  bool validateCode(const std::string& code) const override;
  const char* getInvalidCodeKey() const override { return "ERROR_INVALID_CODE_BODY_MQ"; }
  bool applySupportCode(const std::string&) override { return false; }
};

}  // namespace tarso
