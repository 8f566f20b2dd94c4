#include "services/screens/OptionsScreen.h"

#include "engine/motion/NodeTweens.h"
#include "engine/motion/Sequence.h"
#include "framework/core/IdService.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "platform/IDevice.h"

namespace velmora {
namespace {
constexpr int kTapsToTheBuildNumber = 7;
}  // namespace

ENGINE_DESCRIBE(PrivacyScreen) { AnimatedScreenView::DescribeTo(fields); }

ENGINE_DESCRIBE(OptionsScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("PayTableButton", m_PayTableButton);
  fields.Add("PlayerIdText", m_PlayerIdText);
  fields.Add("VersionText", m_VersionText);
  fields.Add("CopiedSign", m_CopiedSign);
  fields.Add("PrivacyPolicyAddress", m_PrivacyPolicyAddress);
}
ENGINE_OPERATION(OptionsScreen, OpenPrivacyPolicy);
ENGINE_OPERATION(OptionsScreen, CopyPlayerId);
ENGINE_OPERATION(OptionsScreen, CountVersionTap);

void OptionsScreen::Initialize(engine::Ref<IContext> context) {
  m_PlayerId = context->Services().Get<IIdService>()->QeltId();
  m_PlayerIdText->SetText("Player " + m_PlayerId);
  m_Version = "v" + Device()->AppVersion();
  if (const auto& group = context->Settings().Context().ActiveVariantGroup()) {
    m_Version += "." + std::to_string(group->id);
  }
  m_VersionText->SetText(m_Version);
}

engine::Task<> OptionsScreen::OnSetupBeforeShow(std::function<void()> showPayTable) {
  m_PayTableButton->GetNode().SetActive(showPayTable != nullptr);
  m_PayTableButton->clicked.DisconnectAll();
  if (showPayTable) m_PayTableButton->clicked.Connect(std::move(showPayTable));
  return {};
}

void OptionsScreen::OpenPrivacyPolicy() {
  if (m_PrivacyPolicyAddress.empty()) {
    GetScreenHolder()->Show(PrivacyScreen::ID);
  } else {
    Device()->OpenUrl(m_PrivacyPolicyAddress);
  }
}

void OptionsScreen::CopyPlayerId() {
  Device()->CopyToClipboard(m_PlayerId);
  m_CopiedSign->SetActive(true);
  engine::Tween::StopAll(*m_CopiedSign);
  engine::Sequence(*m_CopiedSign)
      .Chain(engine::TweenScale(*m_CopiedSign, 1, {0.25f, engine::Ease::OutBack}).From(0))
      .Wait(1.2f)
      .Chain([this] { m_CopiedSign->SetActive(false); });
}

void OptionsScreen::CountVersionTap() {
  if (++m_VersionClickCount < kTapsToTheBuildNumber) return;
  const bool isShown = m_VersionText->GetText() != m_Version;
  m_VersionText->SetText(isShown ? m_Version
                                 : fmt::format("{} ({})", m_Version, Device()->BuildNumber()));
}

}  // namespace velmora
