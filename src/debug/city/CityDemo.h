#pragma once

#include "framework/app/Context.h"
#include "framework/audio/AudioManager.h"
#include "framework/screens/ScreenHolder.h"
#include "framework/services/Locator.h"
#include "slots/collecting/MultiRiskCollectingGameContext.h"

namespace velmora {

// Runs the scene "city", in which a developer plays the city of a full glass again and again,
// without filling it. Its houses remember what was struck.
class CityDemo final : public ScreenHolder, public IScreenSettingsAssetBundleLoader {
  ENGINE_TYPE(CityDemo)
 public:
  ~CityDemo() override;
  void Play() { Forget(PlayGame()); }
  const engine::Ref<MultiRiskCollectingGameContext> GetGame() const { return m_Game; }
  std::string GetScreenAsset(ScreenType type, const std::string& prefabKey) override;

 private:
  bool CanBeEmpty() const override { return true; }
  void OnStart() override;
  void OnFrame() override;
  engine::Task<> PlayGame();

  std::shared_ptr<MultiRiskCollectingGameSettings> Settings;

  std::shared_ptr<AppContext> m_Context = engine::Make<AppContext>();
  std::shared_ptr<AudioManager> m_Audio = engine::Make<AudioManager>();
  std::shared_ptr<DependencyLocator> m_Services = engine::Make<DependencyLocator>(nullptr);
  std::shared_ptr<MultiRiskCollectingUserData> m_UserData =
      engine::Make<MultiRiskCollectingUserData>();
  std::shared_ptr<MultiRiskCollectingGameContext> m_Game;
};

}  // namespace velmora
