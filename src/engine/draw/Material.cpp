#include "engine/draw/Material.h"

namespace engine {

Material::Material(std::string shader, Blend blend) : m_Shader(std::move(shader)), m_Blend(blend) {}

std::shared_ptr<Material> Material::Copy() const {
  auto copy = Make<Material>(m_Shader, m_Blend);
  copy->m_Keywords = m_Keywords;
  copy->m_Values = m_Values;
  return copy;
}

void Material::Set(std::string_view input, const Color& value) {
  SetValue(input, Vec4{value.r, value.g, value.b, value.a});
}

void Material::Set(std::string_view input, std::shared_ptr<Texture> value) {
  SetValue(input, std::move(value));
}

float Material::GetFloat(std::string_view input) const {
  const Value* value = Find(input);
  const float* number = value ? std::get_if<float>(value) : nullptr;
  return number ? *number : 0;
}

Vec4 Material::GetVector(std::string_view input) const {
  const Value* value = Find(input);
  const Vec4* vector = value ? std::get_if<Vec4>(value) : nullptr;
  return vector ? *vector : Vec4();
}

std::shared_ptr<Texture> Material::GetTexture(std::string_view input) const {
  const Value* value = Find(input);
  const auto* texture = value ? std::get_if<std::shared_ptr<Texture>>(value) : nullptr;
  return texture ? *texture : nullptr;
}

void Material::SetKeyword(const std::string& keyword, bool on) {
  if (on) {
    m_Keywords.insert(keyword);
  } else {
    m_Keywords.erase(keyword);
  }
}

void Material::SetValue(std::string_view input, Value value) {
  if (const Value* old = Find(input)) {
    const_cast<Value&>(*old) = std::move(value);
  } else {
    m_Values.emplace_back(input, std::move(value));
  }
}

const Material::Value* Material::Find(std::string_view input) const {
  for (const auto& [name, value] : m_Values) {
    if (name == input) return &value;
  }
  return nullptr;
}

}  // namespace engine
