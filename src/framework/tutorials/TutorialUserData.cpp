/*
 * Describes the stored progress, from the single tutorial's entry up to the list of them.
 */
#include "framework/tutorials/TutorialUserData.h"

namespace velmora {

void TutorialData::DescribeTo(engine::Fields& fields) {
  fields.Add("TutorialID", TutorialID);
  // Two flags, since a completed tutorial may have been started again.
  fields.Add("Started", Started);
  fields.Add("Completed", Completed);
  fields.Add("CurrentStepIndex", CurrentStepIndex);
}

void TutorialsDataCollection::DescribeTo(engine::Fields& fields) {
  fields.Add("Tutorials", Tutorials);
}

ENGINE_DESCRIBE(TutorialUserData) { fields.Add("TutorialData", m_TutorialData); }

}  // namespace velmora
