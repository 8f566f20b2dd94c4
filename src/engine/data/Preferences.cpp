#include "engine/data/Preferences.h"

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/log/Log.h"

namespace engine {
namespace {

template <typename Map, typename T>
T Find(const Map& values, std::string_view key, T fallback) {
  const auto found = values.find(key);
  return found == values.end() ? fallback : T(found->second);
}

}  // namespace

void Preferences::Values::DescribeTo(Fields& fields) {
  fields.Add("Texts", texts);
  fields.Add("Ints", ints);
  fields.Add("Floats", floats);
}

Preferences::Preferences(std::filesystem::path file) : m_File(std::move(file)) {
  if (!std::filesystem::exists(m_File)) return;
  try {
    m_Values = FromJson<Values>(ReadText(m_File), m_File.string());
  } catch (const std::exception& error) {
    // Kept aside, as the next Flush replaces it.
    std::error_code ignored;
    std::filesystem::rename(m_File, m_File.string() + ".damaged", ignored);
    LogWarning("The preferences start anew. {}", error.what());
  }
}

std::string Preferences::GetText(std::string_view key, std::string_view fallback) const {
  return std::string(Find(m_Values.texts, key, fallback));
}

int Preferences::GetInt(std::string_view key, int fallback) const {
  return Find(m_Values.ints, key, fallback);
}

float Preferences::GetFloat(std::string_view key, float fallback) const {
  return Find(m_Values.floats, key, fallback);
}

void Preferences::SetText(std::string_view key, std::string_view value) {
  Delete(key);
  m_Values.texts.emplace(key, value);
  m_HasChanged = true;
}

void Preferences::SetInt(std::string_view key, int value) {
  Delete(key);
  m_Values.ints.emplace(key, value);
  m_HasChanged = true;
}

void Preferences::SetFloat(std::string_view key, float value) {
  Delete(key);
  m_Values.floats.emplace(key, value);
  m_HasChanged = true;
}

bool Preferences::Has(std::string_view key) const {
  return m_Values.texts.contains(key) || m_Values.ints.contains(key) ||
         m_Values.floats.contains(key);
}

void Preferences::Delete(std::string_view key) {
  const auto erase = [&](auto& values) {
    const auto found = values.find(key);
    if (found == values.end()) return;
    values.erase(found);
    m_HasChanged = true;
  };
  erase(m_Values.texts);
  erase(m_Values.ints);
  erase(m_Values.floats);
}

void Preferences::DeleteAll() {
  m_Values = {};
  m_HasChanged = true;
}

bool Preferences::Flush() {
  if (!m_HasChanged) return true;
  try {
    WriteFile(m_File, ToJson(m_Values, JsonStyle::Indented) + "\n");
    m_HasChanged = false;
  } catch (const FileError& error) {
    LogError("The preferences are not saved. {}", error.what());
  }
  return !m_HasChanged;
}

Preferences& PlayerPreferences() {
  static Preferences preferences(DataFolder() / "Preferences.json");
  return preferences;
}

}  // namespace engine
