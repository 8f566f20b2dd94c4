#include "debug/city/CityDemo.h"

#include "engine/scene/EventList.h"
#include "framework/settings/SettingsManager.h"
#include "services/analytics/AnalyticsService.h"
#include "slots/collecting/CollectingEndScreen.h"
#include "slots/collecting/MultiRiskCollectingGameScreen.h"

namespace velmora {

using engine::Make;
using engine::Ref;

ENGINE_DESCRIBE(CityDemo) {
  ScreenHolder::DescribeTo(fields);
  fields.Add("Settings", Settings);
}
ENGINE_OPERATION(CityDemo, Play);

void CityDemo::OnStart() {
  m_Context->SetSettings(BaseSettingsManager::LoadSetting());
  m_Context->SetServiceLocator(m_Services);
  m_Services->Register(Make<AnalyticsService>());
  const std::vector<ScreenLoader::Source> sources = {Ref<IScreenSettingsAssetBundleLoader>(*this)};
  Initialize(Ref<IContext>(m_Context), Make<ScreenLoader>(sources));
  m_Game = Make<MultiRiskCollectingGameContext>(*Settings);
  m_Game->Data = *m_UserData;
}

CityDemo::~CityDemo() { BaseSettingsManager::Unload(); }

void CityDemo::OnFrame() {
  OnUpdate();
  m_Audio->OnUpdate();
}

std::string CityDemo::GetScreenAsset(ScreenType, const std::string& prefabKey) {
  return "city/" + prefabKey;
}

engine::Task<> CityDemo::PlayGame() {
  m_UserData->ResetCollectedCount();
  m_UserData->AddCollectedCount(17500, 20);
  m_Game->PrepareGameDataAndRide();
  const auto id = MultiRiskCollectingGameScreen::ID;
  co_await Show(id.WithPrefabKey("start"), m_Game).WaitForHide();
  co_await Show(id.WithPrefabKey("screen"), m_Game).WaitForHide();
  const WinRecord win = {m_Game->TotalWin(), {}};
  if (win.baseValue.Value > 0) {
    co_await Show(CollectingEndScreen::ID.WithPrefabKey("total"), {win, SlotWinType::HugeWin})
        .WaitForHide();
  }
  m_UserData->RegisterGamePlayed();
}

}  // namespace velmora
