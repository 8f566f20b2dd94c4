#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>

#include "engine/data/Asset.h"
#include "engine/math/Math.h"

namespace engine {

class Texture;

// How triangles get their colours: a shader by name (content/shaders/NAME.glsl, see sprite.glsl
// there), values for its inputs, and keywords that switch parts of it. What shares a material
// shares draw calls; copy it for values of one's own.
class Material final : public Asset {
  ENGINE_TYPE(Material)
 public:
  enum class Blend {
    Normal,    // over the picture; colours with alpha 0 are added
    Additive,  // always added
    Multiply,
    Opaque,
  };

  explicit Material(std::string shader = "sprite", Blend blend = Blend::Normal);
  std::shared_ptr<Material> Copy() const;

  // Inputs that the shader does not have are ignored; those that nobody sets are 0.
  void Set(std::string_view input, float value) { Set(input, Vec4{value}); }
  void Set(std::string_view input, const Color& value);
  void Set(std::string_view input, const Vec4& value);
  void Set(std::string_view input, std::shared_ptr<Texture> value);
  float GetFloat(std::string_view input) const { return GetVector(input).x; }
  Vec4 GetVector(std::string_view input) const;
  std::shared_ptr<Texture> GetTexture(std::string_view input) const;

  void SetKeyword(const std::string& keyword, bool on);
  bool HasKeyword(const std::string& keyword) const { return m_Keywords.contains(keyword); }
  const std::set<std::string>& GetKeywords() const { return m_Keywords; }

  void SetBlend(Blend blend) { m_Blend = blend; }
  Blend GetBlend() const { return m_Blend; }
  const std::string& GetShader() const { return m_Shader; }

 private:
  std::string m_Shader;
  Blend m_Blend;
  std::set<std::string> m_Keywords;
  std::map<std::string, Vec4, std::less<>> m_Inputs;
  std::map<std::string, std::shared_ptr<Texture>, std::less<>> m_Textures;
};

}  // namespace engine
