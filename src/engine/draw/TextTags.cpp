#include "engine/draw/TextTags.h"

#include <charconv>

#include "engine/draw/SpriteStore.h"
#include "engine/text/Encoding.h"

namespace engine {
namespace {

// "40" or "70%".
std::optional<float> ParseScale(std::string_view value, float fontSize) {
  float number = 0;
  const auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), number);
  const std::string_view rest(end, size_t(value.data() + value.size() - end));
  if (error != std::errc() || !(number > 0)) return std::nullopt;
  if (rest == "%") return number / 100;
  return rest.empty() && fontSize > 0 ? std::optional(number / fontSize) : std::nullopt;
}

class Reader {
 public:
  explicit Reader(float fontSize) : m_FontSize(fontSize) {}

  std::vector<TextItem> Read(std::string_view text) {
    while (!text.empty()) {
      const size_t end = text.front() == '<' ? text.find('>') : std::string_view::npos;
      if (end != std::string_view::npos && ApplyTag(text.substr(1, end - 1))) {
        text.remove_prefix(end + 1);
      } else {
        Add(TakeCharacter(text));
      }
    }
    return std::move(m_Items);
  }

 private:
  // False when it is none: then it is text like any other.
  bool ApplyTag(std::string_view tag) {
    const size_t equals = tag.find('=');
    const std::string_view name = tag.substr(0, equals);
    std::string_view value = equals == std::string_view::npos ? "" : tag.substr(equals + 1);
    if (value.size() >= 2 && value.front() == '"' && value.back() == '"') {
      value = value.substr(1, value.size() - 2);
    }
    if (name == "color") {
      const std::optional<Color> color = Color::Parse(value);
      if (color) m_Colors.push_back(*color);
      return color.has_value();
    }
    if (name == "size") {
      const std::optional<float> scale = ParseScale(value, m_FontSize);
      if (scale) m_Scales.push_back(*scale);
      return scale.has_value();
    }
    if (tag == "/color" || tag == "/size") {
      if (tag == "/color" && !m_Colors.empty()) m_Colors.pop_back();
      if (tag == "/size" && !m_Scales.empty()) m_Scales.pop_back();
      return true;
    }
    if (name == "sprite" && !value.empty()) {
      Add(0);
      m_Items.back().sprite = SpriteStore::Main().Find(std::string(value));
      return true;
    }
    if (tag == "br") Add('\n');
    return tag == "br";
  }

  void Add(char32_t sign) {
    TextItem& item = m_Items.emplace_back();
    item.sign = sign;
    if (!m_Scales.empty()) item.scale = m_Scales.back();
    if (!m_Colors.empty()) item.color = m_Colors.back();
  }

  float m_FontSize;
  std::vector<Color> m_Colors;
  std::vector<float> m_Scales;
  std::vector<TextItem> m_Items;
};

}  // namespace

std::vector<TextItem> ReadTaggedText(std::string_view text, float fontSize) {
  return Reader(fontSize).Read(text);
}

}  // namespace engine
