#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Label.h"
#include "framework/animation/AnimatedScreenView.h"
#include "framework/app/Context.h"

namespace velmora {

// Tells what the game keeps of the player, and where.
class PrivacyScreen final : public AnimatedScreenView<PrivacyScreen> {
  ENGINE_TYPE(PrivacyScreen)
};

// Sound, music and vibration, the player's id and the version. In a slot it also leads to the pay
// table: it is given what shows that, and nothing elsewhere.
class OptionsScreen final : public AnimatedScreenView<OptionsScreen, std::function<void()>>,
                            public IInitializeWithContext<IContext> {
  ENGINE_TYPE(OptionsScreen)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  void OpenPrivacyPolicy();
  void CopyPlayerId();
  // Testers tap the version seven times to see the build number.
  void CountVersionTap();

 private:
  engine::Task<> OnSetupBeforeShow(std::function<void()> showPayTable) override;

  engine::Ref<engine::Button> m_PayTableButton;
  engine::Ref<engine::Label> m_PlayerIdText;
  engine::Ref<engine::Label> m_VersionText;
  engine::Ref<engine::Node> m_CopiedSign;
  std::string m_PrivacyPolicyAddress;  // without one the game tells by itself

  std::string m_PlayerId;
  std::string m_Version;
  int m_VersionClickCount = 0;
};

}  // namespace velmora
