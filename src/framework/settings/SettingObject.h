#pragma once

#include "engine/data/Asset.h"
#include "engine/text/Guid.h"

namespace velmora {

class SettingContext;

// A tunable part of the game: an asset below content/Settings, known for its whole life by its id.
// Derive from it, describe the fields (beginning with SettingObject::DescribeTo), and name the
// asset in a collection.
//
// The id is 22 characters of letters, digits, "-" and "_". In hand-written files it may be
// readable; then its last character is an A: "Slot-GoldenOrchard---A".
class SettingObject : public engine::Asset {
 public:
  void DescribeTo(engine::Fields& fields);

  const engine::Guid& GetGuid() const { return m_Guid; }
  void SetGuid(const engine::Guid& guid);
  // "Settings/Shop/Coins": names the file where something about it has to be told.
  const std::string& Path() const { return m_Path; }

  // Once, by the setting's collection: with its path and the context in which all are found.
  virtual void Initialize(const std::string& path, SettingContext& settingContext);
  // When the whole tree has loaded.
  virtual void OnLoaded() {}
  virtual void DeInitialize() {}

  void OnRead();

 private:
  std::string m_ShortGuid;
  engine::Guid m_Guid;
  std::string m_Path;
  bool m_Error = false;
};

// For whoever wrote it into a file.
std::string WhyNoSettingId(std::string_view text);

}  // namespace velmora
