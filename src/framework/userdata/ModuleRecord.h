#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace velmora {

// Stored data that can't be read.
class CorruptedDataException : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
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
  // Takes the first and the last "@" for the separators: data may hold others. Throws when the text
  // was cut off.
  static ModuleRecord Parse(std::string_view text);

  std::string Json() const;
  void SetJson(std::string json, bool compressed);
};

// What storages keep of a module.
struct StoredModule {
  std::string id;
  std::string record;
  bool isChanged = true;  // written since the last save
};
using StoredModules = std::vector<StoredModule>;

// A module's id as the name of a file or of a part in the cloud's database: all but letters, digits
// and two signs become %XX.
std::string ToStorageName(std::string_view id);
std::string FromStorageName(std::string_view name);

// A whole profile as text: a line for each module, its id, "#" and its record.
std::string ToProfileText(const StoredModules& modules);
StoredModules ParseProfileText(std::string_view text);

}  // namespace velmora
