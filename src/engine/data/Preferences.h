#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <string_view>

namespace engine {

// Small values by name that outlive the program, such as switches and testers' settings; the
// player's progress is kept elsewhere. A value that was stored as another type counts as missing.
// Changes reach the file with Flush: the program calls it on pause and at its end.
class Preferences {
 public:
  explicit Preferences(std::filesystem::path file);

  std::string GetText(std::string_view key, std::string_view fallback = "") const;
  int GetInt(std::string_view key, int fallback = 0) const;
  float GetFloat(std::string_view key, float fallback = 0) const;
  void SetText(std::string_view key, std::string_view value);
  void SetInt(std::string_view key, int value);
  void SetFloat(std::string_view key, float value);

  bool Has(std::string_view key) const;
  void Delete(std::string_view key);
  void DeleteAll();
  // False when the file can't be written, which is logged; the changes then wait for the next call.
  bool Flush();

 private:
  struct Values {
    std::map<std::string, std::string, std::less<>> texts;
    std::map<std::string, int, std::less<>> ints;
    std::map<std::string, float, std::less<>> floats;
    void DescribeTo(class Fields& fields);
  };

  std::filesystem::path m_File;
  Values m_Values;
  bool m_HasChanged = false;
};

// The player's, in the data folder.
Preferences& PlayerPreferences();

}  // namespace engine
