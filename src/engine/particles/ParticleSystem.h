#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/math/EffectRandom.h"
#include "engine/particles/ParticleEffect.h"

namespace engine {

class Sprite;

enum class ParticleScope { WithChildren, Alone };

// Many small pictures on a canvas, such as coins that fly apart. It starts by itself each time its
// node becomes active, unless told otherwise; switched off, it forgets its particles.
class ParticleSystem final : public Graphic {
  ENGINE_TYPE(ParticleSystem)
 public:
  struct Particle {
    Vec2 position;  // seen from the node, or in the world if they stay behind
    Vec2 velocity;
    float age = 0;
    float life = 1;
    float size = 1;
    float angle = 0;
    float spin = 0;
    float tumble = 0;
    float scale = 1;  // of the world in which it moves
    Color color;
    int sprite = 0;
  };

  ParticleSystem() : Graphic(false) {}

  void SetEffect(const ParticleEffect& effect);
  // A copy of its own: change what you like, for what is born from now on.
  ParticleSettings settings;
  float simulationSpeed = 1;
  float sizeFactor = 1;

  // These also reach the systems below the node.
  void Play(ParticleScope scope = ParticleScope::WithChildren);  // from the start
  void Stop(ParticleScope scope = ParticleScope::WithChildren);  // bears no more
  void Clear(ParticleScope scope = ParticleScope::WithChildren);
  bool IsPlaying() const { return m_IsPlaying; }

  void Emit(int count);  // at once, whether it plays or not
  const std::vector<std::shared_ptr<Sprite>>& GetSprites() const { return m_Sprites; }
  std::vector<Particle>& GetParticles() { return m_Particles; }
  // The same seed gives the same particles.
  void SetSeed(uint32_t seed) { m_Random.seed(seed); }

  void Draw(DrawList& list, const CanvasState& state) override;

 private:
  void OnRead();
  void OnEnabled() override;
  void OnDisabled() override;
  void OnAfterFrame() override;
  void FillMesh(Mesh& mesh, const Rect& rect) override {}

  template <typename Call>
  void Reach(ParticleScope scope, Call call);
  void RunAhead();
  void Move(float seconds);
  void EmitOverTime(float seconds);
  void EmitOverDistance();
  void Bear(Vec2 shift);  // `shift`: where the node was, for those that stay behind
  const Sprite& SpriteOf(const Particle& particle) const;
  void AddToMesh(const Particle& particle, const Sprite& sprite);
  float Random() { return std::uniform_real_distribution<float>()(m_Random); }

  std::shared_ptr<ParticleEffect> m_Effect;
  std::vector<std::shared_ptr<Sprite>> m_Sprites;
  std::vector<Particle> m_Particles;
  std::minstd_rand m_Random{EffectRandom()()};
  Mesh m_Mesh;
  bool m_PlayOnEnable = true;
  bool m_IsPlaying = false;
  float m_Time = 0;
  float m_Owed = 0;  // parts of a particle
  float m_OwedByDistance = 0;
  std::optional<Vec2> m_LastPlace;  // of the node in the world
};

}  // namespace engine
