#include "tutorials/overlay/ShaderHoleTutorialGraphicOverlay.h"

#include <ranges>

#include "engine/draw/Material.h"
#include "engine/task/Waits.h"
#include "framework/settings/SettingsManager.h"
#include "tutorials/DialogSettings.h"

namespace velmora {

using engine::CancellationToken;
using engine::Node;
using engine::Rect;
using engine::Task;
using engine::Vec2;

namespace {

constexpr int kTargetOrder = 10;  // between the darkness and what stands on it
constexpr float kHoleMargin = 15;
constexpr float kRingSeconds = 0.6f;

}  // namespace

void ShaderHoleTutorialGraphicOverlay::DescribeTo(engine::Fields& fields) {
  fields.Add("BlackScreen", m_BlackScreen);
  fields.Add("HoleButton", m_HoleButton);
  fields.Add("TapHand", m_TapHand);
}

void ShaderHoleTutorialGraphicOverlay::OnAwake() {
  m_DarkenMaterial = engine::Make<engine::Material>("tutorial-hole");
  m_BlackScreen->SetMaterial(m_DarkenMaterial);
  m_HoleButton->clicked.Connect(*this, &ShaderHoleTutorialGraphicOverlay::OnHoleClicked);
}

void ShaderHoleTutorialGraphicOverlay::Reset() {
  Clear();
  m_Clicked = m_ClickedInsideArea = false;
  m_TapHand->Hide();
  GetNode().SetActive(true);
  GetNode().SetLast();
}

void ShaderHoleTutorialGraphicOverlay::SetTargets(const std::vector<engine::Ref<Node>>& targets) {
  Clear();
  const auto dialogs = BaseSettingsManager::Get<DialogSettingsCollection>();
  const int layer = dialogs ? dialogs->TutorialTargetSortingLayerID : 0;
  // The last one first: others may lie on it, and are lifted with it.
  for (const auto& target : targets | std::views::reverse) {
    m_Targets.emplace_front(*target, kTargetOrder, layer);
  }
}

void ShaderHoleTutorialGraphicOverlay::Clear() { m_Targets.clear(); }

void ShaderHoleTutorialGraphicOverlay::WithClickGuide() {
  m_TappedPart = nullptr;
  m_TapHand->Show();
}

void ShaderHoleTutorialGraphicOverlay::WithClickGuide(Node& part) {
  m_TappedPart = part;
  m_TapHand->Show();
}

Task<bool> ShaderHoleTutorialGraphicOverlay::WaitForAnyClick(CancellationToken cancellation) {
  co_await WaitFor([this] { return m_Clicked; }, cancellation);
  co_return m_ClickedInsideArea;
}

Task<> ShaderHoleTutorialGraphicOverlay::WaitForTargetClick(CancellationToken cancellation) {
  return WaitFor([this] { return m_ClickedInsideArea; }, cancellation);
}

Task<> ShaderHoleTutorialGraphicOverlay::WaitFor(std::function<bool()> test,
                                                 CancellationToken cancellation) {
  co_await engine::Until([&] { return IsDestroyed() || test(); }, cancellation);
  if (IsDestroyed()) throw std::runtime_error("The overlay has gone");
}

Node* ShaderHoleTutorialGraphicOverlay::GetTapTarget() const {
  return m_Targets.empty() ? nullptr : m_Targets.front().Target().Get();
}

std::optional<Rect> ShaderHoleTutorialGraphicOverlay::GetHole() const {
  if (m_Targets.empty() || !m_Targets.front().Target()) return std::nullopt;
  return RectOf(*m_Targets.front().Target()).Grown(kHoleMargin);
}

Rect ShaderHoleTutorialGraphicOverlay::RectOf(const Node& node) const {
  const auto corners = node.GetWorldCorners();
  return Rect::FromCorners(GetNode().ToLocal(corners[0]).XY(), GetNode().ToLocal(corners[2]).XY());
}

// Every frame: target, window and the banner for ads move.
void ShaderHoleTutorialGraphicOverlay::OnAfterFrame() {
  const Rect screen = GetNode().GetRect();
  const Rect hole = GetHole().value_or(Rect());
  const Rect button = hole.IsEmpty() ? screen : hole;
  m_HoleButton->GetNode().SetLocalPosition(button.Center());
  m_HoleButton->GetNode().SetSize(button.Size());
  const Vec2 center = (hole.Center() - screen.Min()) / screen.Size();
  const Vec2 halfSize = hole.Size() / screen.Size() / Vec2{2, 2};
  m_DarkenMaterial->Set("_HoleCenter", engine::Vec4{center.x, center.y});
  m_DarkenMaterial->Set("_HoleSize", engine::Vec4{halfSize.x, halfSize.y});
  m_DarkenMaterial->Set("_Unit", GetNode().GetWorldScale().x);
  const float sinceTap = m_TapHand->SecondsSinceTap();
  m_DarkenMaterial->Set("_Ring", sinceTap < 0 ? 1 : std::min(1.0f, sinceTap / kRingSeconds));
  if (m_TappedPart) {
    const Rect part = RectOf(*m_TappedPart);
    m_TapHand->PointAt(part, Rect::FromCorners(screen.Min(), {screen.Max().x, part.Max().y}));
  } else if (!m_Targets.empty()) {
    m_TapHand->PointAt(hole.Grown(-kHoleMargin), screen);
  }
}

}  // namespace velmora
