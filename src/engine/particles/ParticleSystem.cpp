#include "engine/particles/ParticleSystem.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/SpriteStore.h"
#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"
#include "engine/time/Clock.h"

namespace engine {
namespace {

Vec2 Towards(float degrees) { return {std::cos(Radians(degrees)), std::sin(Radians(degrees))}; }

}  // namespace

ENGINE_DESCRIBE(ParticleSystem) {
  Graphic::DescribeTo(fields);
  fields.Add("Effect", m_Effect);
  fields.Add("PlayOnEnable", m_PlayOnEnable);
  fields.Add("SimulationSpeed", simulationSpeed);
  fields.Add("SizeFactor", sizeFactor);
}

ENGINE_OPERATION(ParticleSystem, Play);
ENGINE_OPERATION(ParticleSystem, Stop);

void ParticleSystem::OnRead() {
  Graphic::OnRead();
  if (m_Effect) SetEffect(*m_Effect);
}

void ParticleSystem::SetEffect(const ParticleEffect& effect) {
  settings = effect.GetSettings();
  Clear(ParticleScope::Alone);
  m_Sprites.clear();
  for (const std::string& name : settings.sprites) {
    m_Sprites.push_back(SpriteStore::Main().Find(name));
  }
}

template <typename Call>
void ParticleSystem::Reach(ParticleScope scope, Call call) {
  if (scope == ParticleScope::Alone) return call(*this);
  for (auto* system : GetNode().FindAllInChildren<ParticleSystem>()) call(*system);
}

void ParticleSystem::Play(ParticleScope scope) {
  Reach(scope, [](ParticleSystem& system) {
    system.m_IsPlaying = true;
    system.m_Time = -system.settings.startDelay;
    system.m_Owed = 0;
    if (system.settings.startsFull) system.RunAhead();
  });
}

void ParticleSystem::Stop(ParticleScope scope) {
  Reach(scope, [](ParticleSystem& system) { system.m_IsPlaying = false; });
}

void ParticleSystem::Clear(ParticleScope scope) {
  Reach(scope, [](ParticleSystem& system) { system.m_Particles.clear(); });
}

void ParticleSystem::OnEnabled() {
  m_LastPlace.reset();
  if (m_PlayOnEnable) Play(ParticleScope::Alone);
}

void ParticleSystem::OnDisabled() {
  Stop(ParticleScope::Alone);
  Clear(ParticleScope::Alone);
}

void ParticleSystem::OnAfterFrame() {
  const float seconds = GameClock().DeltaTime() * simulationSpeed;
  Move(seconds);
  if (m_IsPlaying) {
    EmitOverTime(seconds);
    EmitOverDistance();
  }
  m_LastPlace = GetNode().GetWorldPosition().XY();
}

// Until the first ones are gone.
void ParticleSystem::RunAhead() {
  constexpr float kStep = 0.1f;
  for (float seconds = 0; seconds < settings.life.At(1); seconds += kStep) {
    Move(kStep);
    EmitOverTime(kStep);
  }
}

void ParticleSystem::Move(float seconds) {
  const float kept = std::exp(-settings.drag * seconds);
  for (Particle& particle : m_Particles) {
    particle.age += seconds;
    particle.velocity.y += settings.gravity * seconds;
    particle.velocity *= kept;
    particle.position += particle.velocity * particle.scale * seconds;
    const float spin = settings.spinOverLife.IsEmpty()
                           ? 1
                           : settings.spinOverLife.At(particle.age / particle.life);
    particle.angle += particle.spin * spin * seconds;
  }
  std::erase_if(m_Particles,
                [](const Particle& particle) { return particle.age >= particle.life; });
}

void ParticleSystem::EmitOverTime(float seconds) {
  float begin = std::exchange(m_Time, m_Time + seconds);
  while (m_IsPlaying) {
    const float end = std::min(m_Time, settings.duration);
    for (const ParticleBurst& burst : settings.bursts) {
      if (burst.time >= begin && burst.time < end) Emit(int(burst.count.At(Random()) + 0.5f));
    }
    m_Owed += settings.rate * std::max(end - std::max(begin, 0.0f), 0.0f);
    const int due = int(m_Owed + 0.001f);  // sums of frame times fall a little short
    m_Owed -= float(due);
    Emit(due);
    if (m_Time < settings.duration) return;
    m_IsPlaying = settings.loops && settings.duration > 0;
    m_Time -= settings.duration;
    begin = 0;
  }
}

void ParticleSystem::EmitOverDistance() {
  const Vec2 place = GetNode().GetWorldPosition().XY();
  const Vec2 way = m_LastPlace.value_or(place) - place;
  const float count = settings.rateDistance * Length(way) / GetNode().GetWorldScale().x;
  // All along the way, which is long in a fast flight.
  for (m_OwedByDistance += count; m_OwedByDistance >= 1; --m_OwedByDistance) {
    Bear(way * std::min((m_OwedByDistance - 1) / count, 1.0f));
  }
}

void ParticleSystem::Emit(int count) {
  for (int i = 0; i < count; ++i) Bear({});
}

void ParticleSystem::Bear(Vec2 shift) {
  if (int(m_Particles.size()) >= settings.maximum) return;
  const auto any = [this](size_t count) {
    return std::min(int(Random() * float(count)), int(count) - 1);
  };
  const float side = 360 * Random();
  const float distance = settings.radius * (settings.fromEdge ? 1 : std::sqrt(Random()));
  const float way =
      settings.spread < 360 ? settings.direction + (Random() - 0.5f) * settings.spread : side;

  Particle particle;
  particle.position =
      Towards(side) * distance + settings.area * Vec2{Random() - 0.5f, Random() - 0.5f};
  particle.velocity = Towards(way) * settings.speed.At(Random());
  particle.life = std::max(settings.life.At(Random()), 0.001f);
  particle.size = settings.size.At(Random()) * sizeFactor;
  particle.angle = settings.angle.At(Random());
  particle.spin = settings.spin.At(Random());
  particle.tumble = settings.tumble.At(Random());
  if (!settings.colors.empty()) particle.color = settings.colors[any(settings.colors.size())];
  if (!m_Sprites.empty()) particle.sprite = any(m_Sprites.size());
  if (settings.staysBehind) {
    const Matrix4& world = GetNode().GetWorldMatrix();
    particle.scale = GetNode().GetWorldScale().x;
    particle.position = world.Point(particle.position).XY() + shift;
    particle.velocity = world.Direction(particle.velocity).XY() / particle.scale;
  }
  m_Particles.push_back(particle);
}

void ParticleSystem::Draw(DrawList& list, const CanvasState& state) {
  const Color tint = GetColor() * state.color;
  if (tint.a <= 0 || m_Sprites.empty()) return;
  Matrix4 place;
  if (!settings.staysBehind) {
    place = PlaceFor(state);
  } else if (state.bend) {
    place = *state.bend;
  }
  Texture* texture = nullptr;
  const auto draw = [&] {
    if (!m_Mesh.indices.empty()) list.Add(m_Mesh, StateFor(state, texture), place, tint);
    m_Mesh.Clear();
  };
  for (const Particle& particle : m_Particles) {
    const Sprite& sprite = SpriteOf(particle);
    if (sprite.texture.get() != texture) draw();
    texture = sprite.texture.get();
    AddToMesh(particle, sprite);
  }
  draw();
}

const Sprite& ParticleSystem::SpriteOf(const Particle& particle) const {
  const int frame = int(particle.age * settings.framesPerSecond);
  return *m_Sprites[size_t(particle.sprite + frame) % m_Sprites.size()];
}

void ParticleSystem::AddToMesh(const Particle& particle, const Sprite& sprite) {
  const float t = particle.age / particle.life;
  const float factor = settings.sizeOverLife.IsEmpty() ? 1 : settings.sizeOverLife.At(t);
  const float height = particle.size * particle.scale * factor;
  Vec2 size = {height * sprite.size.x / sprite.size.y, height};
  float angle = particle.angle;
  if (settings.stretch > 0) {
    size.x *= 1 + settings.stretch * Length(particle.velocity) / 1000;
    angle += Degrees(std::atan2(particle.velocity.y, particle.velocity.x));
  }
  size.y *= std::abs(std::cos(Radians(particle.tumble * particle.age)));
  const Color32 color = particle.color * settings.colorOverLife.At(t);
  const size_t first = m_Mesh.vertices.size();
  AddSprite(m_Mesh, sprite, {-size.x / 2, -size.y / 2, size.x, size.y},
            settings.isAdditive ? color.Additive() : color);
  const Vec2 right = Towards(angle), up = {-right.y, right.x};
  for (size_t i = first; i < m_Mesh.vertices.size(); ++i) {
    Vec2& position = m_Mesh.vertices[i].position;
    position = particle.position + right * position.x + up * position.y;
  }
}

}  // namespace engine
