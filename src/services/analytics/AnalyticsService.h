#pragma once

#include "engine/object/Object.h"
#include "engine/text/Guid.h"
#include "services/analytics/AnalyticsEvents.h"

namespace velmora {

// Gives every game that is played an id, by which reports of one visit are told from others.
class AnalyticsService final : public engine::Object {
 public:
  const std::string& GameUid() const { return m_GameUid; }
  const std::string& FeatureUid() const { return m_FeatureUid; }

  LevelAnalyticsUidContext GenerateGameUid() {
    m_GameUid = engine::Guid::Random().ToText();
    return {m_GameUid, {}};
  }
  void ClearGameUid() { m_GameUid.clear(); }
  LevelAnalyticsUidContext GenerateFeatureUid() {
    m_FeatureUid = engine::Guid::Random().ToText();
    return {m_FeatureUid, m_GameUid};
  }
  void ClearFeatureUid() { m_FeatureUid.clear(); }

  // Of the feature game that runs, or else of the game.
  LevelAnalyticsUidContext GetUidContext() const {
    return m_FeatureUid.empty() ? LevelAnalyticsUidContext{m_GameUid, {}}
                                : LevelAnalyticsUidContext{m_FeatureUid, m_GameUid};
  }

 private:
  std::string m_GameUid;
  std::string m_FeatureUid;
};

}  // namespace velmora
