#pragma once

#include <string>
#include <vector>

#include "framework/userdata/DataModuleLoader.h"

namespace velmora {

struct TutorialData {
  std::string TutorialID;
  bool Started = false;
  bool Completed = false;
  int CurrentStepIndex = 0;

  void DescribeTo(engine::Fields& fields);
};

struct TutorialsDataCollection {
  std::vector<TutorialData> Tutorials;

  void DescribeTo(engine::Fields& fields);
};

// How far the player is in each tutorial.
class TutorialUserData final : public DataModule {
  ENGINE_TYPE(TutorialUserData)
 public:
  void Save(TutorialsDataCollection data) {
    m_TutorialData = std::move(data);
    MarkAsDirty();
  }
  const TutorialsDataCollection& Load() const { return m_TutorialData; }

 private:
  TutorialsDataCollection m_TutorialData;
};

using TutorialUserDataLoader = VersionedLoader<TutorialUserData>;

}  // namespace velmora
