#pragma once

#include <string>

namespace velmora {

// Where analytics may keep something between runs. Nothing does so far.
class IAnalyticsStorage {
 public:
  virtual ~IAnalyticsStorage() = default;
};

// In the preferences, under one key.
class PrefsAnalyticsStorage final : public IAnalyticsStorage {
 public:
  explicit PrefsAnalyticsStorage(std::string prefsKey) : m_PrefsKey(std::move(prefsKey)) {}
  const std::string& PrefsKey() const { return m_PrefsKey; }

 private:
  std::string m_PrefsKey;
};

}  // namespace velmora
