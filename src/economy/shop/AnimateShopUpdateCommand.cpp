#include "economy/shop/AnimateShopUpdateCommand.h"

#include "economy/shop/ITopBarWidget.h"
#include "framework/core/ServiceCondition.h"

namespace velmora {
namespace {

// That of the topmost screen, if it has one.
engine::Ref<ITopBarWidget> FindTopBar(const IScreenHolderLocator& holders) {
  const auto holder = holders.GetScreenHolder();
  const auto screen = holder ? holder->GetTopOnStack() : engine::Ref<Screen>();
  const auto* provider = dynamic_cast<const ITopBarWidgetProvider*>(screen.Get());
  return provider ? provider->TopBarWidget() : engine::Ref<ITopBarWidget>();
}

}  // namespace

std::shared_ptr<ICondition> ShopUpdateStatusCondition(ShopUpdateStatus status,
                                                      ConditionCompare compare) {
  return ServiceCondition<LevelProgressService>::Make([=](LevelProgressService& levels) {
    return Compare(compare, static_cast<int>(levels.GetShopUpdateStatus()),
                   static_cast<int>(status));
  });
}

std::shared_ptr<ICondition> IsTopBarWidgetVisibleCondition() {
  return ServiceCondition<IScreenHolderLocator>::Make(
      [](IScreenHolderLocator& holders) { return bool(FindTopBar(holders)); });
}

void AnimateShopUpdateCommand::Initialize(engine::Ref<IContext> context) {
  m_LevelProgressService = context->Services().Get<LevelProgressService>();
  m_ScreenHolderLocator = context->Services().Get<IScreenHolderLocator>();
}

engine::Task<> AnimateShopUpdateCommand::Animate() {
  m_LevelProgressService->SetShopUpdateStatus(ShopUpdateStatus::UpdatePending);
  if (const auto bar = FindTopBar(*m_ScreenHolderLocator)) {
    co_await bar->PlayShopUpgradeAnimation();
  }
}

}  // namespace velmora
