#include "framework/visuals/SwimmingImage.h"

#include <cmath>
#include <numbers>

#include "engine/data/Fields.h"
#include "engine/time/Clock.h"

namespace velmora {
namespace {

constexpr int kColumns = 40, kRows = 20;
constexpr float kTurn = 2 * std::numbers::pi_v<float>;

}  // namespace

using engine::Vec2;

ENGINE_DESCRIBE(SwimmingImage) {
  Image::DescribeTo(fields);
  fields.Add("Head", m_Head);
  fields.Add("StillPart", m_StillPart);
  fields.Add("Height", m_Height);
  fields.Add("Waves", m_Waves);
  fields.Add("Seconds", m_Seconds);
}

float SwimmingImage::GetPush(float angle) const {
  const float behind = engine::Clamp01((angle - m_StillPart) / (1 - m_StillPart));
  const float time = static_cast<float>(std::fmod(engine::GameClock().Now(), m_Seconds));
  return m_Height * std::sqrt(behind) * std::sin(kTurn * m_Waves * (angle - time / m_Seconds));
}

void SwimmingImage::FillMesh(engine::Mesh& mesh, const engine::Rect& rect) {
  const auto& sprite = GetShownSprite();
  if (!sprite) return;
  const Vec2 scale = rect.Size() / sprite->size;
  const Vec2 low = sprite->visible.Min(), size = sprite->visible.Size();
  const engine::Rect hole = engine::Rect::FromCorners((sprite->hole.Min() - low) / size,
                                                      (sprite->hole.Max() - low) / size);
  for (int row = 0; row <= kRows; ++row) {
    for (int column = 0; column <= kColumns; ++column) {
      const Vec2 part(float(column) / kColumns, float(row) / kRows);
      const Vec2 place = rect.Min() + (low + size * part) * scale;
      const float distance = std::hypot(place.x, place.y);
      const float turns = (m_Head / 360) - std::atan2(place.y, place.x) / kTurn;
      const float push = distance > 1 ? GetPush(turns - std::floor(turns)) / distance : 0;
      mesh.vertices.push_back({.position = place + place * push,
                               .uv = sprite->uv.Min() + sprite->uv.Size() * part,
                               .effect = part,
                               .color = {}});
      if (row == 0 || column == 0) continue;
      const Vec2 before(float(column - 1) / kColumns, float(row - 1) / kRows);
      if (hole.Contains(before) && hole.Contains(part)) continue;
      const auto i = static_cast<std::uint32_t>(mesh.vertices.size() - 1);
      const std::uint32_t below = i - (kColumns + 1);
      mesh.indices.insert(mesh.indices.end(), {below - 1, i - 1, i, below - 1, i, below});
    }
  }
}

}  // namespace velmora
