#include "engine/draw/Material.h"

namespace engine {

ENGINE_DESCRIBE(Material) {
  fields.Add("Shader", m_Shader);
  fields.Add("Blend", m_Blend);
  fields.Add("Keywords", m_Keywords);
  fields.Add("Inputs", m_Inputs);
}

Material::Material(std::string shader, Blend blend) : m_Shader(std::move(shader)), m_Blend(blend) {}

std::shared_ptr<Material> Material::Copy() const {
  auto copy = Make<Material>(m_Shader, m_Blend);
  copy->SetName(GetName());
  copy->m_Keywords = m_Keywords;
  copy->m_Inputs = m_Inputs;
  copy->m_Textures = m_Textures;
  return copy;
}

void Material::Set(std::string_view input, const Color& value) {
  Set(input, Vec4{value.r, value.g, value.b, value.a});
}

void Material::Set(std::string_view input, const Vec4& value) {
  const auto found = m_Inputs.find(input);
  if (found != m_Inputs.end()) {
    found->second = value;
  } else {
    m_Inputs.emplace(input, value);
  }
}

void Material::Set(std::string_view input, std::shared_ptr<Texture> value) {
  m_Textures[std::string(input)] = std::move(value);
}

Vec4 Material::GetVector(std::string_view input) const {
  const auto found = m_Inputs.find(input);
  return found == m_Inputs.end() ? Vec4() : found->second;
}

std::shared_ptr<Texture> Material::GetTexture(std::string_view input) const {
  const auto found = m_Textures.find(input);
  return found == m_Textures.end() ? nullptr : found->second;
}

void Material::SetKeyword(const std::string& keyword, bool on) {
  if (on) {
    m_Keywords.insert(keyword);
  } else {
    m_Keywords.erase(keyword);
  }
}

}  // namespace engine
