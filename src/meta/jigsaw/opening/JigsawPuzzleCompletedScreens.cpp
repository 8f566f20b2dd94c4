#include "meta/jigsaw/opening/JigsawPuzzleCompletedScreens.h"

#include "economy/rewards/RewardClaimScreen.h"
#include "engine/log/LogFailure.h"
#include "framework/audio/AudioManager.h"
#include "meta/jigsaw/opening/WhileRunning.h"

namespace velmora {
namespace {

constexpr float kQuieterMusic = 14;  // decibels

}  // namespace

template <typename TScreen, typename TContext>
void JigsawPuzzleCompletedScreen<TScreen, TContext>::DescribeTo(engine::Fields& fields) {
  AnimatedScreenView<TScreen, TContext>::DescribeTo(fields);
  fields.Add("CurrencyWidget", m_CurrencyWidget);
  fields.Add("ClaimButton", m_ClaimButton);
  fields.Add("Fanfare", m_Fanfare);
}

template <typename TScreen, typename TContext>
engine::Task<> JigsawPuzzleCompletedScreen<TScreen, TContext>::OnSetupBeforeShow(TContext context) {
  m_Reward = context.Reward;
  m_CurrencyWidget->SetAmount(m_Reward);
  ShowPrize(true);
  return {};
}

template <typename TScreen, typename TContext>
void JigsawPuzzleCompletedScreen<TScreen, TContext>::OnShow(bool isOnTop) {
  AnimatedScreenView<TScreen, TContext>::OnShow(isOnTop);
  m_QuietMusic = AudioManager::LowerMusic(kQuieterMusic);
  m_Fanfare.PlayOnMainController();
}

template <typename TScreen, typename TContext>
void JigsawPuzzleCompletedScreen<TScreen, TContext>::OnHide(bool, bool) {
  m_QuietMusic = nullptr;
}

template <typename TScreen, typename TContext>
void JigsawPuzzleCompletedScreen<TScreen, TContext>::Claim() {
  if (!m_IsClaiming) Forget(ClaimAndClose());
}

template <typename TScreen, typename TContext>
engine::Task<> JigsawPuzzleCompletedScreen<TScreen, TContext>::ClaimAndClose() {
  const WhileRunning running(m_IsClaiming);
  const auto claimed =
      this->GetScreenHolder()->Show(RewardClaimScreen::ID, {.CoinsValue = m_Reward});
  co_await LogFailure(claimed.WaitForShow(), "A puzzle's prize doesn't fly to the balance");
  ShowPrize(false);  // it can't be collected again when the popup closes
  co_await LogFailure(claimed.WaitForHide(), "A puzzle's prize doesn't stay");
  this->CloseScreen();
}

template <typename TScreen, typename TContext>
void JigsawPuzzleCompletedScreen<TScreen, TContext>::ShowPrize(bool isShown) {
  m_CurrencyWidget->GetNode().SetActive(isShown);
  m_ClaimButton->SetActive(isShown);
}

template class JigsawPuzzleCompletedScreen<JigsawPuzzleCompletedImageScreen,
                                           JigsawPuzzleImageOpenContext>;
template class JigsawPuzzleCompletedScreen<JigsawPuzzleCompletedAlbumScreen,
                                           JigsawPuzzleAlbumFillContext>;

ENGINE_DESCRIBE(JigsawPuzzleCompletedImageScreen) {
  JigsawPuzzleCompletedScreen::DescribeTo(fields);
  fields.Add("Picture", m_Picture);
  fields.Add("NameText", m_NameText);
}
ENGINE_OPERATION(JigsawPuzzleCompletedImageScreen, Claim);

engine::Task<> JigsawPuzzleCompletedImageScreen::OnSetupBeforeShow(
    JigsawPuzzleImageOpenContext context) {
  m_Picture->SetImage(context.Image);
  m_Picture->ShowNow();
  m_NameText->SetText(context.Image.Name());
  return JigsawPuzzleCompletedScreen::OnSetupBeforeShow(std::move(context));
}

ENGINE_DESCRIBE(JigsawPuzzleCompletedAlbumScreen) {
  JigsawPuzzleCompletedScreen::DescribeTo(fields);
}
ENGINE_OPERATION(JigsawPuzzleCompletedAlbumScreen, Claim);

}  // namespace velmora
