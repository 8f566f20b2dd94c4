#pragma once

#include "engine/object/Object.h"
#include "engine/task/Task.h"
#include "framework/core/SignInResult.h"

namespace velmora {

// Signs the player in with the platform's games service.
class GooglePlayGamesSingInService final : public engine::Object {
 public:
  SignInServiceType Type() const { return SignInServiceType::GooglePlayServices; }
  bool LoggedIn() const { return m_LoggedIn; }
  // Never fails: the result tells.
  engine::Task<SignInResult> SingInAsync();

 private:
  engine::Task<SignInResult> Login();

  bool m_LoggedIn = false;
};

}  // namespace velmora
