#pragma once

#include "engine/canvas/Label.h"
#include "engine/log/Log.h"
#include "engine/task/Waits.h"
#include "framework/animation/AnimatedScreenView.h"

// The promise that a feature game begins with.
namespace velmora {

struct FreeSpinFeatureStartScreenParams {
  bool AreFirstFreeSpins = true;  // not more of them in the middle of a ride
  int FreeSpins = 0;
};

// Closes by itself, sooner when it only tells of more spins; its template lets a tap close it.
template <typename TScreen, typename TData>
class FreeSpinFeatureStartScreenBase : public AnimatedScreenView<TScreen, TData> {
 protected:
  void DescribeTo(engine::Fields& fields) {
    AnimatedScreenView<TScreen, TData>::DescribeTo(fields);
    fields.Add("FreeSpins", m_FreeSpins);
    fields.Add("FreeSpinsPrefix", m_FreeSpinsPrefix);
    fields.Add("FreeSpinsSuffix", m_FreeSpinsSuffix);
    fields.Add("First", m_First);
    fields.Add("More", m_More);
    fields.Add("MoreFreeSpins", m_MoreFreeSpins);
    fields.Add("One", m_One);
    fields.Add("Several", m_Several);
  }

  engine::Task<> OnSetupBeforeShow(TData params) override {
    m_Params = std::move(params);
    if (m_First) m_First->SetActive(m_Params.AreFirstFreeSpins);
    if (m_More) m_More->SetActive(!m_Params.AreFirstFreeSpins);
    if (m_One) m_One->SetActive(m_Params.FreeSpins == 1);
    if (m_Several) m_Several->SetActive(m_Params.FreeSpins != 1);
    if (m_MoreFreeSpins) m_MoreFreeSpins->SetText(fmt::format("+{}", m_Params.FreeSpins));
    if (m_FreeSpins) {
      m_FreeSpins->SetText(m_FreeSpinsPrefix + std::to_string(m_Params.FreeSpins) +
                           m_FreeSpinsSuffix);
    } else {
      engine::LogError("{} has no FreeSpins text", engine::ClassName<TScreen>());
    }
    return {};
  }

  engine::Task<> OnFadeIn() override {
    engine::Forget(CloseLater());
    return AnimatedScreenView<TScreen, TData>::OnFadeIn();
  }

  // Seconds until it closes.
  virtual double GetReadingTime() const { return m_Params.AreFirstFreeSpins ? 3 : 1.5; }

  std::string m_FreeSpinsPrefix;
  std::string m_FreeSpinsSuffix;
  TData m_Params;

 private:
  engine::Task<> CloseLater() {
    co_await engine::Delay(GetReadingTime(), this->GetRoutineToken());
    this->CloseScreen();
  }

  engine::Ref<engine::Label> m_FreeSpins;
  engine::Ref<engine::Node> m_First;  // shown at the beginning; may be missing, as what follows
  engine::Ref<engine::Node> m_More;   // shown for more spins
  engine::Ref<engine::Label> m_MoreFreeSpins;
  engine::Ref<engine::Node> m_One;  // the words for a single spin
  engine::Ref<engine::Node> m_Several;
};

class FreeSpinFeatureStartScreen final
    : public FreeSpinFeatureStartScreenBase<FreeSpinFeatureStartScreen,
                                            FreeSpinFeatureStartScreenParams> {
  ENGINE_TYPE(FreeSpinFeatureStartScreen)
 public:
  FreeSpinFeatureStartScreen() { m_FreeSpinsSuffix = "x"; }
};

}  // namespace velmora
