#pragma once

#include "economy/levels/LevelProgressService.h"
#include "framework/commands/Command.h"
#include "framework/core/ConditionCompare.h"
#include "framework/screens/ScreenHolderStack.h"

namespace velmora {

std::shared_ptr<ICondition> ShopUpdateStatusCondition(ShopUpdateStatus status,
                                                      ConditionCompare compare);
std::shared_ptr<ICondition> IsTopBarWidgetVisibleCondition();

// Lets the shop button say that the packages have grown.
class AnimateShopUpdateCommand final : public Command, public IInitializeWithContext<IContext> {
 public:
  AnimateShopUpdateCommand(int priority, std::vector<HashString> categories)
      : Command(priority, std::move(categories)) {
    AsRepeatable();
  }
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 private:
  void OnExecute() override { FinishAfter(Animate()); }
  engine::Task<> Animate();

  engine::Ref<LevelProgressService> m_LevelProgressService;
  engine::Ref<IScreenHolderLocator> m_ScreenHolderLocator;
};

}  // namespace velmora
