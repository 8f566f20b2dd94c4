#include "slots/presentation/SlotPlace.h"

#include "engine/canvas/AlphaGroup.h"
#include "engine/motion/NodeTweens.h"
#include "engine/program/Program.h"
#include "engine/scene/EventList.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/Template.h"

namespace velmora {

using engine::Node;
using engine::Task;

ENGINE_DESCRIBE(SlotPlace) { fields.Add("FeatureView", FeatureView); }

Task<> SlotPlace::PrepareFeature() {
  if (m_Feature) co_return;
  auto* const program = engine::Program::Current();
  const auto view = program ? co_await program->PrepareTemplate(FeatureView)
                            : engine::Template::FindByName(FeatureView);
  if (m_Feature) co_return;
  if (!view) throw std::runtime_error("a feature has no view");
  Node& feature = engine::Instantiate(*view, GetNode());
  feature.SetActive(false);
  feature.AddComponent<engine::AlphaGroup>().SetAlpha(0);
  m_Feature = feature;
  if (program) co_await program->PrepareToDraw(m_Feature);
}

Task<> SlotPlace::ShowFeature(float seconds) {
  if (std::exchange(m_IsInFeature, true)) co_return;
  co_await PrepareFeature();
  if (!m_IsInFeature || !m_Feature) co_return;
  m_Feature->SetActive(true);
  Fade(1, seconds);
  co_await m_Fade;
  // Nothing of it is seen any more.
  if (m_IsInFeature && m_Feature) BaseView().SetActive(false);
}

Task<> SlotPlace::ShowBase(float seconds) {
  if (!std::exchange(m_IsInFeature, false)) co_return;
  if (!m_Feature) co_return;
  BaseView().SetActive(true);
  Fade(0, seconds);
  co_await m_Fade;
  if (m_IsInFeature || !m_Feature) co_return;
  m_Feature->Destroy();
  co_await engine::Scenes().UnloadUnusedAssets();
}

ENGINE_OPERATION(SlotPlace, Cheer);

void SlotPlace::Cheer() {
  const Node& view = m_IsInFeature && m_Feature ? *m_Feature : BaseView();
  Node* const cheer = view.FindChild("Cheer");
  if (!cheer) return;
  cheer->SetActive(false);
  cheer->SetActive(true);
}

void SlotPlace::Fade(float to, float seconds) {
  m_Fade.Stop();
  m_Fade = engine::TweenAlpha(*m_Feature->Find<engine::AlphaGroup>(), to, {.duration = seconds});
}

}  // namespace velmora
