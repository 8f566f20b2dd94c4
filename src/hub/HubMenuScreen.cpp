#include "hub/HubMenuScreen.h"

#include "engine/motion/NodeTweens.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/Template.h"
#include "framework/settings/SettingsManager.h"
#include "hub/HubGameModuleSettingsCollection.h"
#include "hub/OptionsScreen.h"
#include "services/player/CommonUserData.h"

namespace velmora {

ENGINE_DESCRIBE(HubMenuScreen) {
  ScreenView::DescribeTo(fields);
  fields.Add("Games", m_Games);
  fields.Add("LevelText", m_LevelText);
}
ENGINE_OPERATION(HubMenuScreen, ShowOptions);

void HubMenuScreen::Initialize(engine::Ref<IContext> context) {
  m_LevelText->SetText(std::to_string(context->UserData().Get<CommonUserData>()->Level));
  const auto games = context->Settings().Get<HubGameModuleSettingsCollection>();
  int index = 0;
  for (const GameModuleSetting* game : games->GetAll()) {
    const auto thumbnail = engine::Template::FindByName(game->IconTemplate);
    if (thumbnail) engine::Instantiate(*thumbnail, *m_Games).SetIndex(index++);
  }
}

engine::Task<> HubMenuScreen::OnFadeIn() {
  engine::Sequence sequence(*this);
  float delay = 0;
  for (const auto& game : m_Games->GetChildren()) {
    sequence.Insert(delay, engine::TweenScale(*game, 1, {0.35f, engine::Ease::OutBack}).From(0.6f));
    delay += 0.08f;
  }
  return sequence;
}

void HubMenuScreen::ShowOptions() { GetScreenHolder()->Show(OptionsScreen::ID); }

}  // namespace velmora
