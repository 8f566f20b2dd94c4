#include "framework/userdata/ModuleRecord.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <charconv>

#include "engine/text/Encoding.h"

namespace velmora {
namespace {

int ParseNumber(std::string_view text) {
  int number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc() || end != text.data() + text.size()) {
    throw CorruptedDataException(fmt::format("\"{}\" in a module's record is no number", text));
  }
  return number;
}

}  // namespace

std::string ModuleRecord::ToText() const {
  return fmt::format("{}@{}@{}", version, data, isCompressed ? 1 : 0);
}

ModuleRecord ModuleRecord::Parse(std::string_view text) {
  const size_t first = text.find('@');
  if (first == std::string_view::npos) {
    throw CorruptedDataException("A module's record has no version");
  }
  ModuleRecord record;
  record.version = ParseNumber(text.substr(0, first));
  const size_t last = text.rfind('@');
  if (last > first) {
    record.data = text.substr(first + 1, last - first - 1);
    record.isCompressed = ParseNumber(text.substr(last + 1)) == 1;
  } else if (last + 1 < text.size()) {
    throw CorruptedDataException("A module's record was cut off");
  }
  return record;
}

std::string ModuleRecord::Json() const {
  if (!isCompressed) return data;
  return engine::FromUtf16Bytes(engine::UnGZip(engine::FromBase64(data)));
}

void ModuleRecord::SetJson(std::string json, bool compressed) {
  isCompressed = compressed;
  data = compressed ? engine::ToBase64(engine::GZip(engine::ToUtf16Bytes(json))) : std::move(json);
}

std::string ToStorageName(std::string_view id) {
  std::string name;
  for (const unsigned char sign : id) {
    if (std::isalnum(sign) || sign == '_' || sign == '-') {
      name += static_cast<char>(sign);
    } else {
      name += fmt::format("%{:02X}", sign);
    }
  }
  return name;
}

std::string FromStorageName(std::string_view name) {
  std::string id;
  while (!name.empty()) {
    unsigned char sign = name[0];
    size_t size = 1;
    if (name[0] == '%' && name.size() >= 3) {
      const char* const end = name.data() + 3;
      if (std::from_chars(name.data() + 1, end, sign, 16).ptr == end) size = 3;
    }
    id += static_cast<char>(sign);
    name.remove_prefix(size);
  }
  return id;
}

std::string ToProfileText(const StoredModules& modules) {
  std::string text;
  for (const StoredModule& module : modules) text += module.id + "#" + module.record + "\n";
  return text;
}

StoredModules ParseProfileText(std::string_view text) {
  StoredModules modules;
  while (!text.empty()) {
    const size_t end = std::min(text.find_first_of("\r\n"), text.size());
    const std::string_view line = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    if (line.find_first_not_of(" \t") == std::string_view::npos) continue;
    const size_t separator = line.find('#');
    if (separator == std::string_view::npos) {
      throw CorruptedDataException("A line of the profile names no module");
    }
    modules.push_back(
        {std::string(line.substr(0, separator)), std::string(line.substr(separator + 1))});
  }
  return modules;
}

}  // namespace velmora
