// The settings of a DynamicMaterial as text.
#include <fmt/format.h>

#include <algorithm>
#include <charconv>

#include "engine/data/EnumNames.h"
#include "engine/log/Log.h"
#include "framework/visuals/material/DynamicMaterial.h"

namespace velmora {
namespace {

const char* OnOff(bool value) { return value ? "On" : "Off"; }

float ToNumber(std::string_view text) {
  float value = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (error != std::errc() || end != text.data() + text.size()) {
    throw std::invalid_argument(fmt::format("\"{}\" is no number", text));
  }
  return value;
}

template <typename Mode>
Mode ToMode(std::string_view text) {
  for (const auto& [name, value] : engine::NamesOf<Mode>().Entries()) {
    if (std::ranges::equal(name, text, {}, ::tolower, ::tolower)) return Mode(value);
  }
  throw std::invalid_argument(fmt::format("\"{}\" is no blend mode", text));
}

std::vector<std::string_view> Split(std::string_view text) {
  std::vector<std::string_view> parts;
  for (size_t end; (end = text.find('|')) != std::string_view::npos; text.remove_prefix(end + 1)) {
    parts.push_back(text.substr(0, end));
  }
  parts.push_back(text);
  return parts;
}

}  // namespace

std::string DynamicMaterial::GetColorCode() const {
  const auto byte = [](float part) { return int(engine::Clamp01(part) * 255 + 0.5f); };
  return fmt::format(
      "{}|{}|{}|{:02X}{:02X}{:02X}{:02X}|{}|{}|{}|{}|{}", OnOff(m_FastBlendModes),
      m_FastBlendModes ? engine::EnumName(m_BlendMode) : engine::EnumName(m_LayerBlendMode),
      m_Saturation.value, byte(m_Color.r), byte(m_Color.g), byte(m_Color.b), byte(m_Color.a),
      m_Hue.value, m_BrightnessAddictive.value, m_BrightnessMultiply.value, m_Contrast.value,
      OnOff(m_MaskEnabled));
}

void DynamicMaterial::SetColorCode(const std::string& code) {
  const std::vector<std::string_view> parts = Split(code);
  if (parts.size() != 9) {
    engine::LogWarning("DYNAMIC MATERIAL INVALID COLOR CODE{}", code);
    return;
  }
  try {
    const bool isFast = parts[0] == "On";
    const BlendMode blend = isFast ? ToMode<BlendMode>(parts[1]) : m_BlendMode;
    const LayerBlendMode layer = isFast ? m_LayerBlendMode : ToMode<LayerBlendMode>(parts[1]);
    std::array<float, 5> numbers;
    std::ranges::transform(std::array{2, 4, 5, 6, 7}, numbers.begin(),
                           [&](int place) { return ToNumber(parts[size_t(place)]); });
    m_FastBlendModes = isFast;
    m_BlendMode = blend;
    m_LayerBlendMode = layer;
    m_Saturation.value = numbers[0];
    m_Color = engine::Color::Parse(fmt::format("#{}", parts[3])).value_or(m_Color);
    m_Hue.value = numbers[1];
    m_BrightnessAddictive.value = numbers[2];
    m_BrightnessMultiply.value = numbers[3];
    m_Contrast.value = numbers[4];
    m_MaskEnabled = parts[8] == "On";
    OnRead();
  } catch (const std::invalid_argument& error) {
    engine::LogWarning("DYNAMIC MATERIAL INVALID COLOR CODE: {} {}", code, error.what());
  }
}

}  // namespace velmora
