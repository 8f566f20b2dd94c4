#include "engine/canvas/TextStyles.h"

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/data/Variant.h"
#include "engine/log/Log.h"

namespace engine {

TextStyles& TextStyles::Main() {
  static TextStyles styles = [] {
    TextStyles loaded;
    try {
      loaded.Load(GameFolder() / "content/text-styles.json");
    } catch (const std::exception& error) {
      LogWarning("All texts look plain. {}", error.what());
    }
    return loaded;
  }();
  return styles;
}

void TextStyles::Load(const std::filesystem::path& file) {
  const std::string source = file.filename().string();
  Variant styles = FromJson<Variant>(ReadText(file), source, JsonUse::Content);
  if (!styles.If<Variant::Map>()) throw JsonError(source + ": expected an object of styles");
  for (const auto& [name, own] : Variant::Map(*styles.If<Variant::Map>())) {
    const auto* members = own.If<Variant::Map>();
    if (!members) {
      LogWarning("{}: {}: expected an object", source, name);
      continue;
    }
    // The base stands further up, already complete.
    Variant style = styles[own["Base"].ToText()];
    for (const auto& [key, value] : *members) style[key] = value;
    style.Erase("Base");
    styles[name] = style;
    Add(name, FromJson<TextStyle>(ToJson(style), source + ": " + name, JsonUse::Content));
  }
}

const TextStyle& TextStyles::Find(const std::string& name) {
  const auto [entry, isNew] = m_Styles.try_emplace(name);
  if (isNew) LogWarning("There is no text style \"{}\"", name);
  return entry->second;
}

}  // namespace engine
