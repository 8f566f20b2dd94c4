/*
 * Turns the events of a tutorial's run into stored progress and messages. Handlers that change the
 * data go through Update, which saves before the message is published, so listeners already find
 * the new state.
 */
#include "framework/tutorials/TutorialService.h"

#include <algorithm>

#include "framework/userdata/DataManager.h"

namespace velmora {

void TutorialService::Initialize(engine::Ref<IContext> context) {
  m_Data = context->UserData().Get<TutorialUserData>();
}

// Data of old may have a tutorial twice.
bool TutorialService::IsTutorialCompleted(std::string_view tutorialId) const {
  // All entries are searched, so a completed one counts even behind an unfinished one with the
  // same id.
  return std::ranges::any_of(m_Data->Load().Tutorials, [&](const TutorialData& tutorial) {
    return tutorial.TutorialID == tutorialId && tutorial.Completed;
  });
}

bool TutorialService::IsTutorialStarted(std::string_view tutorialId) const {
  const auto& tutorials = m_Data->Load().Tutorials;
  // Looks at the first entry of that id alone, the same one that Update changes.
  const auto found = std::ranges::find(tutorials, tutorialId, &TutorialData::TutorialID);
  return found != tutorials.end() && found->Started;
}

template <typename Change>
void TutorialService::Update(const Tutorial& tutorial, Change change) {
  // Works on a copy, which replaces the stored data as a whole in Save.
  TutorialsDataCollection data = m_Data->Load();
  const std::string& id = tutorial.TutorialID();
  auto found = std::ranges::find(data.Tutorials, id, &TutorialData::TutorialID);
  if (found == data.Tutorials.end()) {
    // A tutorial seen for the first time gets an entry at the end; insert returns its new place,
    // as the old iterator is no longer valid.
    found = data.Tutorials.insert(found, TutorialData{.TutorialID = id});
  }
  found->CurrentStepIndex = tutorial.CurrentStep();
  change(*found);
  m_Data->Save(std::move(data));
}

void TutorialService::OnTutorialStarted(const Tutorial& tutorial) {
  m_IsTutorialRunning = true;
  Update(tutorial, [](TutorialData& data) { data.Started = true; });
  Messages().Publish(TutorialChannelId::STARTED);
}

void TutorialService::OnTutorialStepStarted(const Tutorial& tutorial) {
  // Nothing to change beyond the step index, which Update stores by itself.
  Update(tutorial, [](TutorialData&) {});
  Messages().Publish(TutorialChannelId::STEP_STARTED);
}

void TutorialService::OnTutorialStepCompleted(const Tutorial& tutorial) {
  Update(tutorial, [](TutorialData&) {});
  Messages().Publish(TutorialChannelId::STEP_COMPLETED);
}

// Completed is not taken back when the tutorial starts again, so during a repeat both flags are
// true.
void TutorialService::OnTutorialCompleted(const Tutorial& tutorial) {
  m_IsTutorialRunning = false;
  Update(tutorial, [](TutorialData& data) {
    data.Started = false;
    data.Completed = true;
  });
  Messages().Publish(TutorialChannelId::COMPLETED);
  Messages().Publish(TutorialChannelId::ENDED);
}

// The data stay untouched: Started remains true and the index that of the last step reported, so
// an interrupted tutorial can be told from one never begun.
void TutorialService::OnTutorialInterrupted(const Tutorial&) {
  m_IsTutorialRunning = false;
  Messages().Publish(TutorialChannelId::ENDED);
}

}  // namespace velmora
