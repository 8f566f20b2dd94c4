#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace velmora {

// Stored data that can't be read.
class CorruptedDataException : public std::runtime_error {
 public:
  CorruptedDataException(const std::string& message, std::string data)
      : std::runtime_error(message), m_Data(std::move(data)) {}
  const std::string& CorruptedData() const { return m_Data; }

 private:
  std::string m_Data;
};

// Data that a newer version of the game has saved. It is whole, so it must stay as it is.
class NewerDataException : public CorruptedDataException {
 public:
  using CorruptedDataException::CorruptedDataException;
};

// The stored form of one module, a line of text: version, "@", data, "@", compression flag. Version
// 0 means that there is no data yet.
struct ModuleRecord {
  int version = 0;
  std::string data;
  bool isCompressed = false;

  std::string ToText() const;
  // Takes the first and the last "@" for the separators: data may hold others.
  static ModuleRecord Parse(std::string_view text);

  std::string Json() const;
  void SetJson(std::string json, bool compressed);
};

// A whole profile as text: a line for each module, its id, "#" and its record.
struct ProfileLine {
  std::string id;
  std::string record;
};
std::string ToProfileText(const std::vector<ProfileLine>& lines);
std::vector<ProfileLine> ParseProfileText(std::string_view text);

}  // namespace velmora
