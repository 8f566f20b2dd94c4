#pragma once

#include <string>

#include "engine/data/Fields.h"

namespace engine {

// An object with described fields that stands in a file of its own, such as a setting. AssetStore
// loads it.
class Asset : public Object {
 public:
  const std::string& GetName() const { return m_Name; }
  void SetName(std::string name) { m_Name = std::move(name); }

 protected:
  friend class AssetStore;

  // When it was loaded: after its fields were read and OnRead was called, even if that failed.
  virtual void OnEnabled() {}

 private:
  std::string m_Name;
};

// Any other text of the game, such as a long list that only its user can read.
class TextAsset final : public Asset {
 public:
  std::string text;
};

}  // namespace engine
