#pragma once

#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

#include "engine/draw/Texture.h"

namespace engine {

// How triangles get their colours: a shader by name (content/shaders/NAME.glsl, see sprite.glsl
// there), values for its inputs, and keywords that switch parts of it. What shares a material
// shares draw calls; copy it for values of one's own.
class Material final : public Object {
 public:
  enum class Blend {
    Normal,    // over the picture; colours with alpha 0 are added
    Additive,  // always added
    Multiply,
    Opaque,
  };
  using Value = std::variant<float, Vec4, std::shared_ptr<Texture>>;

  explicit Material(std::string shader = "sprite", Blend blend = Blend::Normal);
  std::shared_ptr<Material> Copy() const;

  // Inputs that the shader does not have are ignored.
  void Set(std::string_view input, float value) { SetValue(input, value); }
  void Set(std::string_view input, const Vec4& value) { SetValue(input, value); }
  void Set(std::string_view input, const Color& value);
  void Set(std::string_view input, std::shared_ptr<Texture> value);
  float GetFloat(std::string_view input) const;
  Vec4 GetVector(std::string_view input) const;
  std::shared_ptr<Texture> GetTexture(std::string_view input) const;

  void SetKeyword(const std::string& keyword, bool on);
  bool HasKeyword(const std::string& keyword) const { return m_Keywords.contains(keyword); }

  void SetBlend(Blend blend) { m_Blend = blend; }
  Blend GetBlend() const { return m_Blend; }

  const std::string& Shader() const { return m_Shader; }
  const std::set<std::string>& Keywords() const { return m_Keywords; }
  const std::vector<std::pair<std::string, Value>>& Values() const { return m_Values; }

 private:
  void SetValue(std::string_view input, Value value);
  const Value* Find(std::string_view input) const;

  std::string m_Shader;
  Blend m_Blend;
  std::set<std::string> m_Keywords;
  std::vector<std::pair<std::string, Value>> m_Values;
};

}  // namespace engine
