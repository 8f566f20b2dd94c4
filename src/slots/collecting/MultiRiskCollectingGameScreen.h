#pragma once

#include "framework/animation/AnimatedScreenView.h"
#include "slots/collecting/ICollectingGameScreen.h"
#include "slots/collecting/MultiRiskCollectingGameContext.h"

namespace velmora {

// The base of the screens on which the ladder is played.
class MultiRiskCollectingGameScreen
    : public AnimatedScreenView<MultiRiskCollectingGameScreen,
                                engine::Ref<MultiRiskCollectingGameContext>>,
      public ICollectingGameScreen {
  ENGINE_TYPE(MultiRiskCollectingGameScreen)
 public:
  void SetOnBeforeClose(std::function<void()> callback) override {
    m_OnBeforeClose = std::move(callback);
  }

 protected:
  engine::Task<> OnFadeOut() override;

 private:
  std::function<void()> m_OnBeforeClose;
};

}  // namespace velmora
